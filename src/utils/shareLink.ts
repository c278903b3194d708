import type { Id } from '@/api/records/common'
import { shopWebUrl } from '@/config/settings'

export type LinkKind =
  | 'courseArticle'
  | 'courseAudio'
  | 'courseVideo'
  | 'detail'
  | 'trendsImg'
  | 'trendsActive'
  | 'activeCollect'
  | 'exploreDetail'
  | 'lineDetail'

/**
 * The web address of an item. Articles and audio: the id, then the collections; video: the collection, then the id;
 * landmarks: id and name. `detail` is a film among the moments, `trendsImg` one with pictures, `trendsActive` a topic.
 */
export function shareLink(kind: LinkKind, ...ids: (Id | null | undefined)[]): string {
  const link = [shopWebUrl, kind, ...ids].join('/')
  return kind === 'lineDetail' ? link.replace(/^https:/, 'http:') : link
}
