import { readFile } from 'node:fs/promises'
import { decodeText } from '../../src/platform/address'
import { type Received, type Reply } from '../http'
import { answerPicture, answerUpload } from '../pictures'
import type { Sandbox } from '../sandbox'
import { resources } from '../world/resources'
import { keyOf } from './bucket'

/** These headers keep an uploaded file from running scripts with the app's rights. */
const HARMLESS = { 'Content-Security-Policy': 'sandbox', 'X-Content-Type-Options': 'nosniff' }

/** An address always names the same picture. It is kept for a day only, so that changes in how it is drawn show. */
const FRESH = { 'Cache-Control': 'public, max-age=86400' }
const PROCESSING = /\bimage(View2|Mogr2|Info)\b/

/** Answers uploaded objects at their public address, media files, and drawn pictures. */
export async function answerContent({ path, search, headers }: Received, { bucket }: Sandbox): Promise<Reply> {
  const query = search.slice(1)
  const object = bucket.objects.get(keyOf(path))
  if (object) {
    const { type, content, etag } = object
    const picture = PROCESSING.test(query) && (await answerUpload(etag, content, query))
    if (picture) return { status: 200, ...picture }
    if (query.startsWith('imageInfo')) return { status: 400, type: 'text/plain', body: 'Not a picture' }
    return ranged({ status: 200, type, body: content, headers: HARMLESS }, headers.range)
  }
  const media = await mediaFile(path)
  if (media) return ranged(media, headers.range)
  const picture = await answerPicture(resources[path] ?? decodeText(path), query)
  if (picture) return { status: 200, ...picture, headers: FRESH }
  return { status: 404, type: 'text/plain', body: 'Not found' }
}

const mediaTypes: Record<string, string> = { m4a: 'audio/mp4', mp4: 'video/mp4' }

/** Reads one of the sandbox's own sound and film files. */
async function mediaFile(path: string): Promise<(Reply & { body: Buffer }) | null> {
  const [, name = '', ending = ''] = /^\/content\/media\/([\w-]+)\.(m4a|mp4)$/.exec(path) ?? []
  if (!name) return null
  const body = await readFile(new URL(`../media/${name}.${ending}`, import.meta.url)).catch(() => null)
  return body && { status: 200, type: mediaTypes[ending]!, body, headers: FRESH }
}

/** Answers only the asked range of a file: players jump within a video that way. */
function ranged(reply: Reply & { body: Buffer }, range = ''): Reply {
  const size = reply.body.length
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? []
  const start = from ? Number(from) : size - Number(to)
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1
  if (!(from || to) || start > end) return { ...reply, headers: { ...reply.headers, 'Accept-Ranges': 'bytes' } }
  return {
    ...reply,
    status: 206,
    body: reply.body.subarray(start, end + 1),
    headers: { ...reply.headers, 'Accept-Ranges': 'bytes', 'Content-Range': `bytes ${start}-${end}/${size}` },
  }
}

/** The size of the picture at an address, null when the storage has none there. */
export async function pictureInfo(
  address: string,
  sandbox: Sandbox,
): Promise<{ width: number; height: number } | null> {
  const path = /\/content\/[^?]+/.exec(address)?.[0]
  if (!path) return null
  const known = { path, search: '?imageInfo', headers: {} } as Received
  const { status, body } = await answerContent(known, sandbox)
  return status === 200 ? (JSON.parse(String(body)) as { width: number; height: number }) : null
}
