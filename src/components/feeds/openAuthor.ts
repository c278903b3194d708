import type { MomentWaterfallItem } from '@/api/records/feeds'
import { openPage } from '@/platform/navigation'
import { noMultipleClicks } from '@/services/noMultipleClicks'
import { preLoginFun } from '@/services/preLogin'
import { useAppStore } from '@/store'
import { sameId } from '@/utils/sameId'

/** The page of whoever posted something. One's own name leads nowhere. */
export function openAuthor(owner: MomentWaterfallItem['owner']): void {
  const { isLogin, userInfo } = useAppStore()
  if (!owner || sameId(owner.uid, userInfo.uid)) return
  noMultipleClicks(isLogin ? openPage('/pages/blogger/blogger', { id: owner.uid }) : preLoginFun(), owner.uid)
}
