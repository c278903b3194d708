import type { Ports } from './phoneShell'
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

type EventOf<P> = P extends { on(tell: (event: infer E) => void): void } ? E : never

export interface Port<P> {
  readonly call: Omit<P, 'on'>
  on(run: (event: EventOf<P>) => void): () => void
}

/** What the shell itself serves of a port, for services that the app can also do without. */
export const ownPort = <Name extends keyof Ports>(name: Name): Partial<Ports[Name]> => window.phoneShell?.[name] ?? {}

/** A service of the phone that the web does not have. The shell serves it, or else the partners' host. */
export function definePort<Name extends keyof Ports>(name: Name): Port<Ports[Name]> {
  const call = new Proxy({} as Ports[Name], {
    get:
      (_, method: string) =>
      async (...values: unknown[]) => {
        const own = ownPort(name) as Record<string, (...values: unknown[]) => unknown>
        return own[method] ? own[method](...values) : askPartner(name, method, values)
      },
  })
  return { call, on: (run) => listen(name, run as (event: unknown) => void) }
}

interface PartnerAnswer {
  result?: unknown
  error?: { code: string | number; message: string }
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

interface Told {
  port: string
  event: unknown
  /** Tells the sender that the event has taken effect. */
  done?(): void
}

const listeners = new Map<string, Set<(event: unknown) => void>>()
/** Events that nobody listens to yet, such as the tap on a notification that starts the app. */
const early: Told[] = []
let partnerEvents: EventSource | undefined

function listen(port: keyof Ports, run: (event: unknown) => void): () => void {
  const heard = listeners.get(port) ?? new Set()
  if (!listeners.has(port)) connect(port)
  listeners.set(port, heard.add(run))
  // The app that begins to listen finishes its present step first.
  setTimeout(() => early.splice(0).forEach(receive))
  return () => void heard.delete(run)
}

function connect(port: keyof Ports): void {
  const own = ownPort(port)
  if ('on' in own) return void own.on?.((event: unknown) => void receive({ port, event }))
  if (!settings.partnersUrl || partnerEvents || typeof EventSource === 'undefined') return
  partnerEvents = new EventSource(`${settings.partnersUrl}/events`)
  partnerEvents.onmessage = ({ data, lastEventId }: MessageEvent<string>) => {
    const acknowledge = () =>
      void fetch(`${settings.partnersUrl}/events`, { method: 'POST', body: lastEventId }).catch(() => {})
    void receive({ ...(JSON.parse(data) as Told), done: lastEventId ? acknowledge : undefined })
  }
}

async function receive(told: Told): Promise<void> {
  const heard = [...(listeners.get(told.port) ?? [])]
  if (!heard.length) return void early.push(told)
  await Promise.all(heard.map((run) => Promise.resolve(told.event).then(run).catch(reportError)))
  told.done?.()
}
