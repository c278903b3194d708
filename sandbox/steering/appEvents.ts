import type { ServerResponse } from 'node:http'

/** As the app's ports hear it. */
export interface PortEvent {
  port: string
  event: unknown
}

interface Sent {
  app: ServerResponse
  event: PortEvent
  done: () => void
}

const LONGEST_WAIT = 1000

/** The line to the running app. It acknowledges each event once that has taken effect. */
export class AppEvents {
  private readonly apps = new Set<ServerResponse>()
  private readonly sent = new Map<string, Sent>()
  private waiting: PortEvent[] = []
  private lastId = 0

  connect(app: ServerResponse): void {
    app.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' })
    app.write(':\n\n')
    this.apps.add(app)
    app.on('close', () => this.leave(app))
    for (const event of this.waiting.splice(0)) void this.send(app, event)
  }

  acknowledge(id: string): void {
    this.sent.get(id)?.done()
  }

  /** Resolves when the app has acted on it, or after a second. */
  async tell(port: string, event: unknown): Promise<void> {
    await Promise.all([...this.apps].map((app) => this.send(app, { port, event })))
  }

  /** As `tell`, but waits for an app when none runs. */
  async push(event: unknown): Promise<void> {
    if (this.apps.size) await this.tell('push', event)
    else this.waiting.push({ port: 'push', event })
  }

  forgetWaiting(): void {
    this.waiting = []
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
      this.sent.set(id, { app, event, done })
      app.write(`id: ${id}\ndata: ${JSON.stringify(event)}\n\n`)
    })
  }

  /** A push that the closed app had no time to act on waits for the next one. */
  private leave(app: ServerResponse): void {
    this.apps.delete(app)
    for (const { event, done } of [...this.sent.values()].filter((sent) => sent.app === app)) {
      if (event.port === 'push') this.waiting.push(event)
      done()
    }
  }
}
