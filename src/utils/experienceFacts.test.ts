/*
 * Checks the texts for duration and price, which take the first usable field among several names
 * for the same fact.
 */
import { expect, test } from 'vitest'
import { durationText, priceText, tripLength, whatIsSet } from './experienceFacts'

// A pair counts only when both halves are given, so a lone durationDays of 5 yields to 3 and 0;
// here 0 is a value.
test.each([
  [{ durationDays: 5, durationNights: 4, days: 9, nights: 8 }, '5天4晚'],
  [{ durationDays: 5, days: 3, nights: 0 }, '3天0晚'],
  [{ duration: '', lineDay: '两日', travelDays: 7 }, '两日'],
  [{}, ''],
])('duration of %j', (facts, text) => expect(durationText(facts)).toBe(text))

// An empty referencePrice is passed over, and 99.5 is rounded to 100.
test.each([
  [{ price: 12800, currency: 'CNY' }, '￥12,800起/人'],
  [{ referencePrice: '', priceNow: 99.5, currency: 'USD' }, '$100起/人'],
  [{ minPrice: '面议' }, '￥面议起/人'],
  [{}, ''],
])('price of %j', (facts, text) => expect(priceText(facts)).toBe(text))

// whatIsSet drops the 0, which leaves durationDays without its partner.
test('where zero means missing, a trip of 3 days and 0 nights has no duration', () => {
  expect(durationText(whatIsSet({ durationDays: 3, durationNights: 0 }))).toBe('')
})

test("a trip's length names the days and the nights that are known", () => {
  expect(
    [{ durationDays: 8, durationNights: 7 }, { durationDays: 1, durationNights: 0 }, { durationNights: 5 }, {}].map(
      tripLength,
    ),
  ).toEqual(['8天7晚', '1天', '5晚', ''])
})
