import type { JsConfig } from '@/api/records/orders'
import { subscriptionTemplates } from '@/config/settings'
import { toast } from '@/platform/feedback'
import { askSubscription, openPayPage, PAYMENT_CANCELLED, payInWechatBrowser, payWithWechat } from '@/platform/payment'
import { useAppStore } from '@/store'
import { errorText } from '@/utils/errors'

const OUTCOME = { ms: 5000 }

/**
 * Runs WeChat Pay in the app or in either kind of browser, and tells how it went. Rejects when it was not paid; `taken`
 * hears when it was. Mobile browsers only open a page for it, which tells neither.
 */
export async function weappPay(jsConfig: JsConfig, taken: () => void): Promise<void> {
  const { $deviceType } = useAppStore()
  if ($deviceType === 'weixinh5') setTimeout(openPayPage, 100, jsConfig.mweb_url ?? '')
  else if ($deviceType === 'weixin') await payThere(jsConfig, taken)
  else await payInApp(jsConfig, taken)
}

async function payThere(jsConfig: JsConfig, taken: () => void): Promise<void> {
  try {
    await payInWechatBrowser(jsConfig, taken)
  } catch (failure) {
    void toast('支付失败', OUTCOME)
    throw failure
  }
  void toast('支付成功', OUTCOME)
}

async function payInApp(jsConfig: JsConfig, taken: () => void): Promise<void> {
  try {
    await payWithWechat({ ...jsConfig, timestamp: String(jsConfig.timestamp) }, taken)
  } catch (failure) {
    const { message } = failure as Error
    void toast(message === PAYMENT_CANCELLED ? '已取消支付' : message || errorText(failure, '支付失败'), OUTCOME)
    throw failure
  }
}

export async function subscribeMessage(): Promise<void> {
  try {
    console.info('Subscriptions', await askSubscription(subscriptionTemplates))
  } catch (failure) {
    console.warn('No subscriptions', failure)
  }
}
