import type { Id } from './common'

/** What an author's own page begins with. */
export interface AuthorHeader {
  storeUserQueryVo: { id: Id; nickname: string; avatar?: string; background?: string }
  description?: string
  followUserCount: number
  fansUserCount: number
  likeCount: number
  collectCount: number
  /** The user follows the author. */
  userFollow: boolean
}

/** An entry of a follow or fan list. */
export interface ListedUser {
  userId: Id
  nickname: string
  avatar?: string
  description?: string
  /** In the user's own lists: whether the two follow each other. */
  hasFollow?: boolean
  /** In another user's lists: 0 no relation, 1 followed, 2 follows the user, 3 both. */
  followState?: number
}

/** An author whose content the user does not want to see. */
export interface BlockedAuthor {
  id: Id
  nickname: string
  avatar?: string
  description?: string
}
