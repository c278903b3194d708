/*
 * Serves the comments of a picture course and its like and collect buttons. The four button routes
 * share marking, which takes the name of the set, whether to add or remove, and idIn to find the
 * course in the request body.
 */
import type { getReplyList } from '../../src/api/goodsApi'
import type { getCollectAdd, getCollectDel, getlikeAdd, getlikeDel } from '../../src/api/userApi'
import { pageOf } from '../records/pageOf'
import { answer, signedIn, type Call, type RouteTable } from '../route'
import { personOf } from '../world/people'
import { marking } from './courses'

const idIn = ({ body }: Call) => (body as { id: number }).id

/** The requests that only the page of a picture course sends. */
export const pictureCourseRoutes: RouteTable = {
  'GET /tour/api/course/comment/replyList/:id': answer<typeof getReplyList>((call) => {
    signedIn(call)
    // Entries with a parentId answer another comment and are left out before paging, so they take
    // up no places on a page.
    const comments = call.world.comments.of(call.params.id).filter(({ parentId }) => !parentId)
    return pageOf(comments, call.query).map(({ userId, content: comment }) => {
      // Each commenter must be known to personOf; the destructuring has no fallback for a missing
      // person.
      const { avatar, nickname } = personOf(call.world, userId)!
      return { avatar, nickname, comment }
    })
  }),
  'POST /tour/api/product/like/add': answer<typeof getlikeAdd>(marking('courseLike', true, idIn)),
  'POST /tour/api/product/like/del': answer<typeof getlikeDel>(marking('courseLike', false, idIn)),
  'POST /tour/api/product/collect/add': answer<typeof getCollectAdd>(marking('course', true, idIn)),
  'POST /tour/api/course/collect/deletes': answer<typeof getCollectDel>(marking('course', false, idIn)),
}
