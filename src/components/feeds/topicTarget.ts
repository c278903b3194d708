/*
 * Gives an item of a topic its page within the app and the data for sharing it. Both functions
 * branch on the same types, with `isFilmCourse` and `isArticle` keeping the grouping equal, but
 * they order and fill the ids differently.
 */
import type { Id } from '@/api/records/common'
import type { TopicItem } from '@/api/records/feeds'
import type { ShareData } from '@/services/wechatShare'
import { contentKind } from '@/utils/contentKind'
import { contentPages, type Target } from '@/utils/contentPages'
import { shareLink } from '@/utils/shareLink'
import { textsIn } from '@/utils/texts'

const isFilmCourse = (type: string) => ['course-video', 'course-course'].includes(type)
const isArticle = (type: string) => ['course-article', 'course-picture'].includes(type)

/** The page that shows an item of a topic; null when there is no page for its type. */
export function topicTarget({ type, id, collectIds }: TopicItem, tagId: Id): Target | null {
  // The empty text for a missing collection is falsy, which the film and article branches below
  // use to choose their query.
  const collection = textsIn(collectIds)[0] ?? ''
  if (type === 'VIDEO') {
    return { path: contentPages.filmMoment, query: { id, waterfallType: 'active', tagId } }
  }
  if (type === 'IMAGE') return { path: contentPages.pictureMoment, query: { id } }
  if (type === 'course-audio') return { path: contentPages.audio, query: { id: collection, courseId: id } }
  if (isFilmCourse(type)) {
    const query = collection ? { id: collection, courseId: id } : { videoid: id }
    return { path: contentPages.video, query }
  }
  if (isArticle(type)) {
    const query = collection ? { id, collectIds: collection } : { id }
    return { path: contentPages.article, query }
  }
  return null
}

export function topicShare({
  type,
  id,
  collectIds,
  title = '',
  description = '',
  coverUrl = '',
}: TopicItem): ShareData {
  const words = { title, summary: description, imageUrl: coverUrl }
  if (contentKind({ type }) === 'moment') {
    return { href: shareLink(type === 'VIDEO' ? 'detail' : 'trendsImg', id), ...words }
  }
  // Keeps the whole text, such as '1,2', where `topicTarget` takes the first id. The 0 fills the
  // link's segment when there is no collection.
  const collections = collectIds || 0
  if (isFilmCourse(type)) return { href: shareLink('courseVideo', collections, id), ...words }
  if (isArticle(type)) return { href: shareLink('courseArticle', id, collections), ...words }
  // Reached by audio and by any other type that is not a moment. The empty `summary` has to follow
  // `words`, or the description would overwrite it.
  return { href: shareLink('courseAudio', id, collections), ...words, summary: '' }
}
