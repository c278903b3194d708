import type { ListedUser } from '@/api/records/people'

/** The text of an entry's button depends on whose list it is and whether it holds fans. */
export interface List {
  /** 0 for the people whom the user follows, 1 for the user's fans. */
  tabIndex: number
  /** Whether the list is the one of the logged-in user. */
  isOwn: boolean
}
interface Relation {
  text: string
  isFollowed: boolean
  isHighlighted?: boolean
}

/** The index is `followState`. */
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
