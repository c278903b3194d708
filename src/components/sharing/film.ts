/*
 * Lets sharing and logging treat episodes and moments alike. The caller says through `isCourse`
 * which of the two a film is, and `factsOf` then reads the text, cover and author from the
 * matching fields. `filmPage` builds the page to share from them, and `logFilm` the record for the
 * log.
 */
import type { Id } from '@/api/records/common'
import { setItem } from '@/log/alilog'
import type { SharedItem } from '@/platform/phoneShell'
import type { Visibility } from '@/services/momentVisibility'
import { processedPicture } from '@/utils/pictureAddress'
import { shareLink } from '@/utils/shareLink'
import { shareText } from '@/utils/shareText'
import { textsIn } from '@/utils/texts'

/** A film as a video page holds it: an episode of a course, or a moment. */
export interface Film {
  id: Id
  title?: string
  createTime?: string
  type?: string
  // Episodes
  synopsis?: string
  imageInput?: string
  nickname?: string
  userId?: Id
  /** Several are joined by commas. */
  collectIds?: string | null
  // Moments
  description?: string
  coverUrl?: string
  owner?: { uid: Id; nickname?: string }
  isPublic?: Visibility
}

/** The fields that episodes and moments have under different names. */
function factsOf(film: Film, isCourse: boolean) {
  // The choice rests on `isCourse` alone: a moment passed as a course yields undefined facts even
  // though its own fields are filled. A moment without an `owner` has no author.
  const { synopsis, imageInput, nickname, userId, description, coverUrl, owner } = film
  return isCourse
    ? { text: synopsis, cover: imageInput, author: nickname, authorId: userId }
    : { text: description, cover: coverUrl, author: owner?.nickname, authorId: owner?.uid }
}

export const authorIdOf = (film: Film, isCourse: boolean): Id | undefined => factsOf(film, isCourse).authorId

export function filmPage(film: Film, isCourse: boolean): SharedItem & { kind: 'page' } {
  const { id, title = '', collectIds } = film
  // The link of an episode names the first collection and then the episode, so id 7 in '3,4' ends
  // in /courseVideo/3/7. A missing text or cover comes out as an empty text.
  const { text, cover } = factsOf(film, isCourse)
  return {
    kind: 'page',
    href: isCourse ? shareLink('courseVideo', textsIn(collectIds)[0], id) : shareLink('detail', id),
    title,
    summary: shareText(text),
    thumbnail: encodeURI(processedPicture(cover, 'imageMogr2/thumbnail/160x160')),
  }
}

/** Makes the following behaviour records name this film. */
export function logFilm(film: Film, isCourse: boolean, type?: string, collectIds?: string | null): void {
  const { id, title, createTime, synopsis } = film
  const { cover, author, authorId } = factsOf(film, isCourse)
  // The type and the collections come from the arguments; the film's own `type` and `collectIds`
  // are not read. A moment is logged without a description.
  setItem({
    id,
    collcet_id: collectIds,
    title,
    pic: cover,
    desc: isCourse ? synopsis : undefined,
    user_name: author,
    useid: authorId,
    type,
    publish_time: createTime,
  })
}
