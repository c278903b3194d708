/*
 * Runs the sandbox as one HTTP server that plays all the servers the app talks to. Each request
 * first passes the host check, then `serve` tries share links, foreign origins, the window's
 * files, steering calls, the event stream and the app's own files, in that order. What is left
 * reaches `answer`, which records it and lets a steering rule replace, delay or drop the usual
 * answer. Sockets take a separate way through `openSocket`. Everything works on one `Sandbox`
 * object, whose contents a reset replaces in place, so it has to be read afresh for each request.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'
import { setTimeout as wait } from 'node:timers/promises'
import { addressOf, isMedia, isRead, json, receive, redirect, send, type Received, type Reply } from './http'
import { isAskedByOwnName, isForeign } from './origins'
import { createSandbox, type Sandbox } from './sandbox'
import { answerUsually } from './services'
import { answerContent } from './services/content'
import { steered } from './steering/answers'
import { steer } from './steering/calls'
import type { AppFiles } from './window/appFiles'
import { windowFiles } from './window/appPage'
import { sharedPage } from './window/sharedPages'

const SOCKET = '/webSocket/'

export interface RunningSandbox {
  url: string
  stop(): Promise<void>
}

const THIS_MACHINE = '127.0.0.1'
/** The hosts at which "localhost" reaches the sandbox. */
const LOCAL_HOSTS = [THIS_MACHINE, '0.0.0.0', '::', 'localhost']
/**
 * An IPv6 address needs brackets in a url, or its colons would be taken for the port: '::1'
 * becomes '[::1]'.
 */
const inAddress = (host: string) => (host.includes(':') ? `[${host}]` : host)

/** Port 0 takes a free port. With any host but this machine's own address, other machines reach the sandbox too. */
export async function startSandbox(
  port: number,
  appFor: (server: Server) => AppFiles | Promise<AppFiles>,
  host = THIS_MACHINE,
): Promise<RunningSandbox> {
  const sandbox = createSandbox()
  const server = createServer()
  // The app gets the server before the sandbox adds its listeners, so it can attach its own to the
  // same port.
  const app = await appFor(server)
  server.on('request', (request, response) => {
    if (!isAskedByOwnName(request, host)) return send(response, refusal('Ask by localhost, an address, or HOST'))
    serve(request, response, sandbox, app).catch((error) => {
      // The other side has gone, or the answer was cut, so nobody is left to be told.
      if (response.destroyed) return
      console.error(`${request.method} ${request.url} failed`, error)
      // Once the headers are out the status can't change any more. Breaking the connection is the
      // one way left to show the failure.
      if (response.headersSent) response.destroy()
      else send(response, json({ error: String(error) }, 500))
    })
  })
  server.on('upgrade', (request, stream, head) => {
    if (!isAskedByOwnName(request, host) || isForeign(request)) stream.destroy()
    else openSocket(request, stream, head, sandbox)
  })
  // Without the error listener, a port already in use would end the process instead of rejecting
  // this promise.
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, host, resolve))
  return {
    url: `http://${LOCAL_HOSTS.includes(host) ? 'localhost' : inAddress(host)}:${(server.address() as AddressInfo).port}/`,
    stop() {
      // `close` takes no new connections but calls back only when the open ones have ended. So it
      // starts first, and the lines below end them. Sockets need their own closing, as
      // `closeAllConnections` leaves upgraded connections alone.
      const closed = new Promise<void>((resolve) => server.close(() => resolve()))
      for (const sockets of [sandbox.messages, sandbox.notices]) sockets.close()
      server.closeAllConnections()
      return closed
    },
  }
}

async function serve(request: IncomingMessage, response: ServerResponse, sandbox: Sandbox, app: AppFiles) {
  const { pathname } = addressOf(request)
  const shared = sharedPage(pathname)
  if (shared) return send(response, redirect(shared))
  if (isForeign(request)) return serveForeign(request, response, sandbox, app)
  const windowFile = windowFiles[pathname]
  if (windowFile) return send(response, windowFile())
  if (pathname.startsWith('/_sandbox/')) return send(response, await steer(await receive(request), sandbox))
  if (pathname === '/partners/events') return followApp(request, response, sandbox)
  // The app sees the request before `receive` reads it, since a body can be read from the stream
  // only once.
  if (await app(request, response)) return
  await answer(await receive(request), response, sandbox)
}

const refusal = (reason: string): Reply => ({ status: 403, type: 'text/plain; charset=utf-8', body: reason })

/** Pages of other origins may lead to the app, and show pictures, sound and films. */
async function serveForeign(request: IncomingMessage, response: ServerResponse, sandbox: Sandbox, app: AppFiles) {
  if (await app(request, response)) return
  // The type is checked after the answer is known, because an uploaded object can have any type: a
  // stored web page is refused here, a stored film is not.
  const content = isRead(request) && (await answerContent(await receive(request), sandbox))
  if (content && isMedia(content.type)) send(response, content)
  else send(response, refusal('Pages of other origins get the app, pictures, sound and films only'))
}

async function followApp(request: IncomingMessage, response: ServerResponse, { app }: Sandbox): Promise<void> {
  // The response stays open as the stream of events. A POST to the same path brings the id of an
  // event that the app has handled.
  if (request.method === 'GET') return app.connect(response)
  app.acknowledge(String((await receive(request)).body))
  send(response, json({}))
}

function record(received: Received, { requests }: Sandbox): void {
  const { method, path, query, headers, body, at } = received
  requests.push({ method, path, query, headers, body, at })
}

async function answer(received: Received, response: ServerResponse, sandbox: Sandbox): Promise<void> {
  record(received, sandbox)
  const usual = () => answerUsually(received, sandbox)
  // Taking a rule can use it up, so this happens once per request.
  const rule = sandbox.answers.take(received.method, received.path)
  if (!rule) return send(response, await usual())
  // A dropped request never runs the usual handler, so it leaves the world unchanged. With a delay
  // the answer is worked out first and held back afterwards.
  const reply = rule.drop ? null : await steered(rule, usual)
  if (rule.delay) await wait(rule.delay)
  if (reply) send(response, reply)
  else cut(response)
}

/** Browsers repeat a request when a reused connection merely closes, but not after an answer that is not HTTP. */
const cut = ({ socket }: ServerResponse) => void socket?.end('-')

function openSocket(request: IncomingMessage, stream: Duplex, head: Buffer, sandbox: Sandbox): void {
  const { pathname, searchParams } = addressOf(request)
  if (pathname === '/_sandbox/notices') return sandbox.notices.accept('', request, stream, head)
  // The stream is left open, not destroyed, so that another upgrade listener on this server can
  // still take it.
  if (!pathname.startsWith(SOCKET)) return
  const query = Object.fromEntries(searchParams)
  const headers = request.headers as Record<string, string>
  sandbox.requests.push({ method: 'GET', path: pathname, query, headers, body: '', at: Date.now() })
  const rule = sandbox.answers.take('GET', pathname)
  // A rule with status 503 refuses the socket. Without a status the number is NaN, which fails the
  // comparison, and the socket opens.
  if (rule?.drop || Number(rule?.status) >= 400) return void stream.destroy()
  // What follows the prefix names the user: '/webSocket/7' registers the socket under '7'.
  sandbox.messages.accept(pathname.slice(SOCKET.length), request, stream, head)
}
