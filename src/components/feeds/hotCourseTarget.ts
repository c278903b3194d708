import type { HotCourseItem } from '@/api/records/feeds'
import { contentPages, type Target } from '@/utils/contentPages'

/** An item with `newFlag` opens its new course alone, any other item the whole collection. */
export function hotCourseTarget({ newFlag, type, id, courseId }: HotCourseItem): Target {
  const isFilm = type === 'video'
  if (!newFlag) return { path: isFilm ? contentPages.video : contentPages.articles, query: { id } }
  const news = { newFlag: true, hot: true }
  if (isFilm) return { path: contentPages.video, query: { id, courseId, ...news } }
  return { path: contentPages.article, query: { id: courseId, collectIds: id, ...news } }
}
