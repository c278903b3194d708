import { createHash, randomUUID } from 'node:crypto'
import { decoded, type Received, type Reply } from '../http'
import type { Sandbox } from '../sandbox'

export interface StoredObject {
  type: string
  content: Buffer
}
/** By key, without a leading slash. */
export type StoredObjects = Map<string, StoredObject>

const PREFIX = '/bucket/'
/** Slices of uploads that are not complete yet, by upload id. */
const slices = new Map<string, { type: string; parts: Map<number, Buffer> }>()

const etagOf = (content: Buffer) => `"${createHash('md5').update(content).digest('hex')}"`
const xml = (body: string): Reply => ({
  status: 200,
  type: 'application/xml',
  body: `<?xml version="1.0" encoding="UTF-8"?>${body}`,
})
const stored = (content: Buffer): Reply => ({
  status: 200,
  type: 'text/plain',
  body: '',
  headers: { ETag: etagOf(content) },
})

/** Single and sliced uploads, as the object storage client sends them. */
export function answerBucket({ method, path, query, headers, content }: Received, { objects }: Sandbox): Reply {
  const key = decoded(path.slice(PREFIX.length)).replace(/^\/+/, '')
  const type = headers['content-type'] ?? 'application/octet-stream'
  const { uploadId = '' } = query

  if (method === 'GET' && 'uploads' in query) {
    return xml('<ListMultipartUploadsResult><IsTruncated>false</IsTruncated></ListMultipartUploadsResult>')
  }
  if (method === 'POST' && 'uploads' in query) {
    const id = randomUUID()
    slices.set(id, { type, parts: new Map() })
    return xml(
      `<InitiateMultipartUploadResult><Key>${escaped(key)}</Key><UploadId>${id}</UploadId></InitiateMultipartUploadResult>`,
    )
  }
  if (uploadId) {
    const upload = slices.get(uploadId)
    if (!upload) return { ...xml('<Error><Code>NoSuchUpload</Code></Error>'), status: 404 }
    if (method === 'PUT') {
      upload.parts.set(Number(query.partNumber), content)
      return stored(content)
    }
    if (method === 'GET') return xml(partList(upload.parts))
    slices.delete(uploadId)
    if (method === 'DELETE') return { ...xml(''), status: 204 }
    const whole = Buffer.concat([...upload.parts].sort(([one], [other]) => one - other).map(([, part]) => part))
    objects.set(key, { type: upload.type, content: whole })
    return xml(
      `<CompleteMultipartUploadResult><Key>${escaped(key)}</Key><ETag>${etagOf(whole)}</ETag></CompleteMultipartUploadResult>`,
    )
  }
  if (method === 'PUT') {
    objects.set(key, { type, content })
    return stored(content)
  }
  return { ...xml('<Error><Code>NotImplemented</Code></Error>'), status: 501 }
}

const escaped = (text: string) => text.replace(/[&<>]/g, (letter) => `&#${letter.charCodeAt(0)};`)

const partList = (parts: Map<number, Buffer>) =>
  `<ListPartsResult><IsTruncated>false</IsTruncated>${[...parts]
    .map(
      ([number, part]) =>
        `<Part><PartNumber>${number}</PartNumber><ETag>${etagOf(part)}</ETag><Size>${part.length}</Size></Part>`,
    )
    .join('')}</ListPartsResult>`
