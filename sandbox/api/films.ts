/*
 * Serves pages of short videos and records the likes and collects made there. All four feed
 * requests go through feed, which picks the films, turns them into records for the calling user
 * and may put a named moment in front. The likes and collects use marking from the course routes,
 * with momentIn to find the id in the body.
 */
import type {
  addCollect,
  addCommunityDetail,
  addLike,
  delCollect,
  delLike,
  getBrushTopicUgc,
  getMoreMoment,
  getMoreMomentLive,
  landmarkUgcBrushMoment,
} from '../../src/api/homeApi'
import { filmRecord, filmsFrom } from '../records/film'
import { answer, type Call, type RouteTable } from '../route'
import { filmTexts } from '../world/filmTexts'
import { landmarks } from '../world/landmarks'
import { topics } from '../world/topics'
import { marking } from './courses'
import { presentMoment } from './moments'

interface FeedBody {
  id?: number | string
  page: number
  limit: number
  landmarkTagId?: number
  topicTagId?: number
}

/** One page of a feed. It begins with the film that the request names, or else with one of the landmark or topic. */
function feed(call: Call) {
  const { id, page, limit, landmarkTagId, topicTagId } = call.body as FeedBody
  // The named moment is looked up for the first page alone; later pages just continue the feed.
  const named = id && page === 1 ? presentMoment(id, call) : undefined
  const isOfTopic = (title: string) => {
    // A film without texts, or whose texts name no topic, belongs to no topic.
    const { topic } = filmTexts[title] ?? {}
    return topic && topics[topic].id === topicTagId
  }
  // A given id takes precedence: landmark and topic are then ignored in choosing where the feed
  // begins.
  const films = filmsFrom(
    (film) => (id ? film.id === Number(id) : landmarks[film.at].id === landmarkTagId || Boolean(isOfTopic(film.title))),
    page,
    limit,
    call,
  ).map((film) => filmRecord(film, call))
  // A moment that is not a video is left out. A video goes first and its copy is filtered away: if
  // the films are 5 and 9 and 5 was named, the answer is 5, 9. If it was not among the films, the
  // page grows by one.
  return named?.type === 'VIDEO' ? [named, ...films.filter((film) => film.id !== named.id)] : films
}

const momentIn = ({ body }: Call) => (body as { momentId: number }).momentId

/** The short-video feed, and the likes and collects in it. */
export const filmRoutes: RouteTable = {
  'POST /tour/api/community/getBrushMoment/V2': answer<typeof getMoreMoment>(feed),
  'POST /community/remote/moment/brush/live': answer<typeof getMoreMomentLive>(feed),
  'POST /community/remote/moment/brush/topicUgc': answer<typeof getBrushTopicUgc>(feed),
  'POST /community/remote/moment/brush/landmark/loop': answer<typeof landmarkUgcBrushMoment>((call) => {
    const result = feed(call)
    // On an empty page there is no first film, and randomVideoId is undefined.
    return { result, type: 'After', randomVideoId: result[0]?.id }
  }),
  'POST /community/remote/momentRelation/add/foots': answer<typeof addCommunityDetail>(() => null),
  'POST /tour/api/community/like/add': answer<typeof addLike>(marking('momentLike', true, momentIn)),
  'POST /tour/api/community/like/del': answer<typeof delLike>(marking('momentLike', false, momentIn)),
  'POST /tour/api/community/collect/add': answer<typeof addCollect>(marking('moment', true, momentIn)),
  'POST /tour/api/community/collect/del': answer<typeof delCollect>(marking('moment', false, momentIn)),
}
