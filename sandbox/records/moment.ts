/*
 * Builds the fields common to all moments of the world for one viewer. Fixed facts come from the
 * moment and its id, while likes, collections, follows and comments are read from the viewer's
 * world at each call, so a record is a snapshot and has to be built again after a change.
 */
import type { FilmMoment } from '../../src/api/records/feeds'
import { momentDescription } from '../../src/utils/momentPost'
import type { SandboxUser, World } from '../world'
import { authorOf, faceOf } from '../world/authors'
import { pastDay } from '../world/seasonDays'
import { landmarks } from '../world/landmarks'
import type { Moment } from '../world/moments'
import { writtenOf } from '../world/momentTexts'
import { reachOf } from './course'

export interface Viewer {
  world: World
  user: SandboxUser | null
}

/** The fields that moments with pictures and moments with a film share. */
export function momentFields(moment: Moment & { id: number }, { world, user }: Viewer): FilmMoment {
  const { id, title } = moment
  // The text becomes the paragraph, and everything else that writtenOf returns goes to
  // momentDescription as names.
  const { text, ...names } = writtenOf(moment)
  const author = authorOf(id)
  const reach = reachOf(id, 3000)
  // Asks about this moment unless another id is given, as for the author in a follow. The kind
  // "moment" stands for collecting it.
  const has = (kind: 'momentLike' | 'moment' | 'follow', which = id) => world.collects.of(user, kind).has(which)
  // Each total adds the stored actions to a base figure from reachOf, but the comment count has no
  // such base.
  return {
    id,
    title,
    description: momentDescription(`<p>${text}</p>`, names),
    isPublic: 'open',
    createTime: pastDay(id, landmarks[moment.at].season),
    owner: {
      uid: author.id,
      nickname: author.nickname,
      avatar: faceOf(author),
      hasFollow: has('follow', author.id),
    },
    userLike: has('momentLike'),
    likeCount: reach.likes + world.collects.count('momentLike', id),
    userCollect: has('moment'),
    collectionCount: reach.collects + world.collects.count('moment', id),
    commentCount: world.comments.of(id).length,
  }
}
