import type { IncomingMessage, ServerResponse } from 'node:http'

/** One request with its whole body. */
export interface Received {
  method: string
  /** The path without the query. */
  path: string
  search: string
  query: Record<string, string>
  headers: Record<string, string>
  content: Buffer
  /** The body, parsed whenever its text is JSON. */
  body: unknown
  at: number
}

export interface Reply {
  status: number
  type: string
  body: string | Buffer
  headers?: Record<string, string>
}

const JSON_TYPE = 'application/json; charset=utf-8'

export const json = (value: unknown, status = 200): Reply => ({
  status,
  type: JSON_TYPE,
  body: JSON.stringify(value) ?? 'null',
})

export const redirect = (address: string): Reply => ({ ...json(null, 302), headers: { Location: address } })

/** Picture addresses in the world have no host. The answer gets whole addresses, on the host that was asked. */
export const addressed = (reply: Reply, { headers }: Received): Reply =>
  reply.type === JSON_TYPE
    ? { ...reply, body: String(reply.body).replace(/(?<=[",])\/content\//g, `http://${headers.host}/content/`) }
    : reply

/** Longer bodies that are not JSON, mostly videos, are not worth keeping as text. */
const LONGEST_TEXT = 1_000_000

function parseBody(content: Buffer): unknown {
  const text = content.toString()
  try {
    return JSON.parse(text)
  } catch {
    return content.length > LONGEST_TEXT ? `(${content.length} bytes)` : text
  }
}

export const addressOf = ({ url = '/' }: IncomingMessage): URL => new URL(`http://sandbox${url}`)

export async function receive(request: IncomingMessage): Promise<Received> {
  const at = Date.now()
  const { pathname, search, searchParams } = addressOf(request)
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk as Buffer)
  const content = Buffer.concat(chunks)
  return {
    method: request.method ?? 'GET',
    path: pathname,
    search,
    query: Object.fromEntries(searchParams),
    headers: Object.fromEntries(Object.entries(request.headers).map(([name, value]) => [name, String(value)])),
    content,
    body: parseBody(content),
    at,
  }
}

export const isRead = ({ method }: IncomingMessage): boolean => method === 'GET' || method === 'HEAD'

/** Pages of other origins may read pictures, sound and films, and nothing else. */
export const isMedia = (type: string): boolean => /^(image|audio|video)\//.test(type)

export function send(response: ServerResponse, { status, type, body, headers }: Reply): void {
  response.writeHead(status, {
    'Content-Type': type,
    'Content-Length': Buffer.byteLength(body),
    ...(isMedia(type) && { 'Access-Control-Allow-Origin': '*' }),
    ...headers,
  })
  response.end(response.req.method === 'HEAD' ? undefined : body)
}
