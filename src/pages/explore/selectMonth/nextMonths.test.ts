/*
 * Checks the first four months, the last one and the count, also across New Year.
 */
import { expect, test } from 'vitest'
import { nextMonths } from './nextMonths'

// Date counts months from 0, so 9 is October. November has no 31st, so keeping the day would skip
// it.
test.each([
  ['the last day of a long month', new Date(2026, 9, 31), '2026-10 2026-11 2026-12 2027-1', '2027-9'],
  ['January', new Date(2026, 0, 1), '2026-1 2026-2 2026-3 2026-4', '2026-12'],
])('twelve months from %s', (_, today, first, last) => {
  const months = nextMonths(today).map(({ month, year }) => `${year}-${month}`)
  expect([months.slice(0, 4).join(' '), months.at(-1), months.length]).toEqual([first, last, 12])
})
