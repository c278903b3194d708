import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocket, WebSocketServer } from 'ws'

const LONGEST_WAIT = 1000

/** Sockets by the name that they were opened under. */
export class Sockets {
  private readonly server = new WebSocketServer({ noServer: true })
  private readonly open = new Set<{ name: string; socket: WebSocket }>()
  private readonly opened = new Set<() => void>()

  accept(name: string, request: IncomingMessage, stream: Duplex, head: Buffer): void {
    this.server.handleUpgrade(request, stream, head, (socket) => {
      const entry = { name, socket }
      this.open.add(entry)
      socket.on('close', () => this.open.delete(entry))
      socket.on('error', () => socket.terminate())
      for (const tell of this.opened) tell()
    })
  }

  /** Resolves when it has arrived; a socket that is just being opened is waited for, a second at most. */
  async send(name: string, text: string): Promise<void> {
    const until = Date.now() + LONGEST_WAIT
    while (!this.named(name).length && Date.now() < until) await this.nextOpening(until - Date.now())
    await Promise.all(this.named(name).map((socket) => delivered(socket, text)))
  }

  /** To those who are there now. */
  broadcast(text: string): void {
    for (const { socket } of this.open) socket.send(text)
  }

  close(): void {
    for (const { socket } of this.open) socket.terminate()
  }

  private named(name: string): WebSocket[] {
    return [...this.open].filter((entry) => entry.name === name).map(({ socket }) => socket)
  }

  private nextOpening(ms: number): Promise<void> {
    return new Promise((resolve) => {
      const done = () => {
        clearTimeout(timer)
        this.opened.delete(done)
        resolve()
      }
      const timer = setTimeout(done, ms)
      this.opened.add(done)
    })
  }
}

/** The answer to a ping comes after what was sent before it. */
function delivered(socket: WebSocket, text: string): Promise<void> {
  return new Promise((resolve) => {
    socket.once('pong', () => resolve())
    socket.once('close', () => resolve())
    socket.send(text)
    socket.ping()
  })
}
