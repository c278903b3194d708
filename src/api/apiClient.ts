import { apiBaseUrl, installationId } from '@/config/settings'
import { reportUsage } from '@/platform/appStore'
import { toast } from '@/platform/feedback'
import { HttpError, request, type HttpAnswer, type HttpRequest } from '@/platform/http'
import { networkStatus } from '@/platform/network'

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

/** The reason that a call rejects with, unless it is an `HttpError`. */
export interface Rejection {
  msg?: string
  err?: Partial<Envelope>
  /** 0: no answer; 1: time-out. */
  code?: number
  toLogin?: boolean
}

export interface CallOptions {
  /** "ifAny" tells the backend who asks, if anybody is logged in. */
  login?: boolean | 'ifAny'
  headers?: Record<string, string>
}

type CallData = object | string | undefined

/** The app's login. The app hands it in at its start, so that this module needs nothing of the store. */
export interface Login {
  /** '' when nobody is logged in. */
  token(): string
  /** True when the login ends soon or has ended. */
  runsOut(): boolean
  /** Gets a new token for the same user, or keeps the old one. */
  renew(): Promise<void>
  /** Passes an answer on to the user who has asked, and to nobody else. */
  forUser<T>(answer: Promise<T>): Promise<T>
  /** A call has found no login. */
  missing(): void
  /** The backend has refused the present login. */
  refused(why: 'expired' | 'usedElsewhere', path: string): void
  /** The backend has accepted the login for this call. */
  accepted(path: string): void
}

const TIMEOUT = 30_000
const CHECK_NETWORK = '请检查网络情况'
/** An id of "." or ".." would lead to another endpoint, and encoding does not prevent it. */
const LEADS_ELSEWHERE = /\/\.{1,2}(?=[/?]|$)/
const notLoggedIn = (): Rejection => ({ msg: '未登录', toLogin: true })

let login: Login = {
  token: () => '',
  runsOut: () => false,
  renew: async () => {},
  forUser: (answer) => answer,
  missing: () => {},
  refused: () => {},
  accepted: () => {},
}
/** False when the app started offline. Then failed calls just reject, without a hint or a question about the login. */
let handlesFailures = false

/** The app calls it once, as soon as it knows the device. */
export async function startApiClient(given: Login): Promise<void> {
  login = given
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

function call<T>(
  method: 'GET' | 'POST',
  url: string,
  data: CallData,
  { login: kind = true, headers }: CallOptions = {},
): Promise<Envelope<T>> {
  const needsLogin = kind === 'ifAny' ? Boolean(login.token()) : kind
  const answer = send<T>(method, url, data, needsLogin, headers)
  return needsLogin ? login.forUser(answer) : answer
}

async function send<T>(
  method: 'GET' | 'POST',
  url: string,
  data: CallData,
  needsLogin: boolean,
  headers: Record<string, string> | undefined,
): Promise<Envelope<T>> {
  if (LEADS_ELSEWHERE.test(url)) throw { msg: '地址无效' } satisfies Rejection
  const token = needsLogin ? await tokenToSend() : ''
  const answer = await exchange<Partial<Envelope<T>>>({
    method,
    url: apiBaseUrl + url,
    ...(method === 'GET' ? { query: typeof data === 'object' ? { ...data } : {} } : { body: data || undefined }),
    headers: token ? { ...headers, imei: installationId, Authorization: `Bearer ${token}` } : { imei: installationId },
    timeout: TIMEOUT,
  }).catch((failure: HttpError) => {
    throw rejectionOf(failure, method, url, token)
  })
  const envelope = answer.data || {}
  if (answer.status !== 200 || envelope.status !== 200) throw { msg: envelope.msg, err: envelope } satisfies Rejection
  if (token) login.accepted(url)
  return envelope as Envelope<T>
}

/** A text is no answer of the backend: its record was cut off, so nobody knows what it has told. */
async function exchange<T extends object>(asked: HttpRequest): Promise<HttpAnswer<T | ''>> {
  const answer = await request<T | ''>(asked)
  if (answer.data && typeof answer.data === 'string') throw new HttpError('The answer was cut off', 0, asked)
  return answer
}

/** Waits until a login that ends soon is renewed. Refuses the call when the login has ended; later calls get a new one. */
async function tokenToSend(): Promise<string> {
  const held = login.token()
  if (login.runsOut()) {
    const renewed = login.renew()
    // The user may change meanwhile. Then the call of the earlier user does not go out.
    if (held) await login.forUser(renewed)
    if (held && login.token()) return login.token()
  } else {
    if (held) return held
    login.missing()
  }
  throw notLoggedIn()
}

/** `token` is the login that the call has carried, or ''. */
function rejectionOf(failure: HttpError, method: string, path: string, token: string): Rejection | HttpError {
  const { status, message } = failure
  const report = (event: string) => reportUsage(event, { method, path: path.replace(/\?.*/, ''), status, message })
  if (status === 0 || status === 1) {
    if (handlesFailures) report(status ? '请求超时' : '请求接口错误')
    return { msg: CHECK_NETWORK, code: status }
  }
  report('请求接口错误')
  if (!handlesFailures) return failure
  // A refused call that went out without a login, or with an earlier one, says nothing about the present one.
  const isCurrent = token && token === login.token()
  if (isCurrent && status === 401) login.refused('expired', path)
  if (isCurrent && status === 403) login.refused('usedElsewhere', path)
  const envelope = failure.response?.data as Partial<Envelope> | undefined
  if (envelope?.status === 5109) void toast(envelope.msg ?? '', { ms: 2000 })
  return failure
}
