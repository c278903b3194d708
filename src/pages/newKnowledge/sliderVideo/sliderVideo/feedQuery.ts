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

/** What every page of the feed is asked for with. */
export interface FeedQuery {
  limit: number
  /** The last one that came. */
  page: number
  /** "VIDEO"; a landmark's loop has its direction here. */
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
    ...{ limit: PAGE_SIZE, page: 0, type: isLoop(query) ? 'After' : 'VIDEO', deviceId },
    ...(id && { id }),
    ...(relationType && relationType !== 'undefined' && { relationType }),
    ...(userId && { userId }),
    ...((isLive(waterfallType) || isLoop(query)) && { landmarkTagId: tag }),
    ...(waterfallType === 'active' && { topicTagId: tag }),
  }
}

const isLive = (source?: string) => source === 'explore' || source === 'Topping'
const isLoop = ({ waterfallType }: Query): boolean => waterfallType === 'landmarkVideo'

/** A loop tells with its first page which way it goes on, and from where. */
export function steered(asked: FeedQuery, { type, result, randomVideoId }: LandmarkLoop): FeedQuery {
  const isFront = type === 'Front'
  const page = isFront && listOf(result).length < PAGE_SIZE ? 2 : asked.page
  return { ...asked, type: isFront ? 'Front' : 'After', page, randomMomentId: randomVideoId }
}

/** One page of films, and the query that the next one goes on from. */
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
