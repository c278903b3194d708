/*
 * Checks how answers enter and leave the flat list below a comment, where only `parentId` tells
 * what answers what. The cases share `talk`, so they also rely on the functions returning new
 * lists instead of changing the given one.
 */
import { expect, it } from 'vitest'
import type { Comment } from '@/api/records/comments'
import { withComment, withoutReply } from './commentThreads'

const comment = (id: number, parentId = 0, replyComment: Comment[] = []): Comment => ({
  id,
  parentId,
  replyComment,
  content: `${id}`,
  replyCommentCount: replyComment.length,
})
const ids = (comments: Comment[]) =>
  comments.map(({ id, replyComment, replyCommentCount }) => [
    id,
    replyComment?.map((reply) => reply.id),
    replyCommentCount,
  ])

/** Comment 2 has the answers 21 and 24; 22 answers 21, and 23 answers 22. */
const talk = [comment(1), comment(2, 0, [comment(21, 2), comment(22, 21), comment(23, 22), comment(24, 2)])]

it('puts a new comment first, and an answer below the comment that it answers', () => {
  expect(ids(withComment(talk, comment(3)))[0]).toEqual([3, [], 0])
  // The id '2' as text has to match the number 2. No answer has that id, so the new one goes
  // first.
  expect(ids(withComment(talk, { ...comment(31), parentId: '2' }))[1]).toEqual([2, [31, 21, 22, 23, 24], 5])
  expect(ids(withComment(talk, comment(31, 22)))[1]).toEqual([2, [21, 22, 31, 23, 24], 5])
  expect(withComment(talk, comment(31, 99))).toBe(talk)
  // The backend may write counts as texts.
  const folded = [comment(1), { ...comment(2), replyCommentCount: '4' as unknown as number }]
  // The answers are not loaded, so 22 can't be found and the third argument names the thread. The
  // count must become 5, not the text '41'.
  expect(ids(withComment(folded, comment(31, 22), 2))[1]).toEqual([2, [31], 5])
})

it.each([
  ['its direct answers', false, [23, 24]],
  ['its whole branch', true, [24]],
])('takes an answer out with %s, and puts it back', (_, wholeBranch, left) => {
  // Without the whole branch 21 and 22 go, but 23 stays, as it answers 22.
  const { comments, count, undo } = withoutReply(talk, '21', wholeBranch)
  expect(ids(comments)[1]).toEqual([2, left, left.length])
  expect(count).toBe(4 - left.length)
  const meanwhile = withComment(comments, comment(31, 2))
  // An answer added meanwhile survives the undo and stands before the old ones. Those that had
  // stayed, such as 24, must not appear twice.
  expect(ids(undo(meanwhile))[1]).toEqual([2, [31, 21, 22, 23, 24], 5])
})
