import type { Id } from '@/api/records/common'
import type { MomentWaterfallItem } from '@/api/records/feeds'
import { openPage, pageStack } from '@/platform/navigation'
import { noMultipleClicks } from '@/services/noMultipleClicks'
import { preLoginFun } from '@/services/preLogin'
import { useAppStore } from '@/store'
import { sameId } from '@/utils/sameId'

/** One's own name leads nowhere, nor does an author's on their own page. */
export function leadsNowhere(uid: Id | undefined): boolean {
  const front = pageStack().at(-1)
  const isTheirs = front?.route === 'pages/blogger/blogger' && sameId(uid, front.query.id)
  return isTheirs || sameId(uid, useAppStore().userInfo.uid)
}

/** The page of whoever posted something. */
export function openAuthor(owner: MomentWaterfallItem['owner']): void {
  const { isLogin } = useAppStore()
  if (!owner || leadsNowhere(owner.uid)) return
  noMultipleClicks(isLogin ? openPage('/pages/blogger/blogger', { id: owner.uid }) : preLoginFun(), owner.uid)
}
