import type { ListedActivity } from '@/api/records/activities'
import type { QueryInput } from '@/platform/address'

/** New collections by their kind. */
const collections: Record<string, [path: string, query: QueryInput]> = {
  article: ['/pages/newKnowledge/article/articleCollect', { type: 'articlePicture' }],
  audio: ['/pages/adudioPage/index', { type: 'audio' }],
  video: ['/pages/newKnowledge/courseDetail/newCourseDetail', {}],
}
const kinds: Record<string, string> = {
  articlePicture: 'article',
  article: 'article',
  picture: 'article',
  audio: 'audio',
  video: 'video',
  course: 'video',
}

/** Where a special subject leads: to the collection that is new in it, else to its own page. Null: nowhere. */
export function specialTarget(special: ListedActivity): { path: string; query: QueryInput } | null {
  const { id, newFlag, newType = '', collcetId, articleStatus, courseStatus, audioStatus } = special
  if (newFlag) {
    const [path, query] = collections[kinds[newType] ?? ''] ?? []
    return path ? { path, query: { id: collcetId, ...query, newFlag: true } } : null
  }
  const typeArr = [articleStatus && '图文', courseStatus && '视频', audioStatus && '音频'].filter(Boolean)
  return { path: '/pages/lineAndCommodity/specialDetail', query: { id, typeArr: JSON.stringify(typeArr) } }
}
