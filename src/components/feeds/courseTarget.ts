import type { CourseWaterfallItem } from '@/api/records/feeds'
import type { Id } from '@/api/records/common'
import type { QueryInput } from '@/platform/address'

export interface CourseFeed {
  searchKeyWords?: string
  /** What the short-video feed goes on with. */
  waterfallType?: string
  tagId?: Id | null
}

export interface Target {
  path: string
  query: QueryInput
}

const ARTICLE = '/pages/newKnowledge/article/courseArticle'
const VIDEO = '/pages/newKnowledge/courseDetail/newCourseDetail'
const AUDIO = '/pages/adudioPage/index'

export const kindOf = (type: string): 'film' | 'text' | 'audio' | null => {
  if (['video', 'course', 'VIDEO'].includes(type)) return 'film'
  if (['article', 'picture', 'IMAGE'].includes(type)) return 'text'
  return type === 'audio' ? 'audio' : null
}

/** What is not known goes out empty. */
export const opens = (path: string, query: QueryInput): Target => ({
  path,
  query: Object.fromEntries(Object.entries(query).map(([key, value]) => [key, value ?? ''])),
})

/** The page for what an item is. */
export function courseTarget(item: CourseWaterfallItem, feed: CourseFeed): Target {
  const { t, type, id } = item
  if (item.newFlag) return newTarget(item, feed)
  if (t === 'collect') return collectionTarget(item)
  if (t === 'course') return episodeTarget(item, feed)
  if (type === 'VIDEO') {
    const { waterfallType, tagId } = feed
    return opens('/pages/newKnowledge/sliderVideo/sliderVideo', { id, userId: 0, waterfallType, tagId })
  }
  return opens('/pages/newKnowledge/article/article', { id, coverUrlLocal: item.course_collect_pic })
}

function newTarget({ t, type, id, courseId }: CourseWaterfallItem, { searchKeyWords }: CourseFeed): Target {
  const isCollection = t === 'collect'
  const kind = kindOf(type)
  const news = { newFlag: true, ...(isCollection && { hot: true }) }
  if (kind === 'text') {
    return opens(ARTICLE, { ...(isCollection ? { id: courseId, collectIds: id } : { id }), ...news, searchKeyWords })
  }
  if (kind === 'film') return opens(VIDEO, { ...(isCollection ? { id, courseId } : { videoid: id }), ...news })
  return opens(AUDIO, { id, courseId })
}

function collectionTarget(item: CourseWaterfallItem): Target {
  const { id, type, description, episodeCount, playCount } = item
  const kind = kindOf(type)
  if (kind === 'film') return opens(VIDEO, { id, paramType: 'activity', hot: true })
  if (kind !== 'audio') {
    return opens('/pages/newKnowledge/article/articleCollect', { id, type: 'articlePicture', hot: true })
  }
  const { course_collect_name: courseCollectName, course_collect_pic: courseCollectPic } = item
  return opens(AUDIO, { id, courseCollectName, description, courseCollectPic, episodeCount, playCount, hot: true })
}

function episodeTarget({ id, type, collect_ids }: CourseWaterfallItem, { searchKeyWords }: CourseFeed): Target {
  const collection = collect_ids?.split(',')[0]
  const kind = kindOf(type)
  if (kind === 'film') return opens(VIDEO, { id: collection, courseId: id, hot: true })
  if (kind === 'audio') return opens(AUDIO, { id: collection, courseId: id, hot: true })
  return opens(ARTICLE, { id, collectIds: collection, hot: true, searchKeyWords })
}
