import { reactive } from 'vue'
import type { Order } from '@/api/records/orders'
import { statusOf } from '@/utils/orderState'

/** The numbers of paid orders. The shop may hear of a payment later than this phone, which must not pay twice. */
const paidOrders = reactive(new Set<string>())

export const notePaid = (orderId: string): void => void paidOrders.add(String(orderId))
export const isPaidHere = (orderId: string): boolean => paidOrders.has(String(orderId))

/** Shows an order as paid when this phone knows that it is, although the shop does not yet. */
export function asPaidHere<T extends Order>(order: T): T {
  const isLate = statusOf(order) === 0 && isPaidHere(order.orderId)
  return isLate ? { ...order, _status: { _type: '1', _title: '已支付' } } : order
}
