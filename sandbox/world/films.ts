import { courses, type Course, type CourseKey } from './courses'
import type { View } from './pictures'

/** A short film, which shows a scene in motion. Moments with the same film show the same place. */
export interface Film {
  view: View
  seed: number
  /** Upright like a phone, on its side, or in the format of courses. */
  form: 'screen' | 'wide' | 'episode'
  sound: 'morning' | 'marsh' | 'forest'
}

/** The short films, which `sandbox/media/drawFilms.ts` makes. */
export const films = {
  lake: { view: ['dawn', 'peaks', 'water'], seed: 7, form: 'screen', sound: 'morning' },
  swan: { view: ['gold', 'hills', 'water', 'swan'], seed: 12, form: 'screen', sound: 'marsh' },
  bison: { view: ['gold', 'peaks', 'grass', 'bison'], seed: 3, form: 'screen', sound: 'morning' },
  frogs: { view: ['night', 'forest', 'ferns'], seed: 5, form: 'screen', sound: 'forest' },
  elephant: { view: ['dusk', 'savanna', 'grass', 'elephant'], seed: 4, form: 'wide', sound: 'forest' },
  whale: { view: ['dusk', 'cliffs', 'sea', 'whale'], seed: 9, form: 'screen', sound: 'marsh' },
  duck: { view: ['day', 'karst', 'water', 'duck'], seed: 18, form: 'screen', sound: 'marsh' },
  bird: { view: ['day', 'forest', 'ferns', 'bird'], seed: 8, form: 'screen', sound: 'forest' },
  monkey: { view: ['day', 'forest', 'snow', 'japanese-macaque'], seed: 6, form: 'screen', sound: 'morning' },
  penguin: { view: ['dawn', 'summits', 'snow', 'penguin'], seed: 1, form: 'screen', sound: 'marsh' },
  leopard: { view: ['dusk', 'savanna', 'grass', 'leopard'], seed: 11, form: 'screen', sound: 'forest' },
  dunes: { view: ['gold', 'dunes', 'sand'], seed: 10, form: 'wide', sound: 'morning' },
  ice: { view: ['day', 'peaks', 'ice'], seed: 13, form: 'screen', sound: 'marsh' },
  turtle: { view: ['dawn', 'cliffs', 'sand', 'turtle'], seed: 14, form: 'screen', sound: 'marsh' },
  horse: { view: ['gold', 'hills', 'meadow', 'horse'], seed: 15, form: 'screen', sound: 'morning' },
  yak: { view: ['day', 'peaks', 'meadow', 'yak'], seed: 16, form: 'screen', sound: 'morning' },
  tortoise: { view: ['dawn', 'hills', 'grass', 'tortoise'], seed: 20, form: 'screen', sound: 'marsh' },
  plateauLake: { view: ['dawn', 'summits', 'water'], seed: 17, form: 'screen', sound: 'morning' },
} as const satisfies Record<string, Film>

/** Moments show the short films, and the episodes of courses too. */
export type FilmKey = keyof typeof films | Extract<CourseKey, `${string}Film`>

/** The episodes of courses, each the scene of its cover. */
export const episodes: Record<string, Film> = Object.fromEntries(
  Object.entries<Course & { id: number }>(courses)
    .filter(([, { isFilm }]) => isFilm)
    .map(([key, { id, view }]) => [
      key,
      { view, seed: id, form: 'episode', sound: view[1] === 'forest' ? 'forest' : 'marsh' },
    ]),
)

export const filmOf = (key: FilmKey): Film => (key in films ? films[key as keyof typeof films] : episodes[key]!)

/** A film's length in seconds. Films differ a little in length, as people's own films do. */
export const lengthOf = ({ seed }: Pick<Film, 'seed'>): number => 6 + (seed % 4) * 2

/** Seconds as lists show them, such as "01:15". */
export const clockTime = (seconds: number): string =>
  [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':')

/** The length of a course that is a film, as lists show it. */
export const playingTime = ({ id: seed }: { id: number }): string => clockTime(lengthOf({ seed }))
