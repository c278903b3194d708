import { computed, reactive, ref, shallowRef } from 'vue'
import { createOrder } from '@/api/orderApi'
import type { OrderPrice, OrderType, PayType } from '@/api/records/orders'
import { showLoading, toast } from '@/platform/feedback'
import { onPageShow } from '@/platform/lifecycle'
import { goBack } from '@/platform/navigation'
import { handleOrderPayResults, tellOrderFailure } from '@/services/order'
import { useAppStore } from '@/store'
import { OVER } from '@/utils/errors'
import { useAccountOwner } from './useAccountOwner'
import { useAutoReload } from './useAutoReload'
import { useCartEntry } from './useCartEntry'
import { useOrderPayment } from './useOrderPayment'
import type { Page } from './usePage'
import { useSubmit } from './useSubmit'

const MESSAGE = { ms: 2000 }

/** The values in which the checkouts differ. */
export interface CheckoutKind {
  type: OrderType
  payType: PayType
  /** The order uses the user's points, as far as they go. */
  useIntegral: boolean
  /** Confirms the cart entry at each show of the page, not only at the first. */
  confirmsAtShow: boolean
  /** The fields of the price request besides address and coupon. */
  priceFields: object
  /** The fields of the order besides those that all orders have. */
  orderFields: () => object
  /** What the page has chosen for the user besides the address. The user has to see it before it is ordered. */
  proposal?: () => unknown
  /** Answers why the user can't order yet, or ''. It is asked once the entry and its price have come. */
  refusal?: () => Promise<string>
  /** Logs a tap on the button. */
  log?: () => void
}

/**
 * Leads from a cart entry to its order: confirmed, priced, created and paid. The user pays the price that the page
 * shows. One entry becomes one order: once the order exists, the button pays it or opens it.
 */
export function useCheckout(page: Page, kind: CheckoutKind) {
  const store = useAppStore()
  const payType = ref(kind.payType)
  const orderPrice = shallowRef<OrderPrice | null>(null)
  const payment = useOrderPayment(page, payType, orderPrice)
  const { order, orderId, isPaid } = payment
  const entry = useCartEntry(page, payment, orderPrice, kind.priceFields)
  const { orderGroupInfo, addressInfo, chosenAddress, hasFailed, failure, load, takeAddress } = entry
  const { isOwnerHere } = useAccountOwner(page)
  /** The request for the user's record, which holds the points. */
  let pointsAnswer = Promise.resolve()

  async function create(): Promise<void> {
    const { orderKey, seckill_id, combination_id, bargain_id, systemStore } = orderGroupInfo.value!
    const fields = {
      ...entry.pricedFields(),
      useIntegral: kind.useIntegral ? 1 : 0,
      payType: payType.value,
      pinkId: 0,
      seckillId: seckill_id,
      combinationId: combination_id,
      bargainId: bargain_id,
      mark: '',
      storeId: store.storeItems?.id ?? systemStore?.id,
      type: kind.type,
      ...kind.orderFields(),
    }
    order.value = { state: 'asked', payType: payType.value }
    try {
      const { data } = await showLoading(createOrder(orderKey, fields), '生成订单中')
      if (!data?.status) throw data
      if (data.result) order.value = { state: 'unpaid', id: data.result.orderId }
      await handleOrderPayResults(data, 'create', page.isInFront)
    } catch (caught) {
      if (caught === OVER) return
      // The user has been told of a failed payment already.
      if (!orderId.value) tellOrderFailure(caught, '创建订单失败', page.isInFront)
    }
    await (orderId.value ? payment.follow() : load())
  }

  /** All that a tap on the button depends on: what the user agrees to, and whether the button orders, pays or opens. */
  const shown = computed(() =>
    JSON.stringify([orderPrice.value, String(addressInfo.value?.id), kind.proposal?.(), orderId.value, isPaid.value]),
  )

  const { busy, submit } = useSubmit(async (): Promise<void> => {
    if (!isPaid.value) kind.log?.()
    const price = orderPrice.value
    if (orderId.value) return payment.payOrOpen(price)
    const seen = shown.value
    const isRetry = order.value.state === 'asked'
    const isReady = await entry.isReady()
    // The shop turns out to have the order whose answer was lost.
    if (isRetry && orderId.value) return payment.payOrOpen(price)
    if (!isReady) return
    const refusal = await kind.refusal?.()
    if (refusal) return void toast(refusal, MESSAGE)
    if (kind.useIntegral) await pointsAnswer
    // The address may have changed meanwhile, and the price with it.
    if (!(await entry.isReady())) return
    if (!price || shown.value !== seen) return void toast('订单信息有变化，请确认后再提交', MESSAGE)
    const isShort = kind.useIntegral && Number(store.userInfo.integral ?? 0) < Number(price.payIntegral)
    if (isShort) return void toast('积分不足', MESSAGE)
    await create()
  })

  if (!page.query.id) {
    void toast('参数有误', MESSAGE)
    void goBack()
  }
  onPageShow(() => {
    if (!page.query.id || busy.value) return
    if (store.isLogin) pointsAnswer = store.getUser().catch(() => {})
    if (orderId.value) void payment.checkInFront()
    else void entry.renew(kind.confirmsAtShow || !orderGroupInfo.value ? 'entry' : 'price')
  })
  useAutoReload(() => hasFailed.value && !busy.value, load)

  return reactive({
    orderGroupInfo,
    orderPrice,
    addressInfo,
    chosenAddress,
    payType,
    shown,
    /** True from the tap until the payment has been handled. */
    busy,
    submit,
    load,
    /** Why the entry or its price did not load. */
    failure,
    takeAddress,
    /** False while the page has nothing to show to whoever is logged in, or while nobody is. */
    isOpen: computed(() => isOwnerHere.value && (Boolean(orderGroupInfo.value) || !hasFailed.value)),
    /** True once the shop may have the order. The user can then only choose how to pay. */
    isOrdered: computed(() => order.value.state !== 'none'),
    /** True once the order is paid. The button then only opens it. */
    isPaid,
  })
}

export type Checkout = ReturnType<typeof useCheckout>
