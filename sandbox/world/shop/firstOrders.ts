import type { GoodsKey } from './goods'
import type { lines } from './lines'

const MINUTE = 60_000
const DAY = 1440 * MINUTE

interface FirstOrder {
  /** The age of the order in ms. */
  ago: number
  code: number
  /** The ordered goods, with the index of the chosen variant. */
  goods?: [key: GoodsKey, variant: number, count: number][]
  line?: [key: keyof typeof lines, variant: number, count: number]
}

/** The orders of a new user, newest first: at least one in every state, and enough for a second page. */
export const firstOrders: FirstOrder[] = [
  { ago: 12 * MINUTE, code: 0, goods: [['birdCards', 0, 1]] },
  { ago: 1.2 * DAY, code: 2, goods: [['nightBook', 0, 2], ['teapot', 0, 1]] }, // prettier-ignore
  { ago: 2.4 * DAY, code: 1, line: ['cityBirds', 0, 2] },
  { ago: 3.7 * DAY, code: 1, goods: [['scarf', 0, 1]] },
  { ago: 5.1 * DAY, code: 0, goods: [['hikingShoes', 1, 1]] },
  { ago: 9.5 * DAY, code: 4, goods: [['badge', 0, 1]] },
  { ago: 15.2 * DAY, code: 3, goods: [['headlamp', 0, 1]] },
  { ago: 21.6 * DAY, code: 4, goods: [['whalePillow', 0, 1]] },
  { ago: 26.3 * DAY, code: -1, goods: [['tent', 0, 1]] },
  { ago: 33.9 * DAY, code: -2, goods: [['cap', 1, 1]] },
  { ago: 47.5 * DAY, code: 4, goods: [['tea', 0, 2], ['mushrooms', 0, 1]] }, // prettier-ignore
  { ago: 61.8 * DAY, code: 4, goods: [['postcards', 0, 3]] },
]
