import { keepShown } from './lifecycle'
import { definePort } from './port'

/** What WeChat Pay wants to know, as the backend has signed it. */
export interface WechatOrder {
  appid: string
  noncestr: string
  package: string
  partnerid: string
  prepayid: string
  sign: string
  timestamp: string
}

/** What a payment that the user has left rejects with. */
export const PAYMENT_CANCELLED = 'requestPayment:fail [payment微信:-2]User canceled'

const payment = definePort<{
  payWithWechat(order: WechatOrder): Promise<void>
  payInWechatBrowser(config: object): Promise<void>
  openPayPage(url: string): Promise<void>
  askSubscription(templateIds: string[]): Promise<Record<string, string>>
}>('payment')

/** Resolves once WeChat has taken the money. */
export const payWithWechat = (order: WechatOrder): Promise<void> => keepShown(payment.call.payWithWechat(order))
export const payInWechatBrowser = (config: object): Promise<void> => keepShown(payment.call.payInWechatBrowser(config))
/** Mobile browsers leave for a page of WeChat's. */
export const openPayPage = (url: string): void => void payment.call.openPayPage(url).catch(console.warn)
export const askSubscription = (templateIds: string[]): Promise<Record<string, string>> =>
  keepShown(payment.call.askSubscription(templateIds))
