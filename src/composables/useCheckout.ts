import { computed, reactive, ref, shallowRef } from 'vue'
import { createOrder, postOrderComputed, postOrderConfirm } from '@/api/orderApi'
import type { ShippingAddress } from '@/api/records/account'
import type { Id } from '@/api/records/common'
import type { OrderGroupInfo, OrderPrice, OrderType, PayType } from '@/api/records/orders'
import { showLoading, toast } from '@/platform/feedback'
import { onPageShow } from '@/platform/lifecycle'
import { goBack, replacePage } from '@/platform/navigation'
import { handleOrderPayResults, tellOrdersChanged } from '@/services/order'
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

/** The values for which the price was computed. The order is created with the same ones. */
interface Priced {
  orderKey: string
  /** The postage depends on the address. */
  address: ShippingAddress | null
  couponId: Id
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
  /** The part that did not come and is to be loaded again. */
  const missing = ref<'entry' | 'price' | ''>('')

  const payment = useOrderPayment(page, payType, orderPrice, () => busy.value)
  const { orderId, isPaid } = payment

  let confirmTurn = 0
  let priceTurn = 0
  let isConfirming = false
  let confirmation = Promise.resolve()
  /** The request for the user's record, which holds the points. */
  let pointsAnswer = Promise.resolve()
  /** Null when the price has to be asked for again, since it may have changed. */
  let priced: Priced | null = null
  let isCreating = false
  /** True after creating the order has failed. The order may exist all the same. */
  let isInDoubt = false

  /** Drops the answers that are still to come, so that they can't change what is being ordered. */
  function dropAnswers(): void {
    confirmTurn += 1
    priceTurn += 1
    isConfirming = false
  }

  const wanted = (): Priced => ({
    orderKey: orderGroupInfo.value!.orderKey,
    address: addressInfo.value,
    couponId: orderGroupInfo.value!.usableCoupon?.id ?? 0,
  })
  const isPriced = () => JSON.stringify(priced) === JSON.stringify(wanted())
  const fieldsOf = ({ address, couponId }: Priced) => ({ addressId: address?.id, couponId })

  const confirm = (): Promise<void> => (confirmation = confirmEntry())

  /** While an order of the entry may exist, no new one can begin. Asking for the price tells whether it exists. */
  async function confirmEntry(): Promise<void> {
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

  /** Rejects when the price did not come. Only the answer to the latest request changes the page. */
  async function price(): Promise<void> {
    const turn = ++priceTurn
    const asked = wanted()
    try {
      const fields = { ...fieldsOf(asked), ...kind.priceFields }
      const { data } = await page.forView(postOrderComputed(asked.orderKey, fields))
      if (turn !== priceTurn) return
      if (!data?.result) throw new Error('There is no price')
      isInDoubt = false
      missing.value = ''
      if (data.status === 'EXTEND_ORDER') return leadToOrder(data.result.orderId)
      orderPrice.value = data.result
      priced = asked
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

  /** Called when the entry was ordered before. */
  function leadToOrder(id: string): void {
    orderId.value = id
    tellOrdersChanged()
    if (page.isInFront()) void replacePage('/pages/order/OrderDetails/index', { id })
  }

  /** The values that the user agrees to with a tap on the button. */
  const shown = () => JSON.stringify([orderPrice.value, addressInfo.value?.id])

  /** Asks for the price again if it may have changed. Answers false if the user has not seen the present values. */
  async function isAsSeen(seen: string): Promise<boolean> {
    const hadPrice = Boolean(orderPrice.value)
    try {
      while (orderGroupInfo.value && !orderId.value && !isPriced()) await price()
    } catch (failure) {
      tellRefusal(failure, '价格计算失败，请重试')
      return false
    }
    if (!orderGroupInfo.value || orderId.value) return false
    if (shown() === seen) return true
    if (hadPrice) void toast('订单信息有变化，请确认后再提交', MESSAGE)
    return false
  }

  async function create(): Promise<void> {
    const { seckill_id, combination_id, bargain_id, systemStore } = orderGroupInfo.value!
    const order = {
      ...fieldsOf(priced!),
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
    const creating = createOrder(priced!.orderKey, order)
    isInDoubt = true
    priced = null
    try {
      const { data } = await showLoading(creating, '生成订单中')
      orderId.value = data?.result?.orderId ?? ''
      if (!data?.status) throw data
      // The user has been told of a failed payment already.
      await handleOrderPayResults(data, 'create', page.isInFront).catch(() => {})
    } catch (failure) {
      if (failure === OVER) return
      tellRefusal(failure, '创建订单失败')
    }
    if (orderId.value) return payment.follow()
    await price().catch(() => {})
  }

  const { busy, submit } = useSubmit(async (): Promise<void> => {
    if (!isPaid.value) kind.log?.()
    if (orderId.value) return payment.payOrOpen()
    if (!orderGroupInfo.value) return confirm()
    const seen = shown()
    await Promise.all([confirmation, kind.useIntegral && pointsAnswer])
    const refusal = await kind.refusal?.()
    if (refusal) return void toast(refusal, MESSAGE)
    if (!(await isAsSeen(seen))) return
    const isShort = kind.useIntegral && Number(store.userInfo.integral) < Number(orderPrice.value!.payIntegral)
    if (isShort) return void toast('积分不足', MESSAGE)
    dropAnswers()
    isCreating = true
    await create().finally(() => (isCreating = false))
  })

  /** Takes the address that the user has chosen or changed. It is null when the address was deleted. */
  function takeAddress(address: ShippingAddress | null): void {
    const entry = orderGroupInfo.value
    if (!entry || isCreating || orderId.value) return
    if (!address && entry.addressInfo?.id === addressInfo.value?.id) {
      orderGroupInfo.value = { ...entry, addressInfo: null }
    }
    chosenAddress.value = address
    // A confirmation that is under way asks for the price by itself.
    if (!isConfirming) price().catch(() => {})
  }

  useAccountOwner(page)

  if (!cartId) {
    void toast('参数有误', MESSAGE)
    void goBack()
  }
  onPageShow(() => {
    if (!cartId || busy.value) return
    if (store.isLogin) pointsAnswer = store.getUser().catch(() => {})
    priced = null
    if (orderId.value) payment.check().catch(() => {})
    else if (!orderGroupInfo.value || kind.confirmsAtShow) void confirm()
  })
  useAutoReload(
    () => missing.value === 'entry' || (missing.value === 'price' && !busy.value),
    () => (missing.value === 'entry' ? confirm() : price().catch(() => {})),
  )

  return reactive({
    orderGroupInfo,
    orderPrice,
    addressInfo,
    chosenAddress,
    payType,
    /** True from the tap until the payment has been handled. */
    busy,
    submit,
    confirm,
    takeAddress,
    hasFailed: computed(() => missing.value === 'entry' && !orderGroupInfo.value),
    /** True once the order exists. The user can then only choose how to pay. */
    isOrdered: computed(() => Boolean(orderId.value)),
    /** True once the order is paid. The button then only opens it. */
    isPaid,
  })
}

export type Checkout = ReturnType<typeof useCheckout>
