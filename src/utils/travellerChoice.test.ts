/*
 * Checks both ways of choosing travellers against the number of tickets.
 */
import { expect, test } from 'vitest'
import { tapTraveller, tickTravellers } from './travellerChoice'

test('there are never more travellers than tickets: one more replaces the first one chosen', () => {
  expect(tapTraveller([1, 2], 3, 2)).toEqual([2, 3])
  expect(tapTraveller([1, 2], 1, 2)).toEqual([2])
  expect(tapTraveller([2], 1, 2)).toEqual([2, 1])
  // Here 2 was chosen first, so it gives way, although 1 comes earlier in the list.
  expect(tickTravellers([2, 1], [1, 2, 3], 2)).toEqual([1, 3])
  expect(tickTravellers([1], [1, 2], 1)).toEqual([2])
  expect(tickTravellers([1, 2], [2], 2)).toEqual([2])
})
