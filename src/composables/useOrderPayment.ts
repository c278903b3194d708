import { computed, shallowRef, type Ref } from 'vue'
import { orderDetail } from '@/api/orderApi'
import type { OrderPrice, PayType } from '@/api/records/orders'
import { toast } from '@/platform/feedback'
import { noteLostAnswer, openOrder, payOrderHandle, tellOrdersChanged } from '@/services/order'
import { isPaidHere } from '@/services/paidOrders'
import { handleErrorMessage } from '@/utils/errors'
import { PAYMENT_CHECKS, statusOf } from '@/utils/orderState'
import type { Page } from './usePage'
import { found } from './useRecord'

const MESSAGE = { ms: 2000 }

/** What is known of a checkout's order. */
type PlacedOrder =
  | { state: 'none' }
  /** The shop was asked for the order and has not answered. It may have the order or not. */
  | { state: 'asked'; payType: PayType }
  | { state: 'unpaid' | 'paid'; id: string }

/** The order of a checkout, from the request for it until the shop has the money. */
export function useOrderPayment(page: Page, payType: Readonly<Ref<PayType>>, price: Ref<OrderPrice | null>) {
  const order = shallowRef<PlacedOrder>({ state: 'none' })
  /** The id is '' while no order is known. */
  const orderId = computed(() => ('id' in order.value ? order.value.id : ''))
  const isPaid = computed(() => order.value.state === 'paid' || isPaidHere(orderId.value))

  /** The merchant may have changed the price meanwhile. */
  async function check(): Promise<void> {
    const id = orderId.value
    const { data } = await page.forView(found(orderDetail(id)))
    const { payPrice, payIntegral } = data
    price.value = { ...(price.value ?? { payIntegral, totalPrice: payPrice }), payPrice }
    if (order.value.state !== 'unpaid' || statusOf(data) === 0) return
    order.value = { state: 'paid', id }
    // When the answer was lost, the user has read of a failure.
    if (!isPaidHere(id)) void toast('订单已支付', MESSAGE)
    tellOrdersChanged()
  }

  async function checkInFront(): Promise<void> {
    if (order.value.state === 'unpaid' && page.isInFront()) await check().catch(() => {})
  }

  /** Checks the order now and some times more, since the shop may hear of its payment late. */
  async function follow(): Promise<void> {
    for (const ms of PAYMENT_CHECKS) page.later(ms, checkInFront)
    await checkInFront()
  }

  /** Takes over an order that the shop turns out to have. */
  function adopt(id: string): void {
    if (order.value.state === 'asked') noteLostAnswer(id, order.value.payType)
    order.value = { state: 'unpaid', id }
    tellOrdersChanged()
  }

  /** `seen` is the price that the user has agreed to. */
  async function payOrOpen(seen: OrderPrice | null): Promise<void> {
    const id = orderId.value
    try {
      if (!isPaid.value) await check()
    } catch (failure) {
      return handleErrorMessage(failure)
    }
    // A user who has left the page meanwhile no longer wants to pay.
    if (!page.isInFront()) return
    if (isPaid.value) return void openOrder(id)
    const isAsSeen = Number(price.value?.payPrice) === Number(seen?.payPrice)
    if (!isAsSeen) return void toast('订单价格有变化，请确认后再支付', MESSAGE)
    await payOrderHandle(id, payType.value, 'app', page.isInFront).catch(() => {})
    await follow()
  }

  return { order, orderId, isPaid, checkInFront, follow, adopt, payOrOpen }
}

export type OrderPayment = ReturnType<typeof useOrderPayment>
