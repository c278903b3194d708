import { scene, type Far, type Form, type Light, type Near } from '../pictures/address'
import type { Animal, Swimmer } from '../pictures/animals'

/** Light, far shape, ground, and the animal that the text names. */
export type View =
  | readonly [Light, Far, Extract<Near, 'water' | 'sea' | 'ice'>, Animal?]
  | readonly [Light, Far, Near, Exclude<Animal, Swimmer>?]

/** The same seed is the same place, in whatever form. */
export const picture = ([light, far, near, animal]: View, seed: number, form?: Form): string =>
  scene({ light, far, near, animal, seed, form } as Parameters<typeof scene>[0])
