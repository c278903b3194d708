import { landmarks } from '../landmarks'
import { picture, type View } from '../pictures'

const FIRST = 41_001
const COUNT = 40

/** Pictures with a line each; they follow one another in this order. */
export const gallery = Object.values(landmarks)
  .slice(0, COUNT)
  .map(({ line, view: [light, far, near] }, place) => ({
    id: FIRST + place,
    line,
    address: picture([light, far, near] as View, FIRST + place, 'screen'),
  }))
