import { reactive } from 'vue'
import type { Order } from '@/api/records/orders'
import { storage } from '@/store/storage'
import { statusOf } from '@/utils/orderState'

/**
 * The time of each payment by the order's number. The shop may hear of a payment later than this phone, which must not
 * pay twice, not even after a restart. After a day, the shop knows better.
 */
const paidAt = reactive(new Map(Object.entries(storage.get('paidOrders') || {})))
const DAY = 24 * 3_600_000

export function notePaid(orderId: string): void {
  paidAt.set(String(orderId), Date.now())
  for (const id of paidAt.keys()) if (!isPaidHere(id)) paidAt.delete(id)
  storage.set('paidOrders', Object.fromEntries(paidAt))
}
export const isPaidHere = (orderId: string): boolean => Date.now() - (paidAt.get(String(orderId)) ?? 0) < DAY

/** Shows an order as paid when this phone knows that it is, although the shop does not yet. */
export function asPaidHere<T extends Order>(order: T): T {
  const isLate = statusOf(order) === 0 && isPaidHere(order.orderId)
  return isLate ? { ...order, _status: { _type: '1', _title: '已支付' } } : order
}
