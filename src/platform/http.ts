import type { LocalPath } from './files'

export interface HttpRequest {
  method: 'GET' | 'POST'
  url: string
  query?: Record<string, unknown>
  body?: object | string
  headers?: Record<string, string>
  timeout?: number
}

export interface HttpAnswer<T = unknown> {
  status: number
  data: T
}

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

function withQuery(url: string, query: Record<string, unknown> = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(textOf(value))}`)
  if (!pairs.length) return url
  return `${url}${url.includes('?') ? '&' : '?'}${pairs.join('&')}`
}

const textOf = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : String(value))

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

export async function request<T>(asked: HttpRequest): Promise<HttpAnswer<T>> {
  const { method, url, query, body, headers = {}, timeout = 60_000 } = asked
  const stop = new AbortController()
  let late = false
  const timer = setTimeout(() => {
    late = true
    stop.abort()
  }, timeout)
  let answer: HttpAnswer
  try {
    const response = await fetch(withQuery(url, query), {
      method,
      headers: body === undefined ? headers : { 'Content-Type': contentType(body), ...headers },
      body: typeof body === 'object' ? JSON.stringify(body) : body,
      credentials: 'omit',
      signal: stop.signal,
    })
    answer = { status: response.status, data: parse(await response.text()) }
  } catch {
    throw late
      ? new HttpError(`timeout of ${timeout}ms exceeded`, TIMED_OUT, asked)
      : new HttpError('The server could not be reached', NO_ANSWER, asked)
  } finally {
    clearTimeout(timer)
  }
  if (answer.status < 200 || answer.status > 299) {
    throw new HttpError(`Request failed with status code ${answer.status}`, answer.status, asked, answer)
  }
  return answer as HttpAnswer<T>
}

const contentType = (body: object | string) =>
  typeof body === 'string' ? 'application/x-www-form-urlencoded' : 'application/json'

/** Sends one file as a multipart form; the answer is the body's text. */
export async function uploadForm(
  url: string,
  file: LocalPath,
  field: string,
  headers: Record<string, string> = {},
): Promise<string> {
  const asked: HttpRequest = { method: 'POST', url, headers }
  const { readFile } = await import('./files')
  const content = await readFile(file)
  const form = new FormData()
  form.append(field, content, file.split('/').pop())
  const response = await fetch(url, { method: 'POST', headers, body: form }).catch(() => {
    throw new HttpError('The server could not be reached', NO_ANSWER, asked)
  })
  const text = await response.text()
  if (response.ok) return text
  const answer = { status: response.status, data: parse(text) }
  throw new HttpError(`Request failed with status code ${response.status}`, response.status, asked, answer)
}
