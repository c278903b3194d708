/*
 * Shows moments that sandbox users have posted, as a small card for feeds or as a full record.
 * Both look up the owner among the world's users and share the choice between film and picture.
 * The record also depends on the viewer and on the clock, so its counts grow from day to day
 * without anything being stored.
 */
import type { CourseWaterfallItem, TopicItem } from '../../src/api/records/feeds'
import { dateFormatT } from '../../src/utils/dates'
import type { SandboxUser, World } from '../world'
import type { PostedMoment } from '../world/postedMoments'

const ownerOf = ({ users }: World, { uid }: PostedMoment) => {
  // A uid that matches no user leaves the nickname and avatar undefined, but the uid itself is
  // still returned.
  const { nickname, avatar } = users.find(({ info }) => info.uid === uid)?.info ?? {}
  return { uid, nickname, avatar }
}

const typeOf = ({ isFilm }: PostedMoment) => (isFilm ? 'VIDEO' : 'IMAGE')

/** A posted moment as feeds of covers show it. */
export function postedCard(moment: PostedMoment, world: World): CourseWaterfallItem {
  // The card calls the avatar userAvatar, so it is taken out here to keep the spread below from
  // adding it under its old name too.
  const { avatar: userAvatar, ...owner } = ownerOf(world, moment)
  return { id: moment.id, title: moment.title, type: typeOf(moment), coverUrl: moment.coverUrl, ...owner, userAvatar }
}

const DAY = 86_400_000

/** A posted moment as its own page shows it. Every day some more people like it. */
export function postedRecord(
  moment: PostedMoment,
  { world, user }: { world: World; user: SandboxUser | null },
): TopicItem {
  const { id, uid, title, description, url, coverUrl, postedAt, isPrivate } = moment
  // Only whole days count, so a new moment starts at 0. With id 6, three and a half days give 3 *
  // (1 + 2) = 9 likes, and a quarter of these, rounded up, makes 3 collections. The stored likes
  // and collections are added on top.
  const likes = Math.floor((Date.now() - postedAt) / DAY) * (1 + (id % 4))
  const has = (kind: 'momentLike' | 'moment' | 'follow', which = id) => world.collects.of(user, kind).has(which)
  return {
    id,
    title,
    description,
    type: typeOf(moment),
    url,
    coverUrl,
    href: coverUrl,
    isPublic: isPrivate ? 'privacy' : 'open',
    createTime: dateFormatT(postedAt),
    owner: { ...ownerOf(world, moment), hasFollow: has('follow', uid) },
    userLike: has('momentLike'),
    likeCount: likes + world.collects.count('momentLike', id),
    userCollect: has('moment'),
    collectionCount: Math.ceil(likes / 4) + world.collects.count('moment', id),
    commentCount: world.comments.of(id).length,
  }
}
