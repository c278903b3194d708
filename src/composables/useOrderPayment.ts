import { computed, ref, type Ref } from 'vue'
import { orderDetail } from '@/api/orderApi'
import type { OrderPrice, PayType } from '@/api/records/orders'
import { toast } from '@/platform/feedback'
import { openOrder, payOrderHandle, tellOrdersChanged } from '@/services/order'
import { isPaidHere } from '@/services/paidOrders'
import { handleErrorMessage } from '@/utils/errors'
import { PAYMENT_CHECKS, statusOf } from '@/utils/orderState'
import type { Page } from './usePage'

/** The unpaid order of a checkout, until the shop has the money. */
export function useOrderPayment(
  page: Page,
  payType: Readonly<Ref<PayType>>,
  price: Ref<OrderPrice | null>,
  isBusy: () => boolean,
) {
  /** The id is '' while there is no order. */
  const orderId = ref('')
  const hasShopMoney = ref(false)
  const isPaid = computed(() => hasShopMoney.value || isPaidHere(orderId.value))

  /** The merchant may have changed the price meanwhile. */
  async function check(): Promise<void> {
    const id = orderId.value
    const { data } = await page.forView(orderDetail(id))
    if (id !== orderId.value) return
    hasShopMoney.value = statusOf(data) !== 0
    if (price.value) price.value = { ...price.value, payPrice: data?.payPrice ?? price.value.payPrice }
  }

  async function checkAgain(): Promise<void> {
    if (!orderId.value || hasShopMoney.value || isBusy() || !page.isInFront()) return
    await check().catch(() => {})
    if (hasShopMoney.value) tellOrdersChanged()
  }

  async function follow(): Promise<void> {
    for (const ms of PAYMENT_CHECKS) page.later(ms, checkAgain)
    await check().catch(() => {})
  }

  async function payOrOpen(): Promise<void> {
    const id = orderId.value
    const seen = Number(price.value?.payPrice)
    try {
      if (!isPaid.value) await check()
    } catch (failure) {
      return handleErrorMessage(failure)
    }
    // A user who has logged out or left the page meanwhile no longer wants to pay.
    if (id !== orderId.value || !page.isInFront()) return
    if (isPaid.value) return void openOrder(id)
    const isDifferent = price.value && Number(price.value.payPrice) !== seen
    if (isDifferent) return void toast('订单价格有变化，请确认后再支付', { ms: 2000 })
    await payOrderHandle(id, payType.value, 'app', page.isInFront).catch(() => {})
    await follow()
  }

  return { orderId, isPaid, check, follow, payOrOpen }
}
