import { EventEmitter, once } from 'node:events'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'

const LONGEST_WAIT = 1000

/** The open sockets, each with the name under which it was opened. */
export class Sockets {
  private readonly server = new WebSocketServer({ noServer: true })
  private readonly open = new Map<WebSocket, string>()
  private readonly arrivals = new EventEmitter()

  accept(name: string, request: IncomingMessage, stream: Duplex, head: Buffer): void {
    this.server.handleUpgrade(request, stream, head, (socket) => {
      this.open.set(socket, name)
      socket.on('close', () => this.open.delete(socket))
      socket.on('error', () => socket.terminate())
      this.arrivals.emit(name)
    })
  }

  /** Resolves when the text has arrived. Waits up to a second for a socket that is just being opened. */
  async send(name: string, text: string): Promise<void> {
    if (!this.named(name).length) {
      await once(this.arrivals, name, { signal: AbortSignal.timeout(LONGEST_WAIT) }).catch(() => {})
    }
    await Promise.all(this.named(name).map((socket) => delivered(socket, text)))
  }

  /** Sends a text to all sockets that are open now. */
  broadcast(text: string): void {
    for (const socket of this.open.keys()) socket.send(text)
  }

  close(): void {
    for (const socket of this.open.keys()) socket.terminate()
  }

  private named(name: string): WebSocket[] {
    return [...this.open].filter(([, own]) => own === name).map(([socket]) => socket)
  }
}

/** Sends a text and waits until it has arrived: the answer to the ping comes after the text. */
function delivered(socket: WebSocket, text: string): Promise<void> {
  return new Promise((resolve) => {
    socket.once('pong', () => resolve())
    socket.once('close', () => resolve())
    socket.send(text)
    socket.ping()
  })
}
