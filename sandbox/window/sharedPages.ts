import { buildUrl, type QueryInput } from '../../src/platform/address'
import { contentPages } from '../../src/utils/contentPages'
import type { LinkKind } from '../../src/utils/shareLink'

/** The page behind each kind of share link. The first of several collections counts. */
const pages: Record<LinkKind, (one: string, other?: string) => [path: string, query: QueryInput]> = {
  courseArticle: (id, collectIds) => [contentPages.article, { id, collectIds }],
  courseAudio: (id, collectIds) => ['/pages/adudioPage/adudioDetail', { data: { id, collectIds } }],
  courseVideo: (id, courseId) => [contentPages.video, Number(id) ? { id, courseId } : { videoid: courseId }],
  detail: (id) => [contentPages.filmMoment, { id }],
  trendsImg: (id) => [contentPages.pictureMoment, { id }],
  trendsActive: (id) => [contentPages.topic, { id }],
  activeCollect: (id) => [contentPages.articles, { id }],
  exploreDetail: (id) => [contentPages.landmark, { id }],
  lineDetail: (id) => ['/pages/experience/lineDetail/lineDetail', { id }],
}

/** The app's address that a share link leads to, or undefined for any other path. */
export function sharedPage(path: string): string | undefined {
  const [kind = '', ...ids] = path.slice(1).split('/')
  if (!Object.hasOwn(pages, kind)) return undefined
  const [one = '', other] = ids.map((id) => id.split(',')[0])
  return `/#${buildUrl(...pages[kind as LinkKind](one, other))}`
}
