import type { Order } from '@/api/records/orders'
import { parseDate } from './dates'

type Placed = Pick<Order, '_status' | 'createTime'>

const MINUTE = 60_000
/** An order can be paid for this long, in minutes. */
const PAYABLE = 30

/** The shop may learn of a payment late, so an unpaid order is loaded again after each of these delays, in ms. */
export const PAYMENT_CHECKS = [2000, 5000, 10_000]

/** NaN when the order has no status. */
export const statusOf = (order: Partial<Placed> | null): number => Number(order?._status?._type ?? NaN)

export const isForPoints = ({ payType }: Pick<Order, 'payType'>): boolean => payType === 'integral'

/** The minutes between the order and now, never negative. NaN when the order's time can't be read. */
const orderMinutes = ({ createTime }: Placed, now = Date.now()): number =>
  Math.round(Math.abs(now - parseDate(createTime).getTime()) / MINUTE)

export function orderLabel(order: Placed, now?: number): string {
  const title = order._status?._title ?? ''
  return title === '未支付' && orderMinutes(order, now) > PAYABLE ? '交易取消' : title
}

/** Whether the order is completed, refunded or cancelled. */
export const isOver = (order: Placed): boolean => [4, -2].includes(statusOf(order)) || orderLabel(order) === '交易取消'

/** The buttons on an order's card: `open` is 查看订单, `take` is 确认收货. */
export function orderButtons(order: Placed, now?: number): { open: boolean; take: boolean } {
  const status = statusOf(order)
  const open = status === 0 ? orderMinutes(order, now) < PAYABLE : [1, 2, 4].includes(status)
  return { open, take: status === 2 }
}
