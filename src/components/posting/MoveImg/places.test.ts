/*
 * Checks moving a picture among its neighbours and finding the cell under a dragged one.
 */
import { expect, test } from 'vitest'
import { movePlace, placeOf } from './places'

const order = (from: number, to: number) => {
  const items = ['A', 'B', 'C'].map((name, place) => ({ name, place }))
  movePlace(items, from, to)
  return items
    .toSorted((one, other) => one.place - other.place)
    .map(({ name }) => name)
    .join('')
}

test('the pictures between the two places make room', () => {
  expect(order(2, 0)).toBe('CAB')
  expect(order(0, 2)).toBe('BCA')
  expect(order(1, 1)).toBe('ABC')
})

test("the cell under the picture's centre counts, and only where there are pictures", () => {
  // Cells are 100 px wide, so the centre lies 50 px further: x = 49 is still column 0, x = 50 is
  // column 1. At (200, 100) the place would be 5, one behind the last picture.
  const at = (x: number, y: number) => placeOf(x, y, 100, 3, 5)
  expect([at(0, 0), at(49, 0), at(50, 0), at(140, 120)]).toEqual([0, 0, 1, 4])
  expect([at(250, 0), at(-60, 0), at(0, -60), at(200, 100), at(0, 300)]).toEqual([null, null, null, null, null])
})
