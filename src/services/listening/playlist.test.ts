/*
 * Pins the index and time arithmetic of the listening player with literal values.
 */
import { expect, test } from 'vitest'
import { indexAfterRemoval, minTimeFmt } from './playlist'

test('playing goes on with the entry behind the one that left, after the last with the first', () => {
  expect(indexAfterRemoval(2, 0, 3)).toBe(1)
  expect(indexAfterRemoval(1, 2, 3)).toBe(1)
  expect(indexAfterRemoval(1, 1, 3)).toBe(1)
  // Index 2 equals the 2 entries left, so it wraps to 0.
  expect(indexAfterRemoval(2, 2, 2)).toBe(0)
})

test('times round up to whole seconds', () => {
  // 59.2 rounds up to 60 seconds and carries into the minutes.
  expect([0, 59.2, 65.4, 1799, 4503].map(minTimeFmt)).toEqual(['00:00', '01:00', '01:06', '29:59', '75:03'])
})
