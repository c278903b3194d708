/** Two columns of cards, with the height of each column in px. */
export interface Columns<T> {
  left: T[]
  right: T[]
  leftHeight: number
  rightHeight: number
}
export type Side = 'left' | 'right'
export interface Size {
  width: number
  height: number
}

export const noCards = <T>(): Columns<T> => ({ left: [], right: [], leftHeight: 0, rightHeight: 0 })

const heightKey = (side: Side) => `${side}Height` as const
const other = (side: Side): Side => (side === 'left' ? 'right' : 'left')

/** Shrinks a picture into the box, never enlarges it. A side of 0 sets no limit. */
export function fitted(picture: Size, box: Size): Size {
  const scale = Math.min(1, (box.width || Infinity) / picture.width, (box.height || Infinity) / picture.height)
  return { width: picture.width * scale, height: picture.height * scale }
}

export const put = <T>(columns: Columns<T>, side: Side, card: T, height: number): Columns<T> => ({
  ...columns,
  [side]: [...columns[side], card],
  [heightKey(side)]: columns[heightKey(side)] + height,
})

/** Adds a card to the shorter column, or to `tie` when both are equally high. */
export function place<T>(columns: Columns<T>, card: T, height: number, tie: Side = 'left'): Columns<T> {
  const { leftHeight, rightHeight } = columns
  const side = leftHeight === rightHeight ? tie : leftHeight < rightHeight ? 'left' : 'right'
  return put(columns, side, card, height)
}

function without<T>(columns: Columns<T>, side: Side, card: T, height: number): Columns<T> {
  return {
    ...columns,
    [side]: columns[side].filter((one) => one !== card),
    [heightKey(side)]: columns[heightKey(side)] - height,
  }
}

/** Changes every card where it stands, and measures the columns anew. */
export function changeAll<T>(columns: Columns<T>, change: (card: T) => T, heightOf: (card: T) => number): Columns<T> {
  const [left, right] = [columns.left.map(change), columns.right.map(change)]
  const heightOfAll = (cards: T[]) => cards.reduce((sum, card) => sum + heightOf(card), 0)
  return { left, right, leftHeight: heightOfAll(left), rightHeight: heightOfAll(right) }
}

/** Finds the first card that `isMeant` accepts, and its column. */
export function find<T>(columns: Columns<T>, isMeant: (card: T) => boolean): { side: Side; card: T } | null {
  for (const side of ['left', 'right'] as const) {
    const card = columns[side].find(isMeant)
    if (card) return { side, card }
  }
  return null
}

/** Takes a card out. The last card of the other column moves over if that makes the columns more even. */
export function takeOut<T>(columns: Columns<T>, side: Side, card: T, heightOf: (card: T) => number): Columns<T> {
  const rest = without(columns, side, card, heightOf(card))
  const last = rest[other(side)].at(-1)
  if (!last) return rest
  const height = heightOf(last)
  const [own, others] = [rest[heightKey(side)], rest[heightKey(other(side))]]
  const fits = side === 'left' ? own + height <= others : own + height < others
  return fits ? put(without(rest, other(side), last, height), side, last, height) : rest
}
