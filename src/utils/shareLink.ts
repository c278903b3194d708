import type { Id } from '@/api/records/common'
import { shopWebUrl } from '@/config/settings'

type LinkKind =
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
 * An item's page on the web. Articles and audio: its id, then its collections; video: its collection, then its id;
 * landmarks: id and name. `detail` is a film of the community, `trendsImg` a picture moment, `trendsActive` a topic.
 */
export function shareLink(kind: LinkKind, ...ids: (Id | null | undefined)[]): string {
  const link = [shopWebUrl, kind, ...ids].join('/')
  return kind === 'lineDetail' ? link.replace(/^https:/, 'http:') : link
}
