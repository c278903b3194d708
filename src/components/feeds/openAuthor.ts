import type { Id } from '@/api/records/common'
import type { MomentWaterfallItem } from '@/api/records/feeds'
import { openPage, pageStack } from '@/platform/navigation'
import { asUser } from '@/services/preLogin'
import { useAppStore } from '@/store'
import { sameId } from '@/utils/sameId'

/** True for the user's own name, and for the name of the author whose page is in front: a tap there opens nothing. */
export function leadsNowhere(uid: Id | undefined): boolean {
  const front = pageStack().at(-1)
  const isTheirs = front?.route === 'pages/blogger/blogger' && sameId(uid, front.query.id)
  return isTheirs || sameId(uid, useAppStore().userInfo.uid)
}

/** Opens the page of an item's author. A user who is logged out gets the login instead. */
export function openAuthor(owner: MomentWaterfallItem['owner']): void {
  if (!owner || leadsNowhere(owner.uid)) return
  asUser(() => openPage('/pages/blogger/blogger', { id: owner.uid }))
}
