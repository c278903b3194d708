import type { FilmMoment } from '../../src/api/records/feeds'
import type { SandboxUser, World } from '../world'
import { authorOf, faceOf } from '../world/authors'
import { films } from '../world/films'
import { filmTexts } from '../world/filmTexts'
import { landmarks } from '../world/landmarks'
import { coverOf, moments } from '../world/moments'
import { picture } from '../world/pictures'
import { topics } from '../world/topics'
import { popularity } from './course'

const all = Object.values(moments).flatMap(({ film, ...moment }) => (film ? [{ ...moment, film }] : []))
type FilmInWorld = (typeof all)[number]

/** Two neighbours seldom share a film then. */
const STRIDE = 11

/** One page of a row that never ends. It begins with the film asked for, or with the first that fits. */
export function filmsFrom(fits: (film: FilmInWorld) => boolean, page: number, limit: number): FilmInWorld[] {
  const first = Math.max(0, all.findIndex(fits))
  return Array.from({ length: limit }, (_, place) => {
    const steps = (page - 1) * limit + place
    return all[(first + steps * STRIDE) % all.length]!
  })
}

const link = (kind: 'topic' | 'landmark' | 'tag', name: string) =>
  `<a class="${kind}-tags" href="/pages/newKnowledge/lableResult/index?name=${name}&identification=#${name}#">#${name}</a>`

function description({ title, at }: FilmInWorld): string {
  const { text = '', topic, tags = [] } = filmTexts[title] ?? {}
  const links = [
    ...(topic ? [link('topic', topics[topic].title)] : []),
    link('landmark', landmarks[at].name),
    ...tags.map((tag) => link('tag', tag)),
  ]
  return `<p>${text}</p><p>${links.join(' ')}</p>`
}

export function filmRecord(
  moment: FilmInWorld,
  { world, user }: { world: World; user: SandboxUser | null },
): FilmMoment {
  const { id, title, film } = moment
  const { view, seed, form } = films[film]
  const author = authorOf(id)
  const has = (kind: 'momentLike' | 'moment' | 'follow', which = id) => world.collects.of(user, kind).has(which)
  return {
    ...{ id, title, type: 'VIDEO', description: description(moment), isPublic: 'open' },
    url: `/content/media/${film}.mp4`,
    coverUrl: coverOf(moment, form),
    href: picture(view, seed, 'square'),
    createTime: new Date(Date.UTC(2026, id % 11, 1 + (id % 27), 2)).toISOString().slice(0, 10),
    owner: {
      uid: author.id,
      nickname: author.nickname,
      avatar: faceOf(author),
      hasFollow: has('follow', author.id),
    },
    userLike: has('momentLike'),
    likeCount: popularity(id, 3000) + Number(has('momentLike')),
    userCollect: has('moment'),
    collectionCount: popularity(id + 3, 700) + Number(has('moment')),
    commentCount: world.comments.of(id).length,
  }
}
