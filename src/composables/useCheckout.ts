import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { createOrder, orderDetail, postOrderComputed, postOrderConfirm } from '@/api/orderApi'
import type { ShippingAddress } from '@/api/records/account'
import type { Id } from '@/api/records/common'
import type { OrderGroupInfo, OrderPrice, OrderType, PayType } from '@/api/records/orders'
import { showLoading, toast } from '@/platform/feedback'
import { onPageShow } from '@/platform/lifecycle'
import { goBack, openPage, replacePage } from '@/platform/navigation'
import { handleOrderPayResults, payOrderHandle, tellOrdersChanged } from '@/services/order'
import { useAppStore } from '@/store'
import { handleErrorMessage } from '@/utils/errors'
import { PAYMENT_CHECKS, statusOf } from '@/utils/orderState'
import { useAutoReload } from './useAutoReload'
import type { Page } from './usePage'
import { useSubmit } from './useSubmit'

const ORDER = '/pages/order/OrderDetails/index'
const MESSAGE = { ms: 2000 }
/** While there is no price at all the page says that it is being computed: it is asked for again after so long. */
const NEXT_PRICE = 5000

/** What sets one checkout apart from the others. */
export interface CheckoutKind {
  type: OrderType
  payType: PayType
  /** Points are taken, as far as they go. */
  useIntegral: boolean
  /** Each show asks for the cart entry again; else only the first. */
  confirmsAtShow: boolean
  /** What the price is asked for with, beside address and coupon. */
  priceFields: object
  /** What the order is made with, beside what all orders are. */
  orderFields: () => object
  /** Why nothing can be ordered yet. */
  refusal?: () => string
  /** Notes a tap on the button. */
  log?: () => void
}

/** What a price was asked for with. The order goes out with the same. */
interface Priced {
  orderKey: string
  addressId?: Id
  couponId: Id
}

/**
 * From a cart entry to its order: confirmed, priced, created and paid. The price shown is the price paid, and one entry
 * becomes one order: once that is there, the button pays it or opens it.
 */
export function useCheckout(page: Page, kind: CheckoutKind) {
  const store = useAppStore()
  const cartId = page.query.id

  const orderGroupInfo = shallowRef<OrderGroupInfo | null>(null)
  const orderPrice = shallowRef<OrderPrice | null>(null)
  /** The user's own choice, before what the backend proposes. */
  const chosenAddress = shallowRef<ShippingAddress | null>(null)
  const addressInfo = computed(() => chosenAddress.value ?? orderGroupInfo.value?.addressInfo ?? null)
  const payType = ref(kind.payType)
  /** What did not come. */
  const missing = ref<'entry' | 'price' | ''>('')

  const orderId = ref('')
  const isPaid = ref(false)

  let confirmTurn = 0
  let priceTurn = 0
  let isConfirming = false
  let priced: Priced | null = null
  /** Creating the order failed, or so it seemed: it may be there all the same. */
  let isInDoubt = false

  /** What is still on its way must not change what is ordered. */
  function dropAnswers(): void {
    confirmTurn += 1
    priceTurn += 1
    isConfirming = false
  }

  const wanted = (): Priced => ({
    orderKey: orderGroupInfo.value!.orderKey,
    addressId: addressInfo.value?.id,
    couponId: orderGroupInfo.value!.usableCoupon?.id ?? 0,
  })
  const isPriced = () => JSON.stringify(priced) === JSON.stringify(wanted())

  /** Another entry's order can't follow one that may be there: that is found out first. */
  async function confirm(): Promise<void> {
    if (isInDoubt) await price().catch(() => {})
    if (isInDoubt || orderId.value) return
    const turn = ++confirmTurn
    isConfirming = true
    missing.value = ''
    try {
      const { data } = await page.forView(postOrderConfirm(cartId!))
      if (turn !== confirmTurn) return
      if (!data?.orderKey) throw new Error('The cart entry has no order key')
      orderGroupInfo.value = data
    } catch {
      if (turn !== confirmTurn) return
      missing.value = 'entry'
      return void toast('加载订单数据失败', MESSAGE)
    } finally {
      if (turn === confirmTurn) isConfirming = false
    }
    await price().catch(() => {})
  }

  /** Rejects when it did not come. One that another overtook changes nothing. */
  async function price(): Promise<void> {
    const turn = ++priceTurn
    const { orderKey, ...asked } = wanted()
    try {
      const { data } = await page.forView(postOrderComputed(orderKey, { ...asked, ...kind.priceFields }))
      if (turn !== priceTurn) return
      if (!data?.result) throw new Error('There is no price')
      isInDoubt = false
      missing.value = ''
      if (data.status === 'EXTEND_ORDER') return leadToOrder(data.result.orderId)
      orderPrice.value = data.result
      priced = { orderKey, ...asked }
    } catch (failure) {
      if (turn === priceTurn) {
        missing.value = 'price'
        if (!orderPrice.value) page.later(NEXT_PRICE, priceAgain)
      }
      throw failure
    }
  }

  function priceAgain(): void {
    if (missing.value === 'price' && !busy.value && page.isInFront()) price().catch(() => {})
  }

  /** The entry was ordered before. */
  function leadToOrder(id: string): void {
    orderId.value = id
    if (page.isInFront()) void replacePage(ORDER, { id })
  }

  /** What is now chosen has no price yet: it is shown before anything is ordered. */
  async function showPrice(): Promise<void> {
    try {
      await price()
    } catch (failure) {
      handleErrorMessage(failure, '价格计算失败，请重试')
    }
  }

  async function create(): Promise<void> {
    const { orderKey, ...fields } = priced!
    const { seckill_id, combination_id, bargain_id, systemStore } = orderGroupInfo.value!
    const order = {
      ...fields,
      useIntegral: kind.useIntegral ? 1 : 0,
      payType: payType.value,
      pinkId: 0,
      ...{ seckillId: seckill_id, combinationId: combination_id, bargainId: bargain_id },
      mark: '',
      storeId: store.storeItems?.id ?? systemStore?.id,
      type: kind.type,
      ...kind.orderFields(),
    }
    const { loginCount } = store
    try {
      const { data } = await showLoading(createOrder(orderKey, order), '生成订单中')
      // The order waits for its user among the others.
      if (loginCount !== store.loginCount) return
      orderId.value = data?.result?.orderId ?? ''
      if (!data?.status) throw data
      // A payment that failed has been told.
      await handleOrderPayResults(data, 'create').catch(() => {})
    } catch (failure) {
      handleErrorMessage(failure, '创建订单失败')
    }
    if (loginCount !== store.loginCount) return
    if (orderId.value) return followPayment()
    isInDoubt = true
    priced = null
    await price().catch(() => {})
  }

  async function checkOrder(): Promise<void> {
    const { data } = await page.forView(orderDetail(orderId.value))
    isPaid.value = statusOf(data) !== 0
  }

  async function followPayment(): Promise<void> {
    for (const ms of PAYMENT_CHECKS) page.later(ms, checkAgain)
    await checkOrder().catch(() => {})
  }

  async function checkAgain(): Promise<void> {
    if (isPaid.value || busy.value || !page.isInFront()) return
    await checkOrder().catch(() => {})
    if (isPaid.value) tellOrdersChanged()
  }

  async function payOrOpen(): Promise<void> {
    try {
      await checkOrder()
    } catch (failure) {
      return handleErrorMessage(failure)
    }
    if (isPaid.value) return void openPage(ORDER, { id: orderId.value })
    await payOrderHandle(orderId.value, payType.value, 'app').catch(() => {})
    await followPayment()
  }

  const { busy, submit } = useSubmit(async (): Promise<void> => {
    if (!isPaid.value) kind.log?.()
    if (orderId.value) return payOrOpen()
    if (!orderGroupInfo.value) return confirm()
    const refusal = kind.refusal?.()
    if (refusal) return void toast(refusal, MESSAGE)
    if (!isPriced()) return showPrice()
    const isShort = kind.useIntegral && Number(store.userInfo.integral) < Number(orderPrice.value!.payIntegral)
    if (isShort) return void toast('积分不足', MESSAGE)
    dropAnswers()
    await create()
  })

  /** The address that the user has chosen, as it is now; null when it is gone. */
  function takeAddress(address: ShippingAddress | null): void {
    const entry = orderGroupInfo.value
    if (!entry || busy.value || orderId.value) return
    if (!address && entry.addressInfo?.id === addressInfo.value?.id) {
      orderGroupInfo.value = { ...entry, addressInfo: null }
    }
    chosenAddress.value = address
    // A confirmation that is under way is followed by the price.
    if (!isConfirming) price().catch(() => {})
  }

  /** Entry, address and order are one user's own. Whoever is logged in next begins anew. */
  watch(
    () => store.loginCount,
    () => {
      dropAnswers()
      orderGroupInfo.value = orderPrice.value = chosenAddress.value = priced = null
      orderId.value = ''
      isPaid.value = isInDoubt = false
      missing.value = 'entry'
    },
  )

  if (!cartId) {
    void toast('参数有误', MESSAGE)
    void goBack()
  }
  onPageShow(() => {
    if (!cartId || busy.value) return
    if (store.isLogin) store.getUser().catch(() => {})
    if (orderId.value) checkOrder().catch(() => {})
    else if (!orderGroupInfo.value || kind.confirmsAtShow) void confirm()
  })
  useAutoReload(
    () => Boolean(missing.value) && !busy.value,
    () => (missing.value === 'entry' ? confirm() : price().catch(() => {})),
  )

  return reactive({
    orderGroupInfo,
    orderPrice,
    addressInfo,
    chosenAddress,
    payType,
    /** From the tap until the payment has been handled. */
    busy,
    submit,
    confirm,
    takeAddress,
    hasFailed: computed(() => missing.value === 'entry' && !orderGroupInfo.value),
    /** The order is there: of all choices only how it is paid is left. */
    isOrdered: computed(() => Boolean(orderId.value)),
    /** And paid: the button only opens it. */
    isPaid,
  })
}

export type Checkout = ReturnType<typeof useCheckout>
