import { computed, reactive, ref, shallowRef } from 'vue'
import type { Envelope } from '@/api/apiClient'
import { createOrder, postOrderComputed, postOrderConfirm } from '@/api/orderApi'
import type { ShippingAddress } from '@/api/records/account'
import type { OrderGroupInfo, OrderPrice, OrderType, PayType } from '@/api/records/orders'
import { showLoading, toast } from '@/platform/feedback'
import { onPageShow } from '@/platform/lifecycle'
import { goBack, replacePage } from '@/platform/navigation'
import { handleOrderPayResults } from '@/services/order'
import { tellRefusal } from '@/services/preLogin'
import { useAppStore } from '@/store'
import { OVER } from '@/utils/errors'
import { useAccountOwner } from './useAccountOwner'
import { useAutoReload } from './useAutoReload'
import { useOrderPayment } from './useOrderPayment'
import type { Page } from './usePage'
import { useSubmit } from './useSubmit'

const MESSAGE = { ms: 2000 }
/** In ms. While there is no price at all, the page asks for it again after this time. */
const NEXT_PRICE = 5000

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
  const cartId = page.query.id

  const orderGroupInfo = shallowRef<OrderGroupInfo | null>(null)
  const orderPrice = shallowRef<OrderPrice | null>(null)
  /** The address that the user has chosen. It replaces the one that the backend proposes. */
  const chosenAddress = shallowRef<ShippingAddress | null>(null)
  const addressInfo = computed(() => chosenAddress.value ?? orderGroupInfo.value?.addressInfo ?? null)
  const payType = ref(kind.payType)
  const payment = useOrderPayment(page, payType, orderPrice)
  const { order, orderId, isPaid } = payment

  /** What has to load before the entry can be ordered. The price follows the entry. */
  const due = ref<'entry' | 'price' | ''>('entry')
  const hasFailed = ref(false)
  let turn = 0
  let loading = Promise.resolve()
  /** The request for the user's record, which holds the points. */
  let pointsAnswer = Promise.resolve()

  type Latest = <T>(answer: Promise<Envelope<T>>) => Promise<T>

  /** Loads what is due. Only the latest call changes the page, and the earlier ones end with it. */
  const load = (tell?: (failure: unknown) => void): Promise<void> => (loading = loadDue(++turn, tell))

  async function loadDue(current: number, tell?: (failure: unknown) => void): Promise<void> {
    const latest: Latest = async (answer) => {
      const { data } = await page.forView(answer)
      if (current !== turn) throw new Error('A later call has taken over')
      return data
    }
    hasFailed.value = false
    // An entry that may have been ordered is not confirmed again before its price tells that it was not.
    const isEntryNext = () => due.value === 'entry' && order.value.state === 'none'
    try {
      while (due.value) await (isEntryNext() ? confirmEntry(latest) : computePrice(latest))
    } catch (failure) {
      if (current !== turn) return loading
      hasFailed.value = true
      // Whoever is logged out sees the way to the login instead.
      if (isEntryNext()) return void (store.isLogin && toast('加载订单数据失败', MESSAGE))
      tell?.(failure)
      if (!orderPrice.value) page.later(NEXT_PRICE, () => canLoadAgain() && page.isInFront() && load())
    }
  }
  const canLoadAgain = () => hasFailed.value && !busy.value

  async function confirmEntry(latest: Latest): Promise<void> {
    const entry = await latest(postOrderConfirm(cartId!))
    if (!entry?.orderKey) throw new Error('The cart entry has no order key')
    orderGroupInfo.value = entry
    due.value = 'price'
  }

  async function computePrice(latest: Latest): Promise<void> {
    const { orderKey } = orderGroupInfo.value!
    const price = await latest(postOrderComputed(orderKey, { ...valuesOfPrice(), ...kind.priceFields }))
    if (!price?.result) throw new Error('There is no price')
    if (price.status === 'EXTEND_ORDER') return takeOrder(price.result.orderId)
    order.value = { state: 'none' }
    orderPrice.value = price.result
    if (due.value === 'price') due.value = ''
  }

  /** The price depends on these. The order is created with the same ones. */
  const valuesOfPrice = () => ({
    addressId: addressInfo.value?.id,
    couponId: orderGroupInfo.value!.usableCoupon?.id ?? 0,
  })

  /** An order that this checkout has asked for is paid here. One that was there before has a page of its own. */
  async function takeOrder(id: string): Promise<void> {
    const isOwn = order.value.state === 'asked'
    due.value = ''
    payment.find(id)
    if (isOwn) await payment.checkInFront()
    else if (page.isInFront()) await replacePage('/pages/order/OrderDetails/index', { id })
  }

  async function create(): Promise<void> {
    const { orderKey, seckill_id, combination_id, bargain_id, systemStore } = orderGroupInfo.value!
    const fields = {
      ...valuesOfPrice(),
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
    due.value = 'price'
    try {
      const { data } = await showLoading(createOrder(orderKey, fields), '生成订单中')
      if (!data?.status) throw data
      if (data.result) order.value = { state: 'unpaid', id: data.result.orderId }
      await handleOrderPayResults(data, 'create', page.isInFront)
    } catch (failure) {
      if (failure === OVER) return
      // The user has been told of a failed payment already.
      if (!orderId.value) tellRefusal(failure, '创建订单失败')
    }
    await (orderId.value ? payment.follow() : load())
  }

  /** Answers whether the entry can be ordered now. The user has been told if something did not come. */
  async function allCame(): Promise<boolean> {
    await loading
    if (due.value) await load((failure) => tellRefusal(failure, '价格计算失败，请重试'))
    return !due.value && order.value.state === 'none'
  }

  /** The values that the user agrees to with a tap on the button. */
  const shown = computed(() => JSON.stringify([orderPrice.value, addressInfo.value?.id]))

  const { busy, submit } = useSubmit(async (): Promise<void> => {
    if (!isPaid.value) kind.log?.()
    const price = orderPrice.value
    if (orderId.value) return payment.payOrOpen(price)
    const seen = shown.value
    const isRetry = order.value.state === 'asked'
    const isReady = await allCame()
    if (isRetry && orderId.value) return payment.payOrOpen(price)
    if (!isReady) return
    const refusal = await kind.refusal?.()
    if (refusal) return void toast(refusal, MESSAGE)
    if (kind.useIntegral) await pointsAnswer
    // The address may have turned out to be deleted.
    if (!(await allCame()) || !price) return
    if (shown.value !== seen) return void toast('订单信息有变化，请确认后再提交', MESSAGE)
    const isShort = kind.useIntegral && Number(store.userInfo.integral) < Number(orderPrice.value!.payIntegral)
    if (isShort) return void toast('积分不足', MESSAGE)
    await create()
  })

  /** Takes the address that the user has chosen or changed. It is null when the address was deleted. */
  function takeAddress(address: ShippingAddress | null): void {
    const entry = orderGroupInfo.value
    if (!entry || order.value.state !== 'none') return
    if (!address && entry.addressInfo?.id === addressInfo.value?.id) {
      orderGroupInfo.value = { ...entry, addressInfo: null }
    }
    chosenAddress.value = address
    if (due.value === 'entry') return
    due.value = 'price'
    void load()
  }

  const { isOwnerHere } = useAccountOwner(page)

  if (!cartId) {
    void toast('参数有误', MESSAGE)
    void goBack()
  }
  onPageShow(() => {
    if (!cartId || busy.value) return
    if (store.isLogin) pointsAnswer = store.getUser().catch(() => {})
    if (orderId.value) return void payment.checkInFront()
    due.value = kind.confirmsAtShow || !orderGroupInfo.value ? 'entry' : 'price'
    void load()
  })
  useAutoReload(canLoadAgain, load)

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
