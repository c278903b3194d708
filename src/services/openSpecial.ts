import type { ListedActivity } from '@/api/records/activities'
import type { ChainRef } from '@/log/behaviorChain'
import type { QueryInput } from '@/platform/address'
import { openPage } from '@/platform/navigation'
import { contentPages, type Target } from '@/utils/contentPages'
import { leaveFootprint } from './footprint'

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

function targetOf(special: ListedActivity): Target | null {
  const { id, newFlag, newType = '', collcetId, articleStatus, courseStatus, audioStatus } = special
  if (newFlag) {
    const [path, query] = collections[kinds[newType] ?? ''] ?? []
    return path ? { path, query: { id: collcetId, ...query, newFlag: true } } : null
  }
  const typeArr = [articleStatus && '图文', courseStatus && '视频', audioStatus && '音频'].filter(Boolean)
  return { path: '/pages/lineAndCommodity/specialDetail', query: { id, typeArr: JSON.stringify(typeArr) } }
}

/**
 * Opens the new collection of a special subject if it has one, else the subject's own page. Answers whether a page is open
 * then. Only from then on the collection is no longer new: an impatient second tap has to lead to the same page.
 */
export async function openSpecial(special: ListedActivity, chainRef: ChainRef | null = null): Promise<boolean> {
  if (special.newFlag) leaveFootprint({ collectId: special.collcetId })
  const target = targetOf(special)
  if (target) return openPage(target.path, { ...target.query, chainRef })
  console.warn('Nothing opens', special.newType)
  return false
}
