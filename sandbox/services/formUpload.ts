/*
 * Takes a picture from a form, stores it in the same bucket as other uploads and answers its path.
 * The login is checked before the form is read.
 */
import { randomUUID } from 'node:crypto'
import { extname } from 'node:path'
import { json, type Received, type Reply } from '../http'
import type { Sandbox } from '../sandbox'
import { userByToken } from '../world/users'

/** Stores a picture that the app sends as a form instead of uploading it to the bucket. */
export async function answerFormUpload({ headers, content }: Received, { world, bucket }: Sandbox): Promise<Reply> {
  if (!userByToken(world, headers.authorization)) return json({ status: 401, msg: '登录已失效' }, 401)
  // `Response` serves as the parser for the form. It needs the original content type, which names
  // the boundary between fields; a body it can't parse gives null and ends in the 400 below.
  const form = await new Response(new Uint8Array(content), {
    headers: { 'Content-Type': headers['content-type'] ?? '' },
  })
    .formData()
    .catch(() => null)
  const file = form?.get('file')
  if (!(file instanceof Blob)) return json({ status: 400, msg: '没有收到图片' }, 400)
  const key = `upload/form/${randomUUID()}${extname(file.name)}`
  bucket.store(key, file.type, Buffer.from(await file.arrayBuffer()))
  return json({ link: `/content/${key}` })
}
