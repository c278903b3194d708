import { decoded, type Received, type Reply } from '../http'
import { answerPicture } from '../pictures'
import type { Sandbox } from '../sandbox'
import { keyOf } from './bucket'

const FRESH = { 'Cache-Control': 'max-age=600' }

/** Uploaded objects under the address that the public knows, and the drawn pictures. */
export function answerContent({ path, search, headers }: Received, { bucket }: Sandbox): Reply {
  const object = bucket.objects.get(keyOf(path))
  if (object) return ranged({ status: 200, type: object.type, body: object.content }, headers.range)
  const picture = answerPicture(decoded(path), search.slice(1))
  if (picture) return { status: 200, ...picture, headers: FRESH }
  return { status: 404, type: 'text/plain', body: 'Not found' }
}

/** Players ask for pieces, to jump within a video. */
function ranged(reply: Reply & { body: Buffer }, range = ''): Reply {
  const size = reply.body.length
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? []
  const start = from ? Number(from) : size - Number(to)
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1
  if (!(from || to) || start > end) return { ...reply, headers: { 'Accept-Ranges': 'bytes' } }
  return {
    ...reply,
    status: 206,
    body: reply.body.subarray(start, end + 1),
    headers: { 'Accept-Ranges': 'bytes', 'Content-Range': `bytes ${start}-${end}/${size}` },
  }
}
