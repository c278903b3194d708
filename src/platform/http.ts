import { buildUrl, type QueryInput } from './address'
import { readFile, type LocalPath } from './files'

export interface HttpRequest {
  method: 'GET' | 'POST'
  url: string
  query?: QueryInput
  body?: object | string
  headers?: Record<string, string>
  timeout?: number
}

export interface HttpAnswer<T = unknown> {
  status: number
  data: T
}

/** A large picture takes its time on a mobile network. */
const UPLOAD_TIMEOUT = 300_000
const TIMED_OUT = 1
const NO_ANSWER = 0

/** `status`: 1 time-out, 0 no answer, else the HTTP status of the error answer. */
export class HttpError extends Error {
  override name = 'Error'
  constructor(
    message: string,
    public status: number,
    public request: HttpRequest,
    public response?: HttpAnswer,
  ) {
    super(message)
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** Any 2xx status resolves, with the body's text. */
async function exchange(asked: HttpRequest, url: string, init: RequestInit): Promise<{ status: number; text: string }> {
  const { timeout = 60_000 } = asked
  const stop = new AbortController()
  let late = false
  const timer = setTimeout(() => {
    late = true
    stop.abort()
  }, timeout)
  let status: number
  let text: string
  try {
    const response = await fetch(url, { ...init, credentials: 'omit', signal: stop.signal })
    status = response.status
    text = await response.text()
  } catch {
    throw late
      ? new HttpError(`timeout of ${timeout}ms exceeded`, TIMED_OUT, asked)
      : new HttpError('The server could not be reached', NO_ANSWER, asked)
  } finally {
    clearTimeout(timer)
  }
  if (status >= 200 && status <= 299) return { status, text }
  throw new HttpError(`Request failed with status code ${status}`, status, asked, { status, data: parse(text) })
}

const contentType = (body: object | string) =>
  typeof body === 'string' ? 'application/x-www-form-urlencoded' : 'application/json'

export async function request<T>(asked: HttpRequest): Promise<HttpAnswer<T>> {
  const { method, url, query, body, headers = {} } = asked
  const { status, text } = await exchange(asked, buildUrl(url, query), {
    method,
    headers: body === undefined ? headers : { 'Content-Type': contentType(body), ...headers },
    body: typeof body === 'object' ? JSON.stringify(body) : body,
  })
  return { status, data: parse(text) as T }
}

/** Sends one file as a multipart form; the answer is the body's text. */
export async function uploadForm(
  url: string,
  file: LocalPath,
  field: string,
  headers: Record<string, string> = {},
): Promise<string> {
  const body = new FormData()
  body.append(field, await readFile(file), file.split('/').pop())
  const asked = { method: 'POST', url, headers, timeout: UPLOAD_TIMEOUT } as const
  return (await exchange(asked, url, { method: 'POST', headers, body })).text
}
