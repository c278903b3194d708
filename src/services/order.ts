import { reactive } from 'vue'
import { payOrder, takeOrder } from '@/api/orderApi'
import type { Order, OrderPayResult, PayType } from '@/api/records/orders'
import { askUser, showLoading, toast } from '@/platform/feedback'
import { openPage } from '@/platform/navigation'
import { PAYMENT_CANCELLED } from '@/platform/payment'
import { useAppStore } from '@/store'
import { handleErrorMessage, mayHaveWorked } from '@/utils/errors'
import { statusOf } from '@/utils/orderState'
import { forUser } from './forUser'
import { isPaidHere, notePaid, notePaymentBegun, payTypeInDoubt } from './paidOrders'
import { tellRefusal } from './preLogin'
import { weappPay } from './wechatPay'

/** "create": a checkout has just made the order. "app": it was there before. */
export type PayOrigin = 'create' | 'app'

const MESSAGE = { ms: 2000 }

/** Makes the lists of orders load again, and the user's balance and points too. */
export function tellOrdersChanged(): void {
  const store = useAppStore()
  store.setIsRefreshOrder(true)
  if (store.isLogin) store.getUser().catch(console.warn)
}

const PAY_AGAIN = {
  title: '提示',
  content: '还没有收到上一次的支付结果，换一种方式支付可能会重复付款。仍要支付吗？',
}

/** Neither WeChat nor the shop takes the money for one order twice, but each of them may take it once. */
async function mayPay(orderId: string, payType: PayType): Promise<boolean> {
  if (isPaidHere(orderId)) return false
  const former = payTypeInDoubt(orderId)
  if (!former || former === payType) return true
  // WeChat may report the payment while the question is open.
  return (await forUser(askUser(PAY_AGAIN))) && !isPaidHere(orderId)
}

/**
 * Call it when no answer has come to a request that pays. WeChat only opens after the answer, but the shop may have taken
 * the balance or the points.
 */
export function noteLostAnswer(orderId: string, payType: PayType): void {
  if (payType !== 'weixin') notePaymentBegun(orderId, payType)
}

/**
 * Tells why an order was not made or paid. Without an answer, the shop may have the order and the money all the same.
 * Users who no longer wait in the checkout see that only in the list of their orders.
 */
export function tellOrderFailure(failure: unknown, fallback: string, isWaiting = () => true): void {
  if (isWaiting() || !mayHaveWorked(failure)) return tellRefusal(failure, fallback)
  void toast('没有收到订单结果，请在我的订单中查看', { ms: 5000 })
  tellOrdersChanged()
}

/**
 * Pays an order that is there, once. What went wrong has been told when it rejects. `isWaiting` as for
 * `handleOrderPayResults`.
 */
export async function payOrderHandle(
  orderId: string,
  payType: PayType,
  from: PayOrigin,
  isWaiting?: () => boolean,
): Promise<void> {
  if (!(await mayPay(orderId, payType))) return
  const forget = notePaymentBegun(orderId, payType)
  const paying = showLoading(payOrder(orderId, payType, from), '支付中', true).finally(forget)
  const { data } = await paying.catch((failure) => {
    if (mayHaveWorked(failure)) noteLostAnswer(orderId, payType)
    tellOrderFailure(failure, '订单支付失败', isWaiting)
    throw failure
  })
  await handleOrderPayResults(data, from, isWaiting)
}

export const openOrder = (id: string): Promise<boolean> => openPage('/pages/order/OrderDetails/index', { id })

export function goOrderDetails(orderId: string, from: PayOrigin, orderType: string): void {
  if (from === 'create' && orderType === 'product') void openOrder(orderId)
}

/**
 * Acts on what creating or paying an order has answered, until the payment is through. Only "PAY_ERROR" rejects: an
 * order whose WeChat payment was left is there all the same. While the user is not `isWaiting` for it, neither WeChat
 * nor the order opens.
 */
export async function handleOrderPayResults(
  payResult: OrderPayResult | null,
  from: PayOrigin,
  isWaiting = () => true,
): Promise<void> {
  const { status, msg = '', payMsg = '', result } = payResult ?? {}
  const say = (text: string) => void (text && toast(text, MESSAGE))
  const open = () => {
    if (result && isWaiting()) goOrderDetails(result.orderId, from, result.orderType)
  }
  tellOrdersChanged()
  switch (status) {
    case 'EXTEND_ORDER':
      say(msg)
      open()
      break
    case 'SUCCESS':
      if (result) notePaid(result.orderId)
      say(msg || payMsg)
      open()
      break
    case 'PAY_DEFICIENCY':
      say(msg || '余额不足')
      break
    case 'PAY_ERROR':
      say(msg)
      open()
      throw payResult
    case 'WECHAT_H5_PAY':
      open()
      await new Promise((resolve) => setTimeout(resolve, 100))
      break
    case 'WECHAT_PAY':
    case 'WECHAT_APP_PAY':
      if (!isWaiting()) return say('订单还未支付')
      await forUser(payByWechat(result))
      tellOrdersChanged()
      open()
  }
}

async function payByWechat(result: OrderPayResult['result']): Promise<void> {
  if (!result?.jsConfig) return void toast('支付失败', MESSAGE)
  const { orderId, jsConfig } = result
  // WeChat may have reported an earlier payment late.
  if (isPaidHere(orderId)) return
  // Paid or not, the order's page shows it. Only the user's own cancel tells that WeChat has not taken the money.
  const forget = notePaymentBegun(orderId, 'weixin')
  await weappPay(jsConfig, () => notePaid(orderId)).catch(({ message }: Error) => {
    if (message === PAYMENT_CANCELLED) forget()
  })
}

const receipts = new Map<string, Promise<void>>()
const received = reactive(new Set<string>())

/** Shows an order as completed once its receipt was confirmed here, also in lists that were loaded before. */
export function asReceivedHere<T extends Order>(order: T): T {
  const isLate = statusOf(order) === 2 && received.has(order.orderId)
  return isLate ? { ...order, _status: { _type: '4', _title: '交易完成' } } : order
}

/** Confirms that an order has arrived, once the user has said so. Rejects when it was not confirmed. */
export function takeOrderHandle(orderId: string): Promise<void> {
  const receipt = receipts.get(orderId) ?? confirmReceipt(orderId).finally(() => receipts.delete(orderId))
  receipts.set(orderId, receipt)
  return receipt
}

async function confirmReceipt(orderId: string): Promise<void> {
  if (!(await askUser({ title: '提示', content: '确认已经收到商品吗？' })))
    throw new Error('The receipt was not confirmed')
  await showLoading(takeOrder(orderId), '确认中').catch((failure) => {
    handleErrorMessage(failure, '确认收货失败')
    // An order that the shop refuses to confirm has changed meanwhile.
    if (!mayHaveWorked(failure)) tellOrdersChanged()
    throw failure
  })
  received.add(orderId)
}
