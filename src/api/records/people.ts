import type { Id } from './common'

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
