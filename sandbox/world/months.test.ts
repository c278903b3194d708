/*
 * Checks how monthsIn reads season texts, and that the landmarks' sights keep to their seasons.
 */
import { expect, test } from 'vitest'
import { landmarks } from './landmarks'
import { monthsIn } from './months'

test.for([
  ['11月至次年2月', [11, 12, 1, 2]],
  ['6–8月', [6, 7, 8]],
  ['3–4月、11–12月', [3, 4, 11, 12]],
  ['9月', [9]],
  ['5月到7月。五月孵蛋，七月底学飞。', [5, 6, 7]],
  ['全年，十一月最多。', [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]],
] as const)('"%s" tells its months', ([season, months]) => {
  expect(monthsIn(season)).toEqual(months)
})

test('every sight of a landmark falls into its season', () => {
  // Collects the landmarks that break the rule, so that a failure prints their names.
  const outside = Object.values(landmarks).filter(({ now, season }) =>
    now.some(([months]) => months.some((month) => !monthsIn(season).includes(month))),
  )
  expect(outside.map(({ name }) => name)).toEqual([])
})
