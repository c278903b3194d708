import type { ListedActivity } from '@/api/records/activities'
import type { QueryInput } from '@/platform/address'
import { contentPages, type Target } from '@/utils/contentPages'

/** New collections by their kind. */
const collections: Record<string, [path: string, query: QueryInput]> = {
  article: [contentPages.articles, { type: 'articlePicture' }],
  audio: [contentPages.audio, { type: 'audio' }],
  video: [contentPages.video, {}],
}
const kinds: Record<string, string> = {
  articlePicture: 'article',
  article: 'article',
  picture: 'article',
  audio: 'audio',
  video: 'video',
  course: 'video',
}

/** A special subject leads to its new collection if it has one, else to its own page. Null when it leads nowhere. */
export function specialTarget(special: ListedActivity): Target | null {
  const { id, newFlag, newType = '', collcetId, articleStatus, courseStatus, audioStatus } = special
  if (newFlag) {
    const [path, query] = collections[kinds[newType] ?? ''] ?? []
    return path ? { path, query: { id: collcetId, ...query, newFlag: true } } : null
  }
  const typeArr = [articleStatus && '图文', courseStatus && '视频', audioStatus && '音频'].filter(Boolean)
  return { path: '/pages/lineAndCommodity/specialDetail', query: { id, typeArr: JSON.stringify(typeArr) } }
}
