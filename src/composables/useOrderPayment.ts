import { computed, ref, type Ref } from 'vue'
import { orderDetail } from '@/api/orderApi'
import type { PayType } from '@/api/records/orders'
import { openOrder, payOrderHandle, tellOrdersChanged } from '@/services/order'
import { isPaidHere } from '@/services/paidOrders'
import { handleErrorMessage } from '@/utils/errors'
import { PAYMENT_CHECKS, statusOf } from '@/utils/orderState'
import type { Page } from './usePage'

/** The order that a checkout has made, until the shop has its money. */
export function useOrderPayment(page: Page, payType: Readonly<Ref<PayType>>, isBusy: () => boolean) {
  /** '' while there is none. */
  const orderId = ref('')
  const hasShopMoney = ref(false)
  const isPaid = computed(() => hasShopMoney.value || isPaidHere(orderId.value))

  async function check(): Promise<void> {
    const { data } = await page.forView(orderDetail(orderId.value))
    hasShopMoney.value = statusOf(data) !== 0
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
    try {
      if (!isPaid.value) await check()
    } catch (failure) {
      return handleErrorMessage(failure)
    }
    if (isPaid.value) return void openOrder(orderId.value)
    await payOrderHandle(orderId.value, payType.value, 'app').catch(() => {})
    await follow()
  }

  function forget(): void {
    orderId.value = ''
    hasShopMoney.value = false
  }

  return { orderId, isPaid, check, follow, payOrOpen, forget }
}
