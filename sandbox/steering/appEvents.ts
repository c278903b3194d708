import { EventEmitter, once } from 'node:events'
import type { ServerResponse } from 'node:http'

/** An event for one of the app's ports. */
interface PortEvent {
  port: string
  event: unknown
}

interface Sent extends PortEvent {
  app: ServerResponse
  done: () => void
}

const LONGEST_WAIT = 1000

/** The connection to the running app, which acknowledges each event once the event has taken effect. */
export class AppEvents {
  private readonly apps = new Set<ServerResponse>()
  private readonly arrivals = new EventEmitter()
  private readonly sent = new Map<string, Sent>()
  private waitingPushes: unknown[] = []
  private lastId = 0

  connect(app: ServerResponse): void {
    app.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' })
    app.write(':\n\n')
    this.apps.add(app)
    app.on('close', () => this.leave(app))
    this.arrivals.emit('app')
    for (const event of this.waitingPushes.splice(0)) void this.send(app, { port: 'push', event })
  }

  acknowledge(id: string): void {
    this.sent.get(id)?.done()
  }

  /** Resolves when the app has acted on the event, or after a second. */
  async tell(port: string, event: unknown): Promise<void> {
    await Promise.all([...this.apps].map((app) => this.send(app, { port, event })))
  }

  /** Sends a push as `tell` does. Without a running app the push waits for the next one. */
  async push(event: unknown): Promise<void> {
    await this.started()
    if (this.apps.size) await this.tell('push', event)
    else this.waitingPushes.push(event)
  }

  /** An app that was just opened needs a moment until it listens. */
  async started(): Promise<void> {
    if (!this.apps.size) await once(this.arrivals, 'app', { signal: AbortSignal.timeout(LONGEST_WAIT) }).catch(() => {})
  }

  forgetPushes(): void {
    this.waitingPushes = []
  }

  private send(app: ServerResponse, event: PortEvent): Promise<void> {
    const id = String(++this.lastId)
    return new Promise((resolve) => {
      const done = () => {
        clearTimeout(timer)
        this.sent.delete(id)
        resolve()
      }
      const timer = setTimeout(done, LONGEST_WAIT)
      this.sent.set(id, { ...event, app, done })
      app.write(`id: ${id}\ndata: ${JSON.stringify(event)}\n\n`)
    })
  }

  /** A push that the closed app had no time to act on waits for the next app. */
  private leave(app: ServerResponse): void {
    this.apps.delete(app)
    for (const { port, event, done } of [...this.sent.values()].filter((sent) => sent.app === app)) {
      if (port === 'push') this.waitingPushes.push(event)
      done()
    }
  }
}
