/*
 * Turns an item of a course feed into a page path and its query. `courseTarget` picks a branch by
 * the item's flag and its `t`, and the branch picks the page by the kind that `kindOf` reads from
 * the type. The targets are built with `opens`, so a field without a value still appears in the
 * query.
 */
import type { Id } from '@/api/records/common'
import type { CourseWaterfallItem } from '@/api/records/feeds'
import type { QueryInput } from '@/platform/address'
import { contentPages, type Target } from '@/utils/contentPages'
import { textsIn } from '@/utils/texts'

export interface CourseFeed {
  searchKeyWords?: string
  /** Tells the short-video feed which films follow. */
  waterfallType?: string
  tagId?: Id | null
}

/**
 * The comparison is case-sensitive: 'VIDEO' is a film, 'Video' is null. Callers treat null
 * differently, so a new type needs a look at each branch.
 */
export const kindOf = (type: string): 'film' | 'text' | 'audio' | null => {
  if (['video', 'course', 'VIDEO'].includes(type)) return 'film'
  if (['article', 'picture', 'IMAGE'].includes(type)) return 'text'
  return type === 'audio' ? 'audio' : null
}

/** A missing value goes into the address as an empty text. */
export const opens = (path: string, query: QueryInput): Target => ({
  path,
  query: Object.fromEntries(Object.entries(query).map(([key, value]) => [key, value ?? ''])),
})

/** The page that a tap on an item of a course feed opens. */
export function courseTarget(item: CourseWaterfallItem, feed: CourseFeed): Target {
  const { t, type, id } = item
  // Has to come first: an item with `newFlag` may also have `t` 'collect', and `newTarget` handles
  // that case itself.
  if (item.newFlag) return newTarget(item, feed)
  if (t === 'collect') return collectionTarget(item)
  if (t === 'course') return episodeTarget(item, feed)
  if (type === 'VIDEO') {
    const { waterfallType, tagId } = feed
    return opens(contentPages.filmMoment, { id, userId: 0, waterfallType, tagId })
  }
  // Takes every type but 'VIDEO', not just 'IMAGE'.
  return opens(contentPages.pictureMoment, { id, coverUrlLocal: item.course_collect_pic })
}

function newTarget({ t, type, id, courseId }: CourseWaterfallItem, { searchKeyWords }: CourseFeed): Target {
  // In a collection `id` names the collection and `courseId` the entry in it. With id 3 and
  // courseId 8 an article opens with id=8 and collectIds=3, while a film keeps id=3 and
  // courseId=8.
  const isCollection = t === 'collect'
  const kind = kindOf(type)
  // Spreading `false` adds no field, so `hot` is absent outside a collection rather than empty.
  const news = { newFlag: true, ...(isCollection && { hot: true }) }
  if (kind === 'text') {
    return opens(contentPages.article, {
      ...(isCollection ? { id: courseId, collectIds: id } : { id }),
      ...news,
      searchKeyWords,
    })
  }
  if (kind === 'film')
    return opens(contentPages.video, { ...(isCollection ? { id, courseId } : { videoid: id }), ...news })
  return opens(contentPages.audio, { id, courseId })
}

function collectionTarget(item: CourseWaterfallItem): Target {
  const { id, type, description, episodeCount, playCount } = item
  const kind = kindOf(type)
  if (kind === 'film') return opens(contentPages.video, { id, paramType: 'activity', hot: true })
  // An unknown type lands here with the articles; in `newTarget` it would reach the audio page.
  if (kind !== 'audio') {
    return opens(contentPages.articles, { id, type: 'articlePicture', hot: true })
  }
  const { course_collect_name: courseCollectName, course_collect_pic: courseCollectPic } = item
  return opens(contentPages.audio, {
    id,
    courseCollectName,
    description,
    courseCollectPic,
    episodeCount,
    playCount,
    hot: true,
  })
}

function episodeTarget({ id, type, collect_ids }: CourseWaterfallItem, { searchKeyWords }: CourseFeed): Target {
  // An episode may belong to several collections, and the first one is used: '3,4' gives '3'.
  // Without any, `opens` puts an empty text in its place.
  const collection = textsIn(collect_ids)[0]
  const kind = kindOf(type)
  if (kind === 'film') return opens(contentPages.video, { id: collection, courseId: id, hot: true })
  if (kind === 'audio') return opens(contentPages.audio, { id: collection, courseId: id, hot: true })
  return opens(contentPages.article, { id, collectIds: collection, hot: true, searchKeyWords })
}
