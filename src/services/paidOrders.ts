import { customRef } from 'vue'
import type { Order, PayType } from '@/api/records/orders'
import { onStoredElsewhere, storage } from '@/store/storage'
import type { KnownPayment } from '@/store/types'
import { statusOf } from '@/utils/orderState'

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
const isRecent = (payment: KnownPayment) => Date.now() - (typeof payment === 'number' ? payment : payment.at) < DAY

function known(orderId: string): KnownPayment | undefined {
  const payment = payments.value[orderId]
  return payment && isRecent(payment) ? payment : undefined
}
/** The time 0 forgets the payment. */
function note(orderId: string, payment: KnownPayment): void {
  const all = Object.entries({ ...payments.value, [orderId]: payment })
  payments.value = Object.fromEntries(all.filter(([, one]) => isRecent(one)))
}

export const isPaidHere = (orderId: string): boolean => typeof known(orderId) === 'number'
export const notePaid = (orderId: string): void => note(orderId, Date.now())

/** How an order may have been paid, as long as nobody has told whether it is. */
export function payTypeInDoubt(orderId: string): PayType | undefined {
  const payment = known(orderId)
  return typeof payment === 'object' ? payment.payType : undefined
}

/**
 * Call it before the money can be taken, so that other windows know of it. Call what it returns once the payment is no
 * longer in doubt.
 */
export function notePaymentBegun(orderId: string, payType: PayType): () => void {
  const before = known(orderId)
  if (!isPaidHere(orderId)) note(orderId, { at: Date.now(), payType })
  return () => void (isPaidHere(orderId) || note(orderId, before ?? 0))
}

/** Shows an order as paid when this phone knows that it is, although the shop does not yet. */
export function asPaidHere<T extends Order>(order: T): T {
  const isLate = statusOf(order) === 0 && isPaidHere(order.orderId)
  return isLate ? { ...order, _status: { _type: '1', _title: '已支付' } } : order
}
