/*
 * Pins the limits of a drag: 621 exceeds 700 - 80 and lands on 630.
 */
import { expect, test } from 'vitest'
import { draggedTo } from './draggedTo'

test('a drag stays below the top bar and above the bottom', () => {
  expect([50, 615, 621, 690].map((wanted) => draggedTo(wanted, 700))).toEqual([90, 615, 630, 630])
  expect(draggedTo(150, 700, 200)).toBe(200)
})
