import { computed, ref, shallowRef, type Ref } from 'vue'
import type { Envelope } from '@/api/apiClient'
import { postOrderComputed, postOrderConfirm } from '@/api/orderApi'
import type { ShippingAddress } from '@/api/records/account'
import type { OrderGroupInfo, OrderPrice } from '@/api/records/orders'
import { toast } from '@/platform/feedback'
import { replacePage } from '@/platform/navigation'
import { tellRefusal } from '@/services/preLogin'
import { useAppStore } from '@/store'
import { sameId } from '@/utils/sameId'
import type { OrderPayment } from './useOrderPayment'
import type { Page } from './usePage'

/** In ms. While there is no price at all, the page asks for it again after this time. */
const NEXT_PRICE = 5000

/** The cart entry of a checkout with its address and its price, until it is ordered. */
export function useCartEntry(
  page: Page,
  { order, adopt, checkInFront }: OrderPayment,
  orderPrice: Ref<OrderPrice | null>,
  priceFields: object,
) {
  const store = useAppStore()
  const orderGroupInfo = shallowRef<OrderGroupInfo | null>(null)
  /** The address that the user has chosen. It replaces the one that the backend proposes. */
  const chosenAddress = shallowRef<ShippingAddress | null>(null)
  const addressInfo = computed(() => chosenAddress.value ?? orderGroupInfo.value?.addressInfo ?? null)

  /** What has to load before the entry can be ordered. The price follows the entry. */
  let due: 'entry' | 'price' | '' = 'entry'
  /** Once the order was asked for, the price tells whether the shop has it. */
  const isDue = () => due !== '' || order.value.state === 'asked'
  const hasFailed = ref(false)
  const failure = shallowRef<unknown>()
  let turn = 0
  let loading = Promise.resolve()

  type Latest = <T>(answer: Promise<Envelope<T>>) => Promise<T>
  type Tell = (failure: unknown) => void

  /** Loads what is due. Only the latest call changes the page, and the earlier ones end with it. */
  const load = (tell?: Tell): Promise<void> => (loading = loadDue(++turn, tell))
  const renew = (part: 'entry' | 'price'): Promise<void> => {
    due = part
    return load()
  }

  async function loadDue(current: number, tell?: Tell): Promise<void> {
    const latest: Latest = async (answer) => {
      const { data } = await page.forView(answer)
      if (current !== turn) throw new Error('A later call has taken over')
      return data
    }
    hasFailed.value = false
    // An entry that may have been ordered is not confirmed again before its price tells that it was not.
    const isEntryNext = () => due === 'entry' && order.value.state === 'none'
    try {
      while (isDue()) await (isEntryNext() ? confirm(latest) : computePrice(latest))
    } catch (caught) {
      if (current !== turn) return loading
      hasFailed.value = true
      failure.value = caught
      // Whoever is logged out sees the way to the login instead.
      if (isEntryNext()) return void (store.isLogin && toast('加载订单数据失败', { ms: 2000 }))
      tell?.(caught)
      if (!orderPrice.value) page.later(NEXT_PRICE, () => hasFailed.value && page.isInFront() && load())
    }
  }

  async function confirm(latest: Latest): Promise<void> {
    const entry = await latest(postOrderConfirm(page.query.id!))
    if (!entry?.orderKey) throw new Error('The cart entry has no order key')
    orderGroupInfo.value = entry
    due = 'price'
  }

  async function computePrice(latest: Latest): Promise<void> {
    const { orderKey } = orderGroupInfo.value!
    const price = await latest(postOrderComputed(orderKey, { ...pricedFields(), ...priceFields }))
    if (!price?.result) throw new Error('There is no price')
    if (price.status === 'EXTEND_ORDER') return leadToOrder(price.result.orderId)
    order.value = { state: 'none' }
    orderPrice.value = price.result
    if (due === 'price') due = ''
  }

  /** An order that this checkout has asked for is paid here. One that was there before has a page of its own. */
  async function leadToOrder(id: string): Promise<void> {
    const isOwn = order.value.state === 'asked'
    due = ''
    adopt(id)
    if (isOwn) await checkInFront()
    else if (page.isInFront()) await replacePage('/pages/order/OrderDetails/index', { id })
  }

  /** The price depends on these fields. The order is created with the same ones. */
  const pricedFields = () => ({
    addressId: addressInfo.value?.id,
    couponId: orderGroupInfo.value!.usableCoupon?.id ?? 0,
  })

  /** Answers whether the entry can be ordered now. The user has been told if something did not come. */
  async function isReady(): Promise<boolean> {
    await loading
    if (isDue()) await load((failure) => tellRefusal(failure, '价格计算失败，请重试'))
    return !due && order.value.state === 'none'
  }

  /** Takes the address that the user has chosen or changed. It is null when the address was deleted. */
  function takeAddress(address: ShippingAddress | null): void {
    const entry = orderGroupInfo.value
    if (!entry || order.value.state !== 'none') return
    if (!address && sameId(entry.addressInfo?.id, addressInfo.value?.id)) {
      orderGroupInfo.value = { ...entry, addressInfo: null }
    }
    chosenAddress.value = address
    if (due !== 'entry') void renew('price')
  }

  return {
    orderGroupInfo,
    chosenAddress,
    addressInfo,
    hasFailed,
    failure,
    load,
    renew,
    isReady,
    pricedFields,
    takeAddress,
  }
}
