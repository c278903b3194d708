/*
 * Checks labels and buttons against a fixed time, so that the 30-minute limit can be tested on
 * both sides and exactly.
 */
import { expect, test } from 'vitest'
import { orderButtons, orderLabel } from './orderState'

const now = Date.parse('2026-04-18T12:00+08:00')
/**
 * Builds a time that many minutes before 12:00, or after it when negative: 29 gives 11:31 and -40
 * gives 12:40. Zero would give 11:00, so use 1 to 60 or -1 to -59.
 */
const order = (type: string, title: string, minutes: number) => ({
  _status: { _type: type, _title: title },
  createTime: `2026-04-18 ${minutes < 0 ? 12 : 11}:${String((60 - minutes) % 60).padStart(2, '0')}:00`,
})
const both = { open: true, take: true }
const open = { open: true, take: false }
const none = { open: false, take: false }

// At exactly 30 minutes the label still reads 未支付, since cancelling needs more than 30, but the
// open button is gone, since it needs fewer.
test.each([
  ['0', '未支付', 29, '未支付', open],
  ['0', '未支付', 30, '未支付', none],
  ['0', '未支付', 31, '交易取消', none],
  ['0', '未支付', -40, '交易取消', none],
  ['0', '待付款', 50, '待付款', none],
  ['1', '未发货', 50, '未发货', open],
  ['2', '待收货', 50, '待收货', both],
  ['3', '待评价', 50, '待评价', none],
  ['4', '交易完成', 50, '交易完成', open],
  ['-1', '退款中', 50, '退款中', none],
])('an order of status %s, %s, after %i minutes reads %s', (type, title, minutes, label, buttons) => {
  const placed = order(type, title, minutes)
  expect([orderLabel(placed, now), orderButtons(placed, now)]).toEqual([label, buttons])
})

test('an order whose time cannot be read is not shown as cancelled', () => {
  const placed = { _status: { _type: '0', _title: '未支付' }, createTime: 'soon' }
  // The minutes are NaN, and both comparisons with NaN are false.
  expect([orderLabel(placed, now), orderButtons(placed, now)]).toEqual(['未支付', none])
})
