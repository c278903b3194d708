import type { Id } from './common'

/** What can be liked and collected. */
export interface Marked {
  id: Id
  userLike?: boolean
  likeCount?: number
  userCollect?: boolean
  /** Of a course. */
  collectCount?: number
  /** Of a moment. */
  collectionCount?: number
}
