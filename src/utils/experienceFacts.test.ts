import { expect, test } from 'vitest'
import { durationText, priceText, tagTexts, whatIsSet } from './experienceFacts'

test.each([
  [{ durationDays: 5, durationNights: 4, days: 9, nights: 8 }, '5天4晚'],
  [{ durationDays: 5, days: 3, nights: 0 }, '3天0晚'],
  [{ duration: '', lineDay: '两日', travelDays: 7 }, '两日'],
  [{}, ''],
])('duration of %j', (facts, text) => expect(durationText(facts)).toBe(text))

test.each([
  [{ price: 12800, currency: 'CNY' }, '￥12,800起/人'],
  [{ referencePrice: '', priceNow: 99.5, currency: 'USD' }, '$100起/人'],
  [{ minPrice: '面议' }, '￥面议起/人'],
  [{}, ''],
])('price of %j', (facts, text) => expect(priceText(facts)).toBe(text))

test('a trip without nights counts as one without a duration where zero means missing', () => {
  expect(durationText(whatIsSet({ durationDays: 3, durationNights: 0 }))).toBe('')
})

test.each([
  [
    ['徒步', '', '观鸟', '摄影', '露营'],
    ['徒步', '观鸟', '摄影'],
  ],
  ['["徒步","观鸟"]', ['徒步', '观鸟']],
  ['{"name":"徒步"}', []],
  ['徒步，观鸟 摄影,露营', ['徒步', '观鸟', '摄影']],
  ["['徒步', '观鸟']", ['徒步', '观鸟']],
  [undefined, []],
])('tags of %j', (tags, texts) => expect(tagTexts(tags)).toEqual(texts))
