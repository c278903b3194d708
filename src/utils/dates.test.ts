/*
 * Checks that times are written and read by Beijing's clock, whatever the zone of the machine that
 * runs the tests.
 */
import { expect, test } from 'vitest'
import { formatDateTime, parseDate } from './dates'

test('mm is the month and MM the minutes, and a text without a date stays as it is', () => {
  // 01:05 UTC is 09:05 in Beijing; NaN has no text to fall back on and gives ''.
  const formatted = ['2024-03-07 09:05:00', new Date('2024-03-07T01:05Z'), '2024/3/7', '刚刚', NaN]
  expect(formatted.map((time) => formatDateTime(time, 'YYYY-mm-dd HH:MM'))).toEqual([
    '2024-03-07 09:05',
    '2024-03-07 09:05',
    '2024-03-07 00:00',
    '刚刚',
    '',
  ])
  expect(formatDateTime('2024-03-07 09:05:06')).toBe('2024-03-07 09:05:06')
})

test.each([
  ['2024-03-07 07:05:06', '2024-03-06T23:05:06Z'],
  ['2024/3/7 7:05', '2024-03-06T23:05:00Z'],
  ['2024-03-07T07:05:06.123', '2024-03-06T23:05:06Z'],
  ['2024-03-07T07:05:06Z', '2024-03-07T07:05:06Z'],
])('%s is Beijing time, unless the text names its zone', (text, time) => {
  // 7:05 less 8 hours is hour -1, which Date.UTC carries into the day before, at 23:05.
  expect(parseDate(text)).toEqual(new Date(time))
})
