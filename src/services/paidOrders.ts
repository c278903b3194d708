import { reactive } from 'vue'
import type { Order } from '@/api/records/orders'
import { statusOf } from '@/utils/orderState'

/** By number. The shop may hear late of what WeChat has told this phone: nothing is paid twice meanwhile. */
const paidOrders = reactive(new Set<string>())

export const notePaid = (orderId: string): void => void paidOrders.add(String(orderId))
export const isPaidHere = (orderId: string): boolean => paidOrders.has(String(orderId))

/** The order as it shows: one that was paid here is paid. */
export function asPaidHere<T extends Order>(order: T): T {
  const isLate = statusOf(order) === 0 && isPaidHere(order.orderId)
  return isLate ? { ...order, _status: { _type: '1', _title: '已支付' } } : order
}
