import type { Id } from './common'

export interface Comment {
  id: Id
  content: string
  nickName?: string
  avatar?: string
  userId?: Id
  /** The id of the content that the comment is about. */
  targetId?: Id
  /** The id of the comment that this one answers, or 0. */
  parentId?: Id
  /** The author of the comment that this one answers. */
  parentNickName?: string
  parentAvatar?: string
  ipLoc?: string
  createDate?: string
  /** The answers that were loaded so far; `replyCommentCount` counts all of them. */
  replyComment?: Comment[] | null
  replyCommentCount?: number
}

/** A comment on a course of pictures. */
export interface CourseReply {
  avatar?: string
  nickname?: string
  comment: string
}

export interface CommentPage {
  content: Comment[]
  totalElements: number
}
