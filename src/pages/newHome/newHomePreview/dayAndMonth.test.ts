import { expect, test } from 'vitest'
import { dayAndMonth } from './dayAndMonth'

test.for([
  ['2023-09-05', '05', 'SEPT'],
  ['2023-12-31 08:00:00', '31', 'DEC'],
  [undefined, '02', 'JAN'],
])('%s is %s %s', ([publishTime, ...expected]) => {
  expect(dayAndMonth(publishTime, '2024-01-02')).toEqual(expected)
})
