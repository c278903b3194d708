/*
 * Handles posting a moment and lists what a moment can refer to: tags, landmarks, topics and
 * activities. Posting stores the moment, opens its comments and credits points, in that order. The
 * lists are made from fixed tables, reduced to ids and titles or topic records. The activities
 * route picks shop specials by type and falls back to the topics for other types.
 */
import type {
  addCommunityImage,
  addCommunityVideo,
  getActivitysList,
  getRemoteTag,
  getTopic,
  getTopicDetail,
} from '../../src/api/homeApi'
import type { MomentPost, Topic } from '../../src/api/records/posting'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, signedIn, type Handler, type RouteTable } from '../route'
import { activityRecord } from '../records/activity'
import { activities } from '../world/activities'
import { interests } from '../world/interests'
import { landmarks } from '../world/landmarks'
import { picture } from '../world/pictures'
import { tags } from '../world/tags'
import { goodsSpecials, lineSpecials } from '../world/shop/specials'
import { topics } from '../world/topics'

type TopicInWorld = (typeof topics)[keyof typeof topics]

/** A topic and its tag share one id, so that a moment joins the topic whichever of the two it names. */
const topicRecord = ({ id, title, digest, view }: TopicInWorld, place: number): Topic => ({
  id,
  topicTagId: id,
  cateName: title,
  description: `<p>${digest}</p>`,
  pic: picture(view, id),
  sort: place + 1,
  createTime: `2026-${String(1 + (id % 9)).padStart(2, '0')}-01 08:00:00`,
})
/** The keys of the shop's activities, by the type that a request names. */
const specials: Record<string, string[]> = { 4: Object.keys(lineSpecials), 5: Object.keys(goodsSpecials) }

/**
 * Built once at load. map passes the position as the second argument of topicRecord, so sort runs
 * 1, 2, 3 in the order of the table.
 */
export const allTopics = Object.values(topics).map(topicRecord)

/**
 * The body of a tag request doubles as the paging input, which is why page and limit sit beside
 * the filters.
 */
interface TagBody {
  type?: 'topic' | 'landmark' | 'tag'
  interestId?: number | string
  page: number
  limit: number
}

/**
 * The three kinds are brought to one shape of id and title. interestId matters for plain tags
 * alone; when it is missing, empty or 0, all tags are returned. It may arrive as text, hence the
 * conversion before comparing.
 */
function tagsOf({ type = 'tag', interestId }: TagBody) {
  if (type === 'topic') return Object.values(topics).map(({ id, title }) => ({ id, title }))
  if (type === 'landmark') return Object.values(landmarks).map(({ id, name: title }) => ({ id, title }))
  return Object.values(tags)
    .filter(({ interest }) => !interestId || interests[interest].id === Number(interestId))
    .map(({ id, name: title }) => ({ id, title }))
}

/**
 * One handler for both routes, fixed to film or image when the table is built.
 */
const posting =
  (isFilm: boolean): Handler =>
  (call) => {
    const post = call.body as MomentPost
    const user = signedIn(call)
    // The check stands before any change, so an incomplete post leaves no moment, no comments and
    // no points behind.
    if (!post.title || !post.url) throw new Refusal('内容不完整，请补充后再发布')
    // The inner call runs first: add stores the post, and its return value tells begin which
    // comments to open.
    call.world.comments.begin(call.world.posted.add(user.info.uid, isFilm, post))
    // Credited last, so the 5 points follow a post that has been stored.
    call.world.shop.changePoints(user, '发布动态', 5)
  }

/** Posting a moment, and the tags and topics that it can carry. */
export const postingRoutes: RouteTable = {
  'POST /tour/api/community/image': answer<typeof addCommunityImage>(posting(false)),
  'POST /tour/api/community/video': answer<typeof addCommunityVideo>(posting(true)),
  'POST /community/remote/tag': answer<typeof getRemoteTag>(({ body }) =>
    pageOf(tagsOf(body as TagBody), body as TagBody),
  ),
  'POST /tour/api/topic': answer<typeof getTopic>(({ body }) =>
    pageOf(allTopics, body as { page: number; limit: number }),
  ),
  'GET /tour/api/topic/:id': answer<typeof getTopicDetail>(({ params }) => {
    // Path parameters are text, while topic ids are numbers; without the conversion the strict
    // comparison would fail for each topic.
    const topic = allTopics.find(({ id }) => id === Number(params.id))
    if (!topic) throw new Refusal('没有这个活动')
    return topic
  }),
  'GET /tour/api/activitys': answer<typeof getActivitysList>(
    ({ query }) =>
      specials[query.type ?? '']?.map((key) => activityRecord(activities[key]!)) ??
      Object.values(topics).map(({ id, title }) => ({ id, activityName: title })),
  ),
}
