import type { Id } from './common'

/** The likes and collects of a content. */
export interface Marked {
  id: Id
  userLike?: boolean
  likeCount?: number
  userCollect?: boolean
  /** Courses have this count. */
  collectCount?: number
  /** Moments have this count. */
  collectionCount?: number
}
