import type { JsConfig } from '@/api/records/orders'
import { subscriptionTemplates } from '@/config/settings'
import { toast } from '@/platform/feedback'
import { askSubscription, openPayPage, PAYMENT_CANCELLED, payInWechatBrowser, payWithWechat } from '@/platform/payment'
import { useAppStore } from '@/store'
import { errorText } from '@/utils/errors'

const OUTCOME = { ms: 5000 }

/** Runs WeChat Pay in the app or in either kind of browser, and tells how it went. Rejects unless it was paid. */
export async function weappPay(jsConfig: JsConfig): Promise<void> {
  const { $deviceType } = useAppStore()
  if ($deviceType === 'weixinh5') setTimeout(openPayPage, 100, jsConfig.mweb_url ?? '')
  else if ($deviceType === 'weixin') await payThere(jsConfig)
  else await payInApp(jsConfig)
}

async function payThere(jsConfig: JsConfig): Promise<void> {
  try {
    await payInWechatBrowser(jsConfig)
  } catch (failure) {
    void toast('支付失败', OUTCOME)
    throw failure
  }
  void toast('支付成功', { ...OUTCOME, icon: 'success' })
}

async function payInApp(jsConfig: JsConfig): Promise<void> {
  try {
    await payWithWechat({ ...jsConfig, timestamp: String(jsConfig.timestamp) })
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
