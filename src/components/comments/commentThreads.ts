import type { UserInfo } from '@/api/records/account'
import type { Comment } from '@/api/records/comments'
import type { Id } from '@/api/records/common'
import { getDate } from '@/utils/dates'
import { listOf } from '@/utils/listOf'
import { countOf } from '@/utils/looseFields'
import { sameId } from '@/utils/sameId'

/** The answers below a comment that were loaded so far. */
export const repliesOf = ({ replyComment }: Comment): Comment[] => listOf(replyComment)
const holds = (thread: Comment, id: Id | undefined) => repliesOf(thread).some((reply) => sameId(reply.id, id))

/** The comment with the id, or the one below which the answer with the id stands. */
export const threadOf = (comments: Comment[], id: Id | undefined): Comment | undefined =>
  comments.find((comment) => sameId(comment.id, id)) ?? comments.find((comment) => holds(comment, id))

export const changed = (comments: Comment[], id: Id, fields: Partial<Comment>): Comment[] =>
  comments.map((comment) => (sameId(comment.id, id) ? { ...comment, ...fields } : comment))

/** A comment, and the one below which its thread stands. For a comment that is no answer both are the same. */
export type Answered = Comment & { threadId: Id }

/** A new comment comes first, a new answer first below its comment, or below the answer that it replies to. */
export function withComment(comments: Comment[], added: Comment, threadId = added.parentId): Comment[] {
  if (Number(added.parentId) === 0) return [added, ...comments]
  const thread = threadOf(comments, threadId)
  if (!thread) return comments
  const replies = repliesOf(thread)
  const place = replies.findIndex(({ id }) => sameId(id, added.parentId)) + 1
  return changed(comments, thread.id, {
    replyComment: [...replies.slice(0, place), added, ...replies.slice(place)],
    replyCommentCount: countOf(thread.replyCommentCount) + 1,
  })
}

/** The answer with the id and the answers to it; with `wholeBranch` also the answers to these, and so on. */
function branchOf(replies: Comment[], id: Id, wholeBranch: boolean): Comment[] {
  const branch = replies.filter((reply) => sameId(reply.id, id))
  for (const reply of branch) {
    if (!wholeBranch && !sameId(reply.id, id)) break
    branch.push(...replies.filter((other) => sameId(other.parentId, reply.id) && !branch.includes(other)))
  }
  return branch
}

export interface Removal {
  comments: Comment[]
  /** The number of answers that have gone. */
  count: number
  /** Puts the answers back, whatever has changed since. */
  undo(comments: Comment[]): Comment[]
}

export function withoutReply(comments: Comment[], id: Id, wholeBranch: boolean): Removal {
  const thread = comments.find((comment) => holds(comment, id))
  if (!thread) return { comments, count: 0, undo: (now) => now }
  const before = repliesOf(thread)
  const branch = branchOf(before, id, wholeBranch)
  const change = (list: Comment[], replies: (now: Comment[]) => Comment[], by: number) => {
    const now = threadOf(list, thread.id)
    if (!now) return list
    const replyCommentCount = countOf(now.replyCommentCount) + by
    return changed(list, thread.id, { replyComment: replies(repliesOf(now)), replyCommentCount })
  }
  return {
    comments: change(comments, (replies) => replies.filter((reply) => !branch.includes(reply)), -branch.length),
    count: branch.length,
    undo: (now) =>
      change(now, (replies) => [...replies.filter(({ id }) => !holds(thread, id)), ...before], branch.length),
  }
}

/** The comment that the user has just written, as the backend's lists will hold it. */
export function ownComment(stored: Comment, user: UserInfo, answered: Partial<Comment> | null): Comment {
  const { id, content, parentId, ipLoc, targetId, replyCommentCount } = stored
  return {
    id,
    content,
    parentId,
    ipLoc,
    targetId,
    replyCommentCount,
    avatar: user.avatar,
    nickName: user.nickname,
    userId: user.uid,
    parentNickName: answered?.nickName,
    parentAvatar: answered?.avatar,
    createDate: getDate(),
    replyComment: [],
  }
}
