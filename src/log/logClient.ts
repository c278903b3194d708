import { logHost } from '@/config/settings'
import { request } from '@/platform/http'

const PROJECT = 'morvatell-app-log'
const FULL = 10
const WAIT = 10_000

const hostOf = (host: string) => (/^https?:\/\//.test(host) ? host : `https://${PROJECT}.${host}`)

/** Turns objects, lists and null into JSON, and all other values into plain text. */
const asTexts = (record: object): Record<string, string> =>
  Object.fromEntries(
    Object.entries(record).map(([field, value]) => [
      field,
      typeof value === 'object' ? JSON.stringify(value) : String(value ?? ''),
    ]),
  )

/** Sends records in batches: ten together, or fewer ten seconds after the first. Failed batches are dropped. */
export function createLogQueue(logstore: 'behavior' | 'event'): (record: object) => void {
  let queue: Record<string, string>[] = []
  let timer: ReturnType<typeof setTimeout> | undefined

  const send = () => {
    clearTimeout(timer)
    timer = undefined
    const body = { __logs__: queue, __tags__: { tags: 'tags' }, __topic__: 'topic', __source__: 'source' }
    queue = []
    const url = `${hostOf(logHost)}/logstores/${logstore}/track?APIVersion=0.6.0`
    request({ method: 'POST', url, body }).catch(() => {})
  }

  return (record) => {
    queue.push(asTexts(record))
    if (queue.length >= FULL) send()
    else timer ??= setTimeout(send, WAIT)
  }
}
