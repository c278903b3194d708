import type { TopicItem } from '../../src/api/records/feeds'
import { filmOf } from '../world/films'
import { coverOf, moments } from '../world/moments'
import { picture } from '../world/pictures'
import { momentFields, type Viewer } from './moment'
import { wanted } from './wanted'

const all = Object.values(moments).flatMap(({ film, ...moment }) => (film ? [{ ...moment, film }] : []))
type FilmInWorld = (typeof all)[number]

/** With this step between two moments of a feed, neighbours seldom show the same film. */
const STRIDE = 11

/** One page of an endless feed, which begins with the first film that fits. */
export function filmsFrom(
  fits: (film: FilmInWorld) => boolean,
  page: number,
  limit: number,
  viewer: Viewer,
): FilmInWorld[] {
  const first = Math.max(0, all.findIndex(fits))
  const inOrder = all.map((_, place) => all[(first + place * STRIDE) % all.length]!)
  const round = wanted(inOrder, viewer)
  return Array.from(
    { length: round.length && limit },
    (_, place) => round[((page - 1) * limit + place) % round.length]!,
  )
}

/** A film with all the fields of a moment. */
export function filmRecord(moment: FilmInWorld, viewer: Viewer): TopicItem {
  const { view, seed, form } = filmOf(moment.film)
  return {
    ...momentFields(moment, viewer),
    type: 'VIDEO',
    url: `/content/media/${moment.film}.mp4`,
    coverUrl: coverOf(moment, form === 'episode' ? 'wide' : form),
    href: picture(view, seed, 'square'),
  }
}
