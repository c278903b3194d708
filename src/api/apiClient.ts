import { apiBaseUrl, installationId } from '@/config/settings'
import { reportUsage } from '@/platform/appStore'
import { device } from '@/platform/device'
import { ask, stopLoading, toast } from '@/platform/feedback'
import { HttpError, request } from '@/platform/http'
import { openPage, switchTab } from '@/platform/navigation'
import { networkStatus } from '@/platform/network'
import { storage } from '@/platform/storage'
import { preLoginFun } from '@/services/preLogin'
import { handleLoginFailure } from '@/services/router'
import { useAppStore } from '@/store'
import { storageCache } from '@/store/storageCache'
import type { LoginRecord } from './records/account'

/** The body of every backend answer; `status` 200 is success. */
export interface Envelope<T = unknown> {
  status: number
  msg: string
  data: T
}

/** A page of a longer list, as `data` carries it. */
export interface Paged<T> {
  content: T[]
  totalElements: number
}

/** What a call rejects with when the failure is not the HTTP layer's own. */
export interface Rejection {
  msg?: string
  err?: Partial<Envelope>
  /** 0: no answer; 1: time-out. */
  code?: number
  toLogin?: boolean
}

export interface CallOptions {
  login?: boolean
  headers?: Record<string, string>
}

type CallData = object | string | undefined

const TIMEOUT = 30_000
const RENEWAL_WINDOW = 86_400_000
const CHECK_NETWORK = '请检查网络情况'
const HOME = '/pages/newHome/newHome'
const notLoggedIn = (): Rejection => ({ msg: '未登录', toLogin: true })

/** Login modals and hints need a network at the start; without one the calls just reject. */
let handlesFailures = false
let loginModalShown = false

/** Once, when the device is known. */
export async function startApiClient(): Promise<void> {
  const { networkType } = await networkStatus()
  if (networkType === 'none') void toast('未检测到网络，请正确连接网络', { ms: 2000 })
  else handlesFailures = true
}

export const apiClient = {
  get: <T = unknown>(url: string, data?: CallData, options?: CallOptions): Promise<Envelope<T>> =>
    call<T>('GET', url, data, options),
  post: <T = unknown>(url: string, data?: CallData, options?: CallOptions): Promise<Envelope<T>> =>
    call<T>('POST', url, data, options),
}

async function call<T>(
  method: 'GET' | 'POST',
  url: string,
  data: CallData,
  { login = true, headers }: CallOptions = {},
): Promise<Envelope<T>> {
  const stored = storageCache.get('login_status')
  const token = login === true ? await tokenToSend(stored) : ''
  const answer = await request<Partial<Envelope<T>> | ''>({
    method,
    url: apiBaseUrl + url,
    ...(method === 'GET' ? { query: typeof data === 'object' ? { ...data } : {} } : { body: data || undefined }),
    headers: token ? { ...headers, imei: installationId, Authorization: `Bearer ${token}` } : { imei: installationId },
    timeout: TIMEOUT,
  }).catch((failure: HttpError) => {
    throw rejectionOf(failure, method, url)
  })
  const envelope = answer.data || {}
  if (answer.status === 200 && envelope.status === 200) return envelope as Envelope<T>
  throw { msg: envelope.msg, err: envelope } satisfies Rejection
}

async function tokenToSend(token: string): Promise<string> {
  const expiry = Number(storage.get<number>('expires_time'))
  const runsOut = Boolean(expiry) && expiry - Date.now() < RENEWAL_WINDOW
  if (runsOut) {
    const renewed = renewLogin()
    if (token) {
      await renewed
      const held = storageCache.get('login_status')
      if (held) return held
    }
  } else if (!token) {
    handleLoginFailure()
  }
  if (!token || runsOut) throw notLoggedIn()
  return token
}

/** A logout or another sign-in that came meanwhile wins; a failed renewal leaves the login as it is. */
async function renewLogin(): Promise<void> {
  const store = useAppStore()
  const begun = store.loginCount
  try {
    const token = `Bearer ${storage.get('token')}`
    const { data } = await apiClient.get<LoginRecord>('/auth/api/oauth/silentLogin', { token }, { login: false })
    if (begun === store.loginCount && data?.token) store.renewLogin(data)
  } catch (failure) {
    console.warn('The login could not be renewed', (failure as Rejection).msg)
  }
}

function rejectionOf(failure: HttpError, method: string, path: string): Rejection | HttpError {
  const { status, message } = failure
  const report = (event: string) => reportUsage(event, { method, path: path.replace(/\?.*/, ''), status, message })
  if (status === 0 || status === 1) {
    if (handlesFailures) report(status ? '请求超时' : '请求接口错误')
    return { msg: CHECK_NETWORK, code: status }
  }
  report('请求接口错误')
  if (!handlesFailures) return failure
  if (String(failure) === 'Error: Network Error') {
    handleLoginFailure()
    return notLoggedIn()
  }
  if (status === 401) void askForLogin('登录过期，请重新登录', loginExpired)
  if (status === 403) void askForLogin('账号已在别的地方登录，请重新登录', loggedInElsewhere)
  const envelope = failure.response?.data as Partial<Envelope> | undefined
  if (envelope?.status === 5109) void toast(envelope.msg ?? '', { ms: 2000 })
  return failure
}

/** After a cancel no further login modal shows until the app starts again. */
async function askForLogin(content: string, answered: (confirmed: boolean) => void): Promise<void> {
  if (loginModalShown) return
  loginModalShown = true
  const confirmed = await ask({ title: '提示', content })
  if (confirmed) loginModalShown = false
  answered(confirmed)
  if (!confirmed) void switchTab(HOME)
}

function loginExpired(confirmed: boolean): void {
  if (confirmed) handleLoginFailure()
}

function loggedInElsewhere(confirmed: boolean): void {
  useAppStore().logout()
  stopLoading()
  if (!confirmed) return
  if (device().model.includes('iPad')) void openPage('/pages/user/newLogin/newLogin')
  else void preLoginFun()
}
