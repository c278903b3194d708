import { readdirSync, readFileSync } from 'node:fs'
import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { extname, join, relative, sep } from 'node:path'
import { fileURLToPath } from 'node:url'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import { decodeText } from '../../src/platform/address'
import { addressOf, isRead, send } from '../http'
import { withSandbox } from './appPage'

/** Serves the app's own files; false when the address is none of them. */
export type AppFiles = (request: IncomingMessage, response: ServerResponse) => Promise<boolean>

const root = fileURLToPath(new URL('../../', import.meta.url))

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.wasm': 'application/wasm',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
}
const COMPRESSIBLE = /text|json|svg|wasm/

const encodings = {
  // At quality 9 every small file takes as long as a large one, and becomes only 1 % smaller.
  br: (content: Buffer) =>
    promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 8 } }) as Promise<Buffer>,
  gzip: promisify(gzip) as (content: Buffer) => Promise<Buffer>,
}
type Encoding = keyof typeof encodings

class AppFile {
  private readonly packed = new Map<Encoding, Promise<Buffer>>()

  constructor(
    readonly type: string,
    readonly content: Buffer,
    readonly caching: string,
  ) {}

  as(encoding: Encoding): Promise<Buffer> {
    const packed = this.packed.get(encoding) ?? encodings[encoding](this.content)
    this.packed.set(encoding, packed)
    return packed
  }
}

/** Serves the built app. Its files are read once, so that a later build takes none from a running sandbox. */
export function builtApp(folder: string): AppFiles {
  const files = new Map<string, AppFile>()
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile()) continue
    const file = join(entry.parentPath, entry.name)
    const path = `/${relative(folder, file).split(sep).join('/')}`
    const type = types[extname(path)] ?? 'application/octet-stream'
    const caching = path.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache'
    const content = readFileSync(file)
    files.set(path, new AppFile(type, content, caching))
    // The app stores `/index.html` on the phone for starts without connection, so that page gets nothing added.
    if (path === '/index.html') files.set('/', new AppFile(type, Buffer.from(withSandbox(String(content))), caching))
  }

  return async (request, response) => {
    const { pathname, searchParams } = addressOf(request)
    const file = files.get(decodeText(pathname))
    if (!file || !isRead(request) || searchParams.has('uploads')) return false
    const accepted = String(request.headers['accept-encoding'])
    const encoding = (['br', 'gzip'] as const).find((name) => accepted.includes(name))
    const packed = encoding && COMPRESSIBLE.test(file.type) ? encoding : undefined
    send(response, {
      status: 200,
      type: file.type,
      body: packed ? await file.as(packed) : file.content,
      headers: {
        'Cache-Control': file.caching,
        Vary: 'Accept-Encoding',
        ...(packed && { 'Content-Encoding': packed }),
      },
    })
    return true
  }
}

/** Serves the app from its sources, so that changes show at once. */
export async function liveApp(server: Server): Promise<AppFiles> {
  const { createServer } = await import('vite')
  const vite = await createServer({
    root,
    appType: 'custom',
    // The sandbox has checked already who may ask.
    server: { middlewareMode: true, hmr: { server }, allowedHosts: true, cors: false },
  })
  return async (request, response) => {
    const { pathname, search, searchParams } = addressOf(request)
    if (!isRead(request) || searchParams.has('uploads')) return false
    if (pathname === '/') {
      const html = await vite.transformIndexHtml(pathname + search, readFileSync(join(root, 'index.html'), 'utf8'))
      send(response, { status: 200, type: types['.html']!, body: withSandbox(html) })
      return true
    }
    return new Promise((resolve) => {
      response.once('finish', () => resolve(true))
      vite.middlewares(request, response, () => resolve(false))
    })
  }
}
