/*
 * Sends requests over HTTP and hands back only 2xx answers; other statuses and lost connections
 * become an `HttpError`. `request` goes through `fetch` in `exchange`, under a time limit of its
 * own, while `uploadForm` goes through `send`, whose abort signal comes from `whileItAdvances`.
 * Both ways end in a raw status and text, which `granted` judges.
 */
import { buildUrl, type QueryInput } from './address'
import { readFile, type LocalPath } from './files'
import { uploadAdvances, whileItAdvances } from './uploadPatience'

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

/**
 * Text that isn't JSON comes back unchanged, so an HTML error page or an empty body doesn't throw.
 */
function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

interface RawAnswer {
  status: number
  text: string
}

/** Only a 2xx status is an answer. */
function granted(asked: HttpRequest, answer: RawAnswer): RawAnswer {
  const { status, text } = answer
  if (status >= 200 && status <= 299) return answer
  throw new HttpError(`Request failed with status code ${status}`, status, asked, { status, data: parse(text) })
}

const unreachable = (asked: HttpRequest) => new HttpError('The server could not be reached', NO_ANSWER, asked)

async function exchange(asked: HttpRequest, url: string, init: RequestInit): Promise<RawAnswer> {
  // The default holds only for a missing `timeout`; 0 doesn't lift the limit but aborts almost at
  // once.
  const { timeout = 60_000 } = asked
  const stop = new AbortController()
  // An abort and a lost connection reach the same `catch`; this flag tells them apart.
  let late = false
  const timer = setTimeout(() => {
    late = true
    stop.abort()
  }, timeout)
  let answer: RawAnswer
  try {
    const response = await fetch(url, { ...init, credentials: 'omit', signal: stop.signal })
    // The body is read while the timer still runs, so an answer that stalls halfway times out too.
    answer = { status: response.status, text: await response.text() }
  } catch {
    throw late ? new HttpError(`timeout of ${timeout}ms exceeded`, TIMED_OUT, asked) : unreachable(asked)
  } finally {
    clearTimeout(timer)
  }
  // Stays outside the `try`: its `catch` would turn the `HttpError` of a 404 into "could not be
  // reached".
  return granted(asked, answer)
}

const contentType = (body: object | string) =>
  typeof body === 'string' ? 'application/x-www-form-urlencoded' : 'application/json'

export async function request<T>(asked: HttpRequest): Promise<HttpAnswer<T>> {
  const { method, url, query, body, headers = {} } = asked
  // The caller's headers come last and can replace `Content-Type`, but only in this spelling:
  // `content-type` would be a second key, and `fetch` would join both values.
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
  // The form gets the part after the last slash as the file name: `a/b/c.jpg` is sent as `c.jpg`.
  body.append(field, await readFile(file), file.split('/').pop())
  // `headers` must not hold a `Content-Type`, since the browser writes it with the boundary that
  // separates the form's parts.
  const asked = { method: 'POST', url, headers } as const
  return granted(asked, await whileItAdvances((stopped) => send(asked, body, stopped))).text
}

/** `fetch` can't tell how an upload advances. */
const send = (asked: HttpRequest, body: FormData, stopped: AbortSignal): Promise<RawAnswer> =>
  new Promise((resolve, reject) => {
    const sending = new XMLHttpRequest()
    sending.open(asked.method, asked.url)
    for (const [name, value] of Object.entries(asked.headers ?? {})) sending.setRequestHeader(name, value)
    sending.upload.onprogress = uploadAdvances
    // `onload` runs for a 500 as well; `granted` refuses it afterwards.
    sending.onload = () => resolve({ status: sending.status, text: sending.responseText })
    sending.onerror = () => reject(unreachable(asked))
    // After an abort neither `onload` nor `onerror` runs and this promise stays open, so the
    // holder of the signal has to end the wait.
    stopped.addEventListener('abort', () => sending.abort())
    sending.send(body)
  })
