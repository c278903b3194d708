import {
  getBrushTopicUgc,
  getLoginMoreMoment,
  getMoreMoment,
  getMoreMomentLive,
  landmarkUgcBrushMoment,
} from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import type { FilmMoment, LandmarkLoop } from '@/api/records/feeds'
import type { Query } from '@/platform/address'
import { listOf } from '@/utils/listOf'

const PAGE_SIZE = 15

/** The parameters with which every page of the feed is requested. */
export interface FeedQuery {
  limit: number
  /** The page that loaded last. */
  page: number
  /** "VIDEO"; in a landmark's loop, the direction. */
  type: string
  deviceId: Id
  id?: Id
  relationType?: string
  userId?: string
  landmarkTagId?: number
  topicTagId?: number
  randomMomentId?: Id
}

export function firstQuery(query: Query, deviceId: Id): FeedQuery {
  const { id, relationType, userId, waterfallType } = query
  const tag = Number(query.tagId || id)
  return {
    limit: PAGE_SIZE,
    page: 0,
    type: isLoop(query) ? 'After' : 'VIDEO',
    deviceId,
    ...(id && { id }),
    ...(relationType && relationType !== 'undefined' && { relationType }),
    ...(userId && { userId }),
    ...((isLive(waterfallType) || isLoop(query)) && { landmarkTagId: tag }),
    ...(waterfallType === 'active' && { topicTagId: tag }),
  }
}

const isLive = (source?: string) => source === 'explore' || source === 'Topping'
const isLoop = ({ waterfallType }: Query): boolean => waterfallType === 'landmarkVideo'

/** The first page of a landmark's loop tells in which direction the loop goes on, and from which film. */
export function steered(asked: FeedQuery, { type, result, randomVideoId }: LandmarkLoop): FeedQuery {
  const isFront = type === 'Front'
  const page = isFront && listOf(result).length < PAGE_SIZE ? 2 : asked.page
  return { ...asked, type: isFront ? 'Front' : 'After', page, randomMomentId: randomVideoId }
}

/** Loads one page of films. Also answers the query for the next page. */
export async function readFilms(
  query: Query,
  asked: FeedQuery,
  isLogin: boolean,
): Promise<{ films: FilmMoment[]; asked: FeedQuery }> {
  if (isLoop(query)) {
    const { data } = await landmarkUgcBrushMoment(asked)
    return { films: listOf(data?.result), asked: asked.page === 1 ? steered(asked, data ?? {}) : asked }
  }
  const { waterfallType } = query
  const others = isLogin ? getLoginMoreMoment : getMoreMoment
  const read = isLive(waterfallType) ? getMoreMomentLive : waterfallType === 'active' ? getBrushTopicUgc : others
  return { films: listOf((await read(asked)).data), asked }
}
