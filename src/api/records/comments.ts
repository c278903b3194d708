import type { Id } from './common'

export interface Comment {
  id: Id
  content: string
  nickName?: string
  avatar?: string
  userId?: Id
  /** What it was written about. */
  targetId?: Id
  /** What it answers; 0 for none. */
  parentId?: Id
  /** Whom it answers. */
  parentNickName?: string
  parentAvatar?: string
  ipLoc?: string
  createDate?: string
  /** The answers below it, as far as they are known, and how many there are. */
  replyComment?: Comment[] | null
  replyCommentCount?: number
}

/** A word about a course of pictures. */
export interface CourseReply {
  avatar?: string
  nickname?: string
  comment: string
}

export interface CommentPage {
  content: Comment[]
  totalElements: number
}
