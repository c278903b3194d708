/*
 * Plays the object storage in memory. A plain PUT stores a file at once. A sliced upload begins
 * with a POST that hands out an id, collects numbered slices under that id, and becomes a stored
 * object when a last POST completes it. `answerBucket` tells these apart by the query, and
 * `answerContent` later reads the same `objects` map by the same keys.
 */
import { createHash, randomUUID } from 'node:crypto'
import { decodeText } from '../../src/platform/address'
import { type Received, type Reply } from '../http'
import type { Sandbox } from '../sandbox'

interface StoredObject {
  type: string
  content: Buffer
  etag: string
}

interface Upload {
  type: string
  parts: Map<number, Buffer>
}

/** The object storage: stored objects, and uploads whose slices still arrive. */
export class Bucket {
  /** The stored objects by key, without a leading slash. */
  readonly objects = new Map<string, StoredObject>()
  readonly uploads = new Map<string, Upload>()

  /** Answers the etag, which is the same for the same content. */
  store(key: string, type: string, content: Buffer): string {
    const etag = etagOf(content)
    this.objects.set(key, { type, content, etag })
    return etag
  }
}

/**
 * The quotes belong to the etag itself, as HTTP writes it.
 */
const etagOf = (content: Buffer) => `"${createHash('md5').update(content).digest('hex')}"`
const escaped = (text: string) => text.replace(/[&<>]/g, (letter) => `&#${letter.charCodeAt(0)};`)

const xml = (body: string, status = 200): Reply => ({
  status,
  type: 'application/xml',
  body: `<?xml version="1.0" encoding="UTF-8"?>${body}`,
})
const refused = (code: string, status: number) => xml(`<Error><Code>${code}</Code></Error>`, status)
const stored = (etag: string): Reply => ({ status: 200, type: 'text/plain', body: '', headers: { ETag: etag } })

/**
 * Drops the first part of the path, whatever it is called: '/bucket/upload/7/a.mp4' and
 * '/content/upload/7/a.mp4' both give 'upload/7/a.mp4'.
 */
export const keyOf = (path: string): string => decodeText(path.replace(/^\/\w+\/*/, ''))

/** Single and sliced uploads, as the storage's own client sends them. */
export function answerBucket(received: Received, { bucket }: Sandbox): Reply {
  const { method, path, query, headers, content } = received
  const key = keyOf(path)
  const type = headers['content-type'] ?? 'application/octet-stream'
  if (query.uploadId) return answerSlice(received, key, bucket)
  // `uploads` comes without a value in the query, so its presence counts, not its content.
  if ('uploads' in query) return method === 'POST' ? beginUpload(key, type, bucket) : noOpenUploads
  if (method !== 'PUT') return refused('MethodNotAllowed', 405)
  return stored(bucket.store(key, type, content))
}

/** This list of open uploads is empty, so the client starts an interrupted upload afresh. */
const noOpenUploads = xml('<ListMultipartUploadsResult><IsTruncated>false</IsTruncated></ListMultipartUploadsResult>')

function beginUpload(key: string, type: string, { uploads }: Bucket): Reply {
  const id = randomUUID()
  // The type is kept from the start, since the request that completes the upload doesn't decide
  // it.
  uploads.set(id, { type, parts: new Map() })
  return xml(
    `<InitiateMultipartUploadResult><Key>${escaped(key)}</Key><UploadId>${id}</UploadId></InitiateMultipartUploadResult>`,
  )
}

function answerSlice({ method, query, content }: Received, key: string, bucket: Bucket): Reply {
  const { uploadId = '', partNumber } = query
  const upload = bucket.uploads.get(uploadId)
  if (!upload) return refused('NoSuchUpload', 404)
  if (method === 'PUT') {
    // A slice that is sent again replaces the earlier one with its number.
    upload.parts.set(Number(partNumber), content)
    return stored(etagOf(content))
  }
  if (method === 'GET')
    return xml(`<ListPartsResult><IsTruncated>false</IsTruncated>${listed(upload)}</ListPartsResult>`)
  // Completing and cancelling both end the upload, so its id is unknown from here on. `upload`
  // still holds the slices for the lines below.
  bucket.uploads.delete(uploadId)
  if (method === 'DELETE') return { status: 204, type: 'application/xml', body: '' }
  // The map keeps the order of arrival. Slices may arrive side by side, so they are sorted by
  // number, which also puts 10 after 9.
  const inOrder = [...upload.parts].sort(([one], [other]) => one - other)
  const etag = bucket.store(key, upload.type, Buffer.concat(inOrder.map(([, part]) => part)))
  return xml(
    `<CompleteMultipartUploadResult><Key>${escaped(key)}</Key><ETag>${etag}</ETag></CompleteMultipartUploadResult>`,
  )
}

const listed = ({ parts }: Upload) =>
  [...parts]
    .map(
      ([number, part]) => `<PartNumber>${number}</PartNumber><ETag>${etagOf(part)}</ETag><Size>${part.length}</Size>`,
    )
    .map((part) => `<Part>${part}</Part>`)
    .join('')
