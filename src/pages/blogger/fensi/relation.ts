import type { ListedUser } from '@/api/records/people'

/** Whose list it is decides what its entries tell, and in which words. */
export interface List {
  /** 0: whom somebody follows; 1: who follows them. */
  tabIndex: number
  /** The user's own. */
  isOwn: boolean
}
interface Relation {
  text: string
  isFollowed: boolean
  isHighlighted?: boolean
}

/** By `followState`. */
const toUser: Relation[] = [
  { text: '关注', isFollowed: false },
  { text: '已关注', isFollowed: true, isHighlighted: true },
  { text: '回关', isFollowed: false },
  { text: '相互关注', isFollowed: true, isHighlighted: true },
]
const friends: Relation = { text: '互相关注', isFollowed: true, isHighlighted: true }

export function relationOf({ hasFollow, followState }: ListedUser, { tabIndex, isOwn }: List): Relation {
  if (!isOwn) return toUser[Number(followState)] ?? toUser[0]!
  if (hasFollow) return friends
  return tabIndex === 0 ? { text: '已关注', isFollowed: true } : toUser[2]!
}

export function changed(entry: ListedUser, isFollowed: boolean): ListedUser {
  const followsUser = Number(entry.followState) >= 2
  return { ...entry, hasFollow: isFollowed, followState: Number(isFollowed) + (followsUser ? 2 : 0) }
}
