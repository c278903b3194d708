/*
 * Serves courses, their collections and posters, and the marks that a user sets on them. Ids from
 * a request first pass through courseKey or collectionOfId, which either find the entry in the
 * fixed world tables or end the request with a Refusal. The record builders then combine that
 * entry with the call. Likes, collects and follows share one handler factory, marking, which the
 * film routes also use for moments.
 */
import type { gecoursesList, getCollectInfo, getCourseById, getCourseListV5 } from '../../src/api/courseApi'
import type { getExperienceByContentId } from '../../src/api/goodsApi'
import type { addFollowUser, cancelFollowUser, getCoursePoster, newVerifyToken } from '../../src/api/homeApi'
import type { addCourseCollect, addCourseLike, delCourseCollect, delCourseLike } from '../../src/api/userApi'
import { poster } from '../pictures'
import { collectInfo, courseRecord, keyOfCourse } from '../records/course'
import { experienceRecord } from '../records/experience'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, signedIn, type Call, type Handler, type RouteTable } from '../route'
import type { Kind } from '../world/collects'
import { collections } from '../world/collections'
import { courses } from '../world/courses'
import { experiences } from '../world/experiences'
import { byId } from '../world/numbered'
import { picture } from '../world/pictures'

/**
 * Gives the key rather than the course, because both the courses table and courseRecord are
 * addressed by key.
 */
function courseKey(id: unknown) {
  const key = keyOfCourse(id)
  if (!key) throw new Refusal('没有这篇内容')
  return key
}

function collectionOfId(id: unknown) {
  const collection = byId(collections, id)
  if (!collection) throw new Refusal('没有这个合集')
  return collection
}

/** Puts something into one of the user's lists, or takes it out. */
export const marking =
  (kind: Kind, on: boolean, idIn: (call: Call) => unknown): Handler =>
  (call) => {
    // The login is checked before the id is read, so a visitor is refused even when the id is bad
    // as well.
    const list = call.world.collects.of(signedIn(call), kind)
    // An id arrives as a number in a body but as text in a query. Following sends the first and
    // unfollowing the second, so without the conversion the two could fail to name the same entry.
    const id = Number(idIn(call))
    if (on) list.add(id)
    else list.delete(id)
  }
/**
 * Looking the course up makes an unknown id fail with a Refusal before marking touches the list.
 */
const courseIn = ({ body }: Call) => courses[courseKey((body as { courseId: number }).courseId)].id

/**
 * Worked out once when the module loads, which suffices as long as the courses table does not
 * change while the sandbox runs.
 */
const films = (Object.keys(courses) as (keyof typeof courses)[]).filter((key) => courses[key].isFilm)

export const courseRoutes: RouteTable = {
  // The app sends no login with this request, so every account counts as valid.
  'GET /auth/api/oauth/validateToken': answer<typeof newVerifyToken>(() => '0'),
  'GET /tour/api/course/course/:id/:collectId': answer<typeof getCourseById>((call) => {
    // An unknown collection is not refused here, unlike in the collection's own requests. The
    // course is then answered without one.
    const inCollection = byId(collections, call.params.collectId)
    return courseRecord(courseKey(call.params.id), call, inCollection)
  }),
  'GET /tour/api/course/course/poster/:id': answer<typeof getCoursePoster>(({ params, headers }) => {
    const { id, title, view } = courses[courseKey(params.id)]
    // The host comes from the request, so the poster's link leads back to the address under which
    // the caller reached the sandbox.
    const link = `http://${headers.host}/#/pages/newKnowledge/article/courseArticle?id=${id}`
    return poster({ picture: picture(view, id, 'square'), title, price: '', link })
  }),
  'GET /tour/api/course/collect/info': answer<typeof getCollectInfo>((call) =>
    collectInfo(collectionOfId(call.query.id), call),
  ),
  'GET /tour/api/course/course/list/v5': answer<typeof getCourseListV5>((call) => {
    // Despite its plural name, collectIds is looked up as a single id.
    const collection = collectionOfId(call.query.collectIds)
    return collection.courses.map((key) => courseRecord(key, call, collection))
  }),
  'GET /tour/api/course/courses': answer<typeof gecoursesList>((call) => {
    // The user is not needed for the answer; the call is there to refuse visitors without a login.
    signedIn(call)
    // The page is cut from the keys first, so records are built just for the courses that are
    // sent.
    return pageOf(films, call.query).map((key) => {
      const { id } = courses[key]
      const { title, imageInput = '', collectCount, visit } = courseRecord(key, call)
      // The app shows `likeCount` as the number of collects.
      return { id, courseName: title, courseCoverUrl: imageInput, likeCount: collectCount, playCount: visit }
    })
  }),
  'POST /tour/api/course/like/add': answer<typeof addCourseLike>(marking('courseLike', true, courseIn)),
  'POST /tour/api/course/like/del': answer<typeof delCourseLike>(marking('courseLike', false, courseIn)),
  'POST /tour/api/course/collect/add': answer<typeof addCourseCollect>(marking('course', true, courseIn)),
  'POST /tour/api/course/collect/del': answer<typeof delCourseCollect>(marking('course', false, courseIn)),
  'POST /tour/api/follow/user': answer<typeof addFollowUser>(
    marking('follow', true, ({ body }) => (body as { targetId: number }).targetId),
  ),
  'GET /tour/api/follow/cancel': answer<typeof cancelFollowUser>(
    marking('follow', false, ({ query }) => query.targetId),
  ),
  'GET /experience/app/experience/getExperienceByContentId': answer<typeof getExperienceByContentId>(({ query }) => {
    // Not every course has a place, hence the cast. Without one, at is undefined and equals no
    // landmark key, so the answer is an empty list.
    const { at } = courses[courseKey(query.id)] as { at?: string }
    return Object.values(experiences)
      .filter((experience) => experience.at.some((place) => place === at))
      .map(experienceRecord)
  }),
}
