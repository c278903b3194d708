import type { Id } from './common'

/** The data at the top of an author's page. */
export interface AuthorHeader {
  storeUserQueryVo: { id: Id; nickname: string; avatar?: string; background?: string }
  description?: string
  followUserCount: number
  fansUserCount: number
  likeCount: number
  collectCount: number
  /** True when the user follows the author. */
  userFollow: boolean
}

/** An entry of a follow or fan list. */
export interface ListedUser {
  userId: Id
  nickname: string
  avatar?: string
  description?: string
  /** In the user's own lists: true when the two follow each other. */
  hasFollow?: boolean
  /** In another user's lists: 0 no relation, 1 the user follows them, 2 they follow the user, 3 both. */
  followState?: number
}

/** An author whose content the user does not want to see. */
export interface BlockedAuthor {
  id: Id
  nickname: string
  avatar?: string
  description?: string
}
