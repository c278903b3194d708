/*
 * Lists, adds and deletes the comments on a piece of content. The handlers share one array for
 * each target in the world, and writing and deleting change that array in place. Its order carries
 * meaning: a new thread goes to the front and a reply goes directly behind the comment it answers,
 * so reading needs no sorting and deleting can follow replies in one pass. Entries hold user ids,
 * which are turned into names and avatars when a record is made.
 */
import type { getReplyListPage, getReplyPageList } from '../../src/api/courseApi'
import type { delCourseComment, postCourseComment } from '../../src/api/goodsApi'
import type { addCommunityReports, getReplyListComment } from '../../src/api/homeApi'
import type { Comment } from '../../src/api/records/comments'
import { formatDateTime } from '../../src/utils/dates'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import type { CommentInWorld } from '../world/comments'
import { personOf } from '../world/people'

/** A reply also carries the name of the user whom it answers. */
function record(entry: CommentInWorld, said: CommentInWorld[], { world }: Call): Comment {
  const { id, parentId, userId, content, place, at } = entry
  const { nickname: nickName, avatar } = personOf(world, userId)!
  // A comment that starts a thread has parentId 0 and finds no parent here, which leaves
  // parentNickName undefined unless personOf knows a person without an id.
  const parent = said.find((other) => other.id === parentId)
  const parentNickName = personOf(world, parent?.userId)?.nickname
  return {
    id,
    parentId,
    content,
    nickName,
    avatar,
    userId,
    parentNickName,
    ipLoc: place,
    createDate: formatDateTime(at),
  }
}
/**
 * The first comment of a thread has its own id as threadId, so it matches too and has to be left
 * out. Replies to replies share that threadId and are included.
 */
const answersTo = (thread: CommentInWorld, said: CommentInWorld[]) =>
  said.filter((entry) => entry.threadId === thread.id && entry !== thread)

const page = answer<typeof getReplyPageList>((call) => {
  signedIn(call)
  const said = call.world.comments.of(call.query.id)
  const threads = said.filter((entry) => !entry.parentId)
  const content = pageOf(threads, call.query).map((thread) => {
    const answers = answersTo(thread, said)
    // Just the first answer travels with a thread. The count beside it covers them all, and the
    // replyList paths deliver the rest.
    const replyComment = answers.slice(0, 1).map((entry) => record(entry, said, call))
    return { ...record(thread, said, call), replyComment, replyCommentCount: answers.length }
  })
  return { content, totalElements: said.length }
})

function answers(call: Call): Comment[] {
  const { params, world } = call
  const said = world.comments.around(params.id)
  // The id must be that of a thread's first comment. A reply's id is nobody's threadId, so it
  // gives an empty list, as an unknown id does.
  const thread = said.find(({ id }) => id === Number(params.id))
  return thread ? answersTo(thread, said).map((entry) => record(entry, said, call)) : []
}

const write = answer<typeof postCourseComment>((call) => {
  const { info } = signedIn(call)
  const given = call.body as { content?: string; parentId?: number; targetId: number }
  // The page of a picture course sends `comment` and `courseId` instead of `content` and `targetId`.
  const { comment = '', courseId } = call.body as { comment?: string; courseId?: number }
  const { content = comment, parentId = 0, targetId = Number(courseId) } = given
  // Refusing comes before newId and splice, so a refused comment uses up no id and leaves the list
  // as it was.
  if (content.includes('广告')) throw new Refusal('内容含有违规信息')
  const said = call.world.comments.of(targetId)
  // With parentId 0 nothing is found and the index is -1. The entry then takes its own id as
  // threadId and is inserted at index 0; a reply to the comment at index 3 takes over that
  // comment's threadId and lands at index 4.
  const answered = said.findIndex(({ id }) => id === Number(parentId))
  const id = call.world.comments.newId()
  const entry: CommentInWorld = {
    id,
    parentId: Number(parentId),
    threadId: said[answered]?.threadId ?? id,
    content,
    at: Date.now(),
    userId: info.uid,
    place: '浙江',
  }
  said.splice(answered + 1, 0, entry)
  return { ...record(entry, said, call), targetId, replyCommentCount: 0 }
})

const erase = answer<typeof delCourseComment>((call) => {
  const user = signedIn(call)
  const said = call.world.comments.around(call.query.id)
  const entry = said.find(({ id }) => id === Number(call.query.id))
  // An id that is not found gives undefined here, so it is refused in the same way as another
  // user's comment.
  if (entry?.userId !== user.info.uid) throw new Refusal('只能删除自己的评论')
  const gone = new Set([entry.id])
  // The set grows while the loop runs. With 8 answering 5 and 9 answering 8, the order is 5, 8, 9,
  // and deleting 5 adds 8 and then 9. One pass is enough because a reply stands behind its parent.
  for (const { id, parentId } of said) if (gone.has(parentId)) gone.add(id)
  // The array is emptied and refilled rather than replaced, because the world holds on to this
  // same array.
  said.splice(0, said.length, ...said.filter(({ id }) => !gone.has(id)))
})

/** Each piece of content has one conversation, which the course paths and the community paths share. */
export const commentRoutes: RouteTable = {
  'GET /tour/api/course/course/replyPageList': page,
  'GET /tour/api/community/comment/replyPageList': page,
  'GET /tour/api/community/comment/replyList/:id': answer<typeof getReplyListComment>((call) => ({
    list: answers(call),
  })),
  'GET /tour/api/course/course/replyListPage/:id': answer<typeof getReplyListPage>((call) => ({
    content: answers(call),
  })),
  'POST /tour/api/course/comment': write,
  'POST /tour/api/community/comment': write,
  'GET /tour/api/course/delComment': erase,
  'GET /tour/api/community/delComment': erase,
  'POST /tour/api/community/addReports': answer<typeof addCommunityReports>((call) => void signedIn(call)),
}
