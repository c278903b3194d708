import type { HotCourseItem } from '@/api/records/feeds'
import type { Target } from './courseTarget'

const VIDEO = '/pages/newKnowledge/courseDetail/newCourseDetail'

/** What is new opens by itself, what is known as the whole collection. */
export function hotCourseTarget({ newFlag, type, id, courseId }: HotCourseItem): Target {
  const isFilm = type === 'video'
  if (!newFlag) return { path: isFilm ? VIDEO : '/pages/newKnowledge/article/articleCollect', query: { id } }
  const news = { newFlag: true, hot: true }
  if (isFilm) return { path: VIDEO, query: { id, courseId, ...news } }
  return { path: '/pages/newKnowledge/article/courseArticle', query: { id: courseId, collectIds: id, ...news } }
}
