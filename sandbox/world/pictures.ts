import { scene, type Far, type Form, type Light, type Near } from '../pictures'
import type { Amphibian, Animal, Flyer, Swimmer } from '../pictures/animals'

/** Light, far shape, ground, and the animal that the text names. */
export type View =
  | readonly [Light, Far, 'water' | 'ice', Animal?]
  | readonly [Light, Far, 'sea', (Swimmer | Amphibian | Flyer)?]
  | readonly [Light, Far, Exclude<Near, 'water' | 'ice' | 'sea'>, Exclude<Animal, Swimmer>?]

/** The same place without its animal, for pictures whose foot lies under a name or chips. */
export const landOf = ([light, far, near]: View): View => [light, far, near] as View

/** The address of a picture. The same seed shows the same place in every form. */
export const picture = ([light, far, near, animal]: View, seed: number, form?: Form): string =>
  scene({ light, far, near, animal, seed, form } as Parameters<typeof scene>[0])
