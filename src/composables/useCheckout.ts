import { computed, reactive, ref, shallowRef, watch } from 'vue'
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
import { useAccountOwner } from './useAccountOwner'
import { useAutoReload } from './useAutoReload'
import { useOrderPayment } from './useOrderPayment'
import type { Page } from './usePage'
import { useSubmit } from './useSubmit'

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
  /** Why nothing can be ordered yet, once all that it depends on has come. */
  refusal?: () => Promise<string>
  /** Notes a tap on the button. */
  log?: () => void
}

/** What a price was asked for with. The order goes out with the same. */
interface Priced {
  orderKey: string
  /** Another place may have another postage. */
  address: ShippingAddress | null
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

  const payment = useOrderPayment(page, payType, orderPrice, () => busy.value)
  const { orderId, isPaid } = payment

  let confirmTurn = 0
  let priceTurn = 0
  let isConfirming = false
  let confirmation = Promise.resolve()
  /** The renewal of the user's record, which has the points. */
  let pointsAnswer = Promise.resolve()
  /** Null when what it depends on may have changed since. */
  let priced: Priced | null = null
  let isCreating = false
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
    address: addressInfo.value,
    couponId: orderGroupInfo.value!.usableCoupon?.id ?? 0,
  })
  const isPriced = () => JSON.stringify(priced) === JSON.stringify(wanted())
  const fieldsOf = ({ address, couponId }: Priced) => ({ addressId: address?.id, couponId })

  const confirm = (): Promise<void> => (confirmation = confirmEntry())

  /** Another entry's order can't follow one that may be there: that is found out first. */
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

  /** Rejects when it did not come. One that another overtook changes nothing. */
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

  /** The entry was ordered before. */
  function leadToOrder(id: string): void {
    orderId.value = id
    tellOrdersChanged()
    if (page.isInFront()) void replacePage('/pages/order/OrderDetails/index', { id })
  }

  /** What a tap agrees to. */
  const shown = () => JSON.stringify([orderPrice.value, addressInfo.value?.id])

  /** Asks for the price anew where it may have changed. False: the user has not seen what would be ordered now. */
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
      ...{ seckillId: seckill_id, combinationId: combination_id, bargainId: bargain_id },
      mark: '',
      storeId: store.storeItems?.id ?? systemStore?.id,
      type: kind.type,
      ...kind.orderFields(),
    }
    const { loginCount } = store
    try {
      const { data } = await showLoading(createOrder(priced!.orderKey, order), '生成订单中')
      // The order waits for its user among the others.
      if (loginCount !== store.loginCount) return
      orderId.value = data?.result?.orderId ?? ''
      if (!data?.status) throw data
      // A payment that failed has been told.
      await handleOrderPayResults(data, 'create', page.isInFront).catch(() => {})
    } catch (failure) {
      tellRefusal(failure, '创建订单失败')
    }
    if (loginCount !== store.loginCount) return
    if (orderId.value) return payment.follow()
    isInDoubt = true
    priced = null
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

  /** The address that the user has chosen, as it is now; null when it is gone. */
  function takeAddress(address: ShippingAddress | null): void {
    const entry = orderGroupInfo.value
    if (!entry || isCreating || orderId.value) return
    if (!address && entry.addressInfo?.id === addressInfo.value?.id) {
      orderGroupInfo.value = { ...entry, addressInfo: null }
    }
    chosenAddress.value = address
    // A confirmation that is under way is followed by the price.
    if (!isConfirming) price().catch(() => {})
  }

  useAccountOwner(page)
  /** Nothing of it shows while its user is logged out. */
  watch(
    () => store.loginCount,
    () => {
      dropAnswers()
      orderGroupInfo.value = orderPrice.value = chosenAddress.value = priced = null
      payment.forget()
      isInDoubt = false
      missing.value = 'entry'
    },
  )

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
