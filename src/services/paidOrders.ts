import { customRef } from 'vue'
import type { Order, PayType } from '@/api/records/orders'
import { onStoredElsewhere, storage } from '@/store/storage'
import { statusOf } from '@/utils/orderState'

/** What this phone knows of an order's payment. */
interface KnownPayment {
  at: number
  /** The way of a payment that has not told how it ended. It is missing once the order is paid. */
  untold?: PayType
}

/**
 * The payments by the order's number, always as they are in the storage, which all windows share. The shop may hear of a
 * payment later than this phone, which must not pay twice, not even after a restart. After a day, the shop knows better.
 */
const payments = customRef<Record<string, KnownPayment>>((track, changed) => {
  onStoredElsewhere(['paidOrders'], changed)
  return {
    get() {
      track()
      return storage.get('paidOrders') || {}
    },
    set(known) {
      storage.set('paidOrders', known)
      changed()
    },
  }
})
const DAY = 24 * 3_600_000
const isRecent = ({ at }: KnownPayment) => Date.now() - at < DAY

function note(orderId: string, untold?: PayType): void {
  const recent = Object.entries(payments.value).filter(([, payment]) => isRecent(payment))
  payments.value = { ...Object.fromEntries(recent), [orderId]: { at: Date.now(), untold } }
}
function known(orderId: string): KnownPayment | undefined {
  const payment = payments.value[orderId]
  return payment && isRecent(payment) ? payment : undefined
}

export const notePaid = (orderId: string): void => note(orderId)
/** Call it when a payment may have gone through without an answer. */
export const noteUntold = (orderId: string, payType: PayType): void =>
  void (isPaidHere(orderId) || note(orderId, payType))

export function isPaidHere(orderId: string): boolean {
  const payment = known(orderId)
  return Boolean(payment && !payment.untold)
}
export const untoldPayment = (orderId: string): PayType | undefined => known(orderId)?.untold

/** Shows an order as paid when this phone knows that it is, although the shop does not yet. */
export function asPaidHere<T extends Order>(order: T): T {
  const isLate = statusOf(order) === 0 && isPaidHere(order.orderId)
  return isLate ? { ...order, _status: { _type: '1', _title: '已支付' } } : order
}
