import { shopApiUrl, shopPictureFolder, shopToken } from '@/config/settings'
import type { QueryInput } from '@/platform/address'
import { askUser, showLoading, toast } from '@/platform/feedback'
import type { LocalPath } from '@/platform/files'
import { HttpError, request, uploadForm } from '@/platform/http'
import { preLoginFun } from './preLogin'

interface Options {
  /** Shows what the shop says about a refusal. */
  isPrompt?: boolean
  /** Shows the loading while the request runs. */
  load?: boolean
  /** Answers the payload alone, and refuses what the shop did not grant. */
  isFactory?: boolean
}

interface ShopAnswer {
  success?: unknown
  code?: number | string
  data?: unknown
  info?: string
  msg?: string
}

/** With `statusCode` 0 the shop, or a check before sending, refused the request. */
interface ShopFailure {
  statusCode: number
  errMsg: string
}

export interface ShopFile {
  path: LocalPath
  fileType: 'image' | 'video'
  size: number
  /** In seconds. */
  duration?: number
}

const TIMEOUT = 6000
const LOGIN_NEEDED = ['1000', '1001', '1100']
const SHORTEST_VIDEO = 3

let loginQuestions = 0

const addressOf = (path: string) => `${shopApiUrl}/${path}`
const headers = { token: `Bearer ${shopToken}` }
const refusal = (errMsg: string): ShopFailure => ({ statusCode: 0, errMsg: `【request】${errMsg}` })

/** Every request of the client runs through this: it shows the loading and the failure as the options ask. */
async function send(run: () => Promise<unknown>, options: Options): Promise<unknown> {
  const { load = true, isFactory = false, isPrompt = true } = options
  try {
    const answer = await (load ? showLoading(run(), '加载中', true) : run())
    return isFactory ? payloadOf(answer, isPrompt) : answer
  } catch (failure) {
    throw reported(failure)
  }
}

function payloadOf(answer: unknown, isPrompt: boolean): unknown {
  const { success, code, data, info, msg } = (typeof answer === 'string' ? JSON.parse(answer) : answer) as ShopAnswer
  if (success || Number(code) === 200) return data
  const text = info || msg || ''
  if (LOGIN_NEEDED.includes(String(code))) void offerLogin()
  else if (isPrompt && text) void toast(text, { ms: 3000 })
  throw refusal(text)
}

async function offerLogin(): Promise<void> {
  if (loginQuestions > 0) return
  loginQuestions += 1
  const agreed = await askUser({
    title: '温馨提示',
    content: '此时此刻需要您登录喔~',
    confirmText: '去登录',
    cancelText: '再逛会',
  })
  loginQuestions -= 1
  if (agreed) await preLoginFun()
}

function reported(failure: unknown): ShopFailure {
  if ((failure as ShopFailure).statusCode === 0) return failure as ShopFailure
  void toast('网络错误，请检查一下网络')
  const status = failure instanceof HttpError && failure.response?.status
  return status ? { ...refusal('数据工厂验证不通过'), statusCode: status } : { statusCode: -1, errMsg: String(failure) }
}

function checkFiles(files: ShopFile[], maxSize = Infinity): void {
  for (const { fileType, size, duration = 0 } of files) {
    const tooLarge = fileType === 'image' && size > maxSize
    if (!tooLarge && !(fileType === 'video' && duration < SHORTEST_VIDEO)) continue
    const text = tooLarge ? '图片过大，请重新上传' : '视频长度不足3秒，请重新上传'
    setTimeout(() => void toast(text), 500)
    throw refusal(text)
  }
}

/** The client of the old shop, which knows the app by a token of its own. */
export const $http = {
  get: (path: string, query: QueryInput = {}, options: Options = {}): Promise<unknown> =>
    send(async () => {
      const asked = { method: 'GET', url: addressOf(path), query, timeout: TIMEOUT } as const
      return (await request({ ...asked, headers: { 'Content-Type': 'application/json', ...headers } })).data
    }, options),

  /** One answer for each file; nothing is sent when one of them may not go. */
  async upload(
    files: ShopFile[],
    { path = 'api/common/v1/upload_image', maxSize, ...options }: Options & { path?: string; maxSize?: number } = {},
  ): Promise<unknown[]> {
    checkFiles(files, maxSize)
    return Promise.all(
      files.map((file) => send(() => uploadForm(addressOf(path), file.path, 'file', headers), options)),
    )
  },
}

export interface QnToken {
  visitPrefix: string
  token: string
  folderPath: string
  region: 'SCN'
}

/** Gets the ticket for an upload to the shop's picture store. A failure shows as a message. */
export function getQnToken(callback: (ticket: QnToken) => void): void {
  $http.get('sys/qiNiuContent/getToken', {}, { isFactory: true }).then(
    (answer) => {
      const { visitPrefix, token } = answer as QnToken
      callback({ visitPrefix, token, folderPath: shopPictureFolder, region: 'SCN' })
    },
    () => {},
  )
}
