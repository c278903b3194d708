import { keepShown } from './lifecycle'
import type { WechatOrder } from './phoneShell'
import { definePort, PlatformError } from './port'

/** The message of the rejection when the user has cancelled a payment. */
export const PAYMENT_CANCELLED = 'requestPayment:fail [payment微信:-2]User canceled'

/** The message of the rejection when WeChat has not told how a payment ended. */
export const PAYMENT_UNTOLD = '还没有收到支付结果，请以订单状态为准'

const payment = definePort('payment')

/** Rejects when no answer has come, whether WeChat took the money or not. A late answer still calls `taken`. */
const answered = (paying: Promise<void>, taken: () => void): Promise<void> =>
  new Promise((resolve, reject) => {
    const giveUp = () => reject(new PlatformError(PAYMENT_UNTOLD))
    keepShown(paying.then(taken), giveUp).then(resolve, reject)
  })

/** Resolves once WeChat has taken the money. */
export const payWithWechat = (order: WechatOrder, taken: () => void): Promise<void> =>
  answered(payment.call.payWithWechat(order), taken)
export const payInWechatBrowser = (config: object, taken: () => void): Promise<void> =>
  answered(payment.call.payInWechatBrowser(config), taken)
/** Opens WeChat's payment page in place of the app, as mobile browsers need it. */
export const openPayPage = (url: string): void => void payment.call.openPayPage(url).catch(console.warn)
export const askSubscription = (templateIds: string[]): Promise<Record<string, string>> =>
  keepShown(payment.call.askSubscription(templateIds))
