import { landmarks } from '../landmarks'
import { picture, type View } from '../pictures'

const FIRST = 41_001
const COUNT = 40

/** Pictures with a line of text each, in the order in which the app shows them. */
export const gallery = Object.values(landmarks)
  .slice(0, COUNT)
  .map(({ line, view: [light, far, near] }, place) => ({
    id: FIRST + place,
    line,
    address: picture([light, far, near] as View, FIRST + place, 'screen'),
  }))
