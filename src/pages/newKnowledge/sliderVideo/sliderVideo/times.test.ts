/*
 * Checks the clock text and which film each player holds.
 */
import { expect, test } from 'vitest'
import { placesOf } from './players'
import { clockText } from './times'

test.for([
  [7, '00:07'],
  [59.6, '01:00'],
  [65.9, '01:05'],
  [750, '12:30'],
] as const)('%d s', ([seconds, text]) => {
  expect(clockText(seconds)).toBe(text)
})

test('after one step, only the player that fell behind gets another film', () => {
  // With film 2 shown, places start at 1, so player 0 moves to film 4.
  expect([0, 1, 2, 3].map(placesOf)).toEqual([
    [0, 1, 2, 3],
    [0, 1, 2, 3],
    [4, 1, 2, 3],
    [4, 5, 2, 3],
  ])
})
