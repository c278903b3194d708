import { settings } from './settings'

export class PlatformError extends Error {
  constructor(
    message: string,
    readonly code: string | number = '',
    details: object = {},
  ) {
    super(message)
    Object.assign(this, details)
  }
}

interface Provider<E> {
  on?(run: (event: E) => void): () => void
}

export interface Port<T extends object, E = never> {
  readonly call: T
  on(run: (event: E) => void): () => void
  use(provider: T & Provider<E>): void
}

interface PartnerAnswer {
  result?: unknown
  error?: { code: string | number; message: string }
}

/** A service of the phone that the web does not have: served by the partners' host, or by the shell's own provider. */
export function definePort<T extends object, E = never>(name: string): Port<T, E> {
  let provider: (T & Provider<E>) | undefined
  const call = new Proxy({} as T, {
    get(_, method: string) {
      const own = provider?.[method as keyof T]
      if (typeof own === 'function') return own.bind(provider)
      return (...values: unknown[]) => askPartner(name, method, values)
    },
  })
  return {
    call,
    on: (run) => provider?.on?.(run) ?? listen(name, run as (event: unknown) => void),
    use: (own) => void (provider = own),
  }
}

async function askPartner(port: string, method: string, values: unknown[]): Promise<unknown> {
  const missing = `${port}/${method} is not available here`
  if (!settings.partnersUrl) throw new PlatformError(missing)
  let answer: PartnerAnswer
  try {
    const response = await fetch(`${settings.partnersUrl}/${port}/${method}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(values),
    })
    answer = (await response.json()) as PartnerAnswer
  } catch {
    throw new PlatformError(missing)
  }
  if (answer.error) throw new PlatformError(answer.error.message, answer.error.code, answer.error)
  return answer.result
}

const listeners = new Map<string, Set<(event: unknown) => void>>()
/** Messages that nobody listens to yet, such as the tap on a notification that starts the app. */
const early: MessageEvent<string>[] = []
let events: EventSource | undefined

function listen(port: string, run: (event: unknown) => void): () => void {
  const heard = listeners.get(port) ?? new Set()
  listeners.set(port, heard.add(run))
  if (settings.partnersUrl && !events && typeof EventSource !== 'undefined') {
    events = new EventSource(`${settings.partnersUrl}/events`)
    events.onmessage = receive
  }
  // The app that begins to listen finishes its present step first.
  setTimeout(() => early.splice(0).forEach(receive))
  return () => void heard.delete(run)
}

async function receive(message: MessageEvent<string>): Promise<void> {
  const { port, event } = JSON.parse(message.data) as { port: string; event: unknown }
  const heard = [...(listeners.get(port) ?? [])]
  if (!heard.length) return void early.push(message)
  await Promise.all(heard.map((run) => Promise.resolve(event).then(run).catch(reportError)))
  // The sender waits until the event has taken effect.
  if (message.lastEventId) {
    void fetch(`${settings.partnersUrl}/events`, { method: 'POST', body: message.lastEventId }).catch(() => {})
  }
}
