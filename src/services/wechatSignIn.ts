import type { Envelope } from '@/api/apiClient'
import type { PartnerSignIn, WechatSignIn } from '@/api/records/account'
import { apiBaseUrl, wechatAppId, wechatExchangeUrl } from '@/config/settings'
import { request } from '@/platform/http'

interface WechatGrant {
  access_token: string
  openid: string
}

/** Our own host passes the code on to WeChat and adds the app's secret. */
export async function exchangeWechatCode(code: string): Promise<WechatGrant> {
  const { data } = await request<Partial<WechatGrant>>({
    method: 'GET',
    url: `${wechatExchangeUrl}/sns/oauth2/access_token`,
    query: { appid: wechatAppId, code, grant_type: 'authorization_code' },
  })
  if (!data.access_token || !data.openid) throw new Error('WeChat did not take the code')
  return data as WechatGrant
}

/** This request goes out without the headers and the time-out of the request client. */
export async function signInWithWechat(record: WechatSignIn): Promise<PartnerSignIn> {
  const url = `${apiBaseUrl}/auth/api/oauth/wxLogin/v2`
  const { data: envelope } = await request<Envelope<PartnerSignIn | null>>({ method: 'POST', url, body: record })
  if (!envelope.data) throw envelope
  return envelope.data
}
