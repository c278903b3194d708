/*
 * Checks the thresholds for asking and the day of the next request.
 */
import { expect, test } from 'vitest'
import { isFeedbackDue, nextFeedbackDay } from './feedbackDates'

test('users who read often are asked for feedback every six months', () => {
  // One second past midnight UTC, so that day has just begun.
  const now = Date.parse('2026-03-01T00:00:01Z')
  expect(isFeedbackDue('', 5, now)).toBe(false)
  expect(isFeedbackDue('', 6, now)).toBe(true)
  expect(isFeedbackDue('2026-03-01', 6, now)).toBe(true)
  expect(isFeedbackDue('2026-03-02', 6, now)).toBe(false)
  // Months count from 0: 31 August leads to February.
  expect(nextFeedbackDay(new Date(2026, 7, 31))).toBe('2027-02-28')
  expect(nextFeedbackDay(new Date(2026, 0, 5))).toBe('2026-07-05')
})
