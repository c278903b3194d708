import { expect, test } from 'vitest'
import { formatDateTime } from './dates'

test('mm is the month and MM the minutes, and a text without a date stays as it is', () => {
  const formatted = ['2024-03-07 09:05:00', new Date(2024, 2, 7, 9, 5), '2024/3/7', '刚刚', NaN]
  expect(formatted.map((time) => formatDateTime(time, 'YYYY-mm-dd HH:MM'))).toEqual([
    '2024-03-07 09:05',
    '2024-03-07 09:05',
    '2024-03-07 00:00',
    '刚刚',
    '',
  ])
  expect(formatDateTime('2024-03-07 09:05:06')).toBe('2024-03-07 09:05:06')
})
