import { keepShown, onReturn } from './lifecycle'
import { definePort, PlatformError } from './port'

/** The order as the backend has signed it for WeChat Pay. */
export interface WechatOrder {
  appid: string
  noncestr: string
  package: string
  partnerid: string
  prepayid: string
  sign: string
  timestamp: string
}

/** The message of the rejection when the user has cancelled a payment. */
export const PAYMENT_CANCELLED = 'requestPayment:fail [payment微信:-2]User canceled'

/** What one rejects with whose outcome WeChat has not told. */
export const PAYMENT_UNTOLD = '还没有收到支付结果，请以订单状态为准'

const payment = definePort<{
  payWithWechat(order: WechatOrder): Promise<void>
  payInWechatBrowser(config: object): Promise<void>
  openPayPage(url: string): Promise<void>
  askSubscription(templateIds: string[]): Promise<Record<string, string>>
}>('payment')

/** How long an answer may take once the user is back. */
const PATIENCE = 5000

/**
 * Whoever leaves WeChat by the phone's own ways may never bring an answer, whether it took the money or not. Nobody
 * waits for a late one, but `taken` still hears of the money.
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
