import type { Order } from '@/api/records/orders'
import { parseDate } from './dates'

type Placed = Pick<Order, '_status' | 'createTime'>

const MINUTE = 60_000
/** How long an order can be paid, in minutes. */
const PAYABLE = 30

/** The shop may hear of a payment late: an unpaid order is asked for again after so many ms. */
export const PAYMENT_CHECKS = [2000, 5000, 10_000]

/** NaN when the order does not tell. */
export const statusOf = (order: Partial<Placed> | null): number => Number(order?._status?._type ?? NaN)

/** Between the order and now, whichever comes first; NaN when its time can't be read. */
const orderMinutes = ({ createTime }: Placed, now = Date.now()): number =>
  Math.round(Math.abs(now - parseDate(createTime).getTime()) / MINUTE)

export function orderLabel(order: Placed, now?: number): string {
  const title = order._status?._title ?? ''
  return title === '未支付' && orderMinutes(order, now) > PAYABLE ? '交易取消' : title
}

/** Nothing more will come of it. */
export const isOver = (order: Placed): boolean => [4, -2].includes(statusOf(order)) || orderLabel(order) === '交易取消'

/** Which buttons an order's card has: 查看订单 and 确认收货. */
export function orderButtons(order: Placed, now?: number): { open: boolean; take: boolean } {
  const status = statusOf(order)
  const open = status === 0 ? orderMinutes(order, now) < PAYABLE : [1, 2, 4].includes(status)
  return { open, take: status === 2 }
}
