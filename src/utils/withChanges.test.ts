/*
 * Merges three states of the same data: as first loaded, as the user sees it, and as loaded again.
 */
import { expect, test } from 'vitest'
import { withChanges } from './withChanges'

test('the user’s changes stay, each in its own entry and field; all else is as it was loaded last', () => {
  const hare = { id: 1, liked: false, views: 5 }
  const owl = { id: 2, liked: false, views: 5 }
  const before = { author: { name: '苏青', followed: false }, list: [hare, owl] }
  // The owl is the same object in both states, so it counts as unchanged and keeps the newest
  // `liked`.
  const shown = { ...before, author: { ...before.author, followed: true }, list: [{ ...hare, liked: true }, owl] }
  const newest = {
    author: { name: '苏青青', followed: false },
    list: [
      { id: 3, liked: false, views: 1 },
      { id: 2, liked: true, views: 6 },
      { id: 1, liked: false, views: 6 },
    ],
  }
  // The hare is found by its id although it moved to the end.
  expect(withChanges(newest, before, shown)).toEqual({
    author: { name: '苏青青', followed: true },
    list: [newest.list[0], newest.list[1], { id: 1, liked: true, views: 6 }],
  })
})
