/*
 * Checks that match figures become reasons by exact lookup, in the order of the priorities, and
 * that needs become text.
 */
import { expect, test } from 'vitest'
import { matchReasons } from './matchReasons'
import { needsText } from './tripNeeds'

test('month and region count as reasons only at certain figures', () => {
  const reasonsOf = (fields: object) =>
    matchReasons({ id: 1, toponym: '湖', ...fields }, ['month', 'region', 'theme'], '观鸟、植物')
  // 90 lies between the table's keys 85 and 100, so it gives no reason.
  expect(reasonsOf({ monthMatchPercentage: 90, regionalMatchCount: 60, matchedTheme: '' })).toEqual([
    '',
    '临近国家',
    '',
  ])
  expect(reasonsOf({ monthMatchPercentage: 100, regionalMatchCount: 30, matchedTheme: '鸟' })).toEqual([
    ...['季节最佳', '位于同一洲', '观鸟、植物主题契合'],
  ])
  expect([undefined, 0, 1, 3, 7].map(needsText)).toEqual(['', '', '亲子友好', '亲子友好、年长者友好', ''])
})
