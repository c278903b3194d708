import { keepShown, onReturn } from './lifecycle'
import type { WechatOrder } from './phoneShell'
import { definePort, PlatformError } from './port'

/** The message of the rejection when the user has cancelled a payment. */
export const PAYMENT_CANCELLED = 'requestPayment:fail [payment微信:-2]User canceled'

/** The message of the rejection when WeChat has not told how a payment ended. */
export const PAYMENT_UNTOLD = '还没有收到支付结果，请以订单状态为准'

const payment = definePort('payment')

/** In ms. An answer may take this long once the user is back. */
const PATIENCE = 5000

/**
 * A user who leaves WeChat by the phone's own buttons may never bring an answer, whether WeChat took the money or not.
 * The payment then rejects, but a late answer still calls `taken`.
 */
function answered(paying: Promise<void>, taken: () => void): Promise<void> {
  let stopListening = () => {}
  const silent = new Promise<never>((_, reject) => {
    const giveUp = () => reject(new PlatformError(PAYMENT_UNTOLD))
    stopListening = onReturn(() => setTimeout(giveUp, PATIENCE))
  })
  return keepShown(Promise.race([paying.then(taken), silent])).finally(stopListening)
}

/** Resolves once WeChat has taken the money. */
export const payWithWechat = (order: WechatOrder, taken: () => void): Promise<void> =>
  answered(payment.call.payWithWechat(order), taken)
export const payInWechatBrowser = (config: object, taken: () => void): Promise<void> =>
  answered(payment.call.payInWechatBrowser(config), taken)
/** Opens WeChat's payment page in place of the app, as mobile browsers need it. */
export const openPayPage = (url: string): void => void payment.call.openPayPage(url).catch(console.warn)
export const askSubscription = (templateIds: string[]): Promise<Record<string, string>> =>
  keepShown(payment.call.askSubscription(templateIds))
