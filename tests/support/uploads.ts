import { apiBaseUrl, platformSettings } from '@/config/settings'
import { writeFile } from '@/platform/files'
import { uploadForm } from '@/platform/http'
import { configurePlatform } from '@/platform/settings'
import { batchUploadFile, type UploadResult } from '../../src/services/uploadFile'

const fileOf = (size: number, type: string) => writeFile(new Blob([new Uint8Array(size).fill(7)], { type }), 'file')

async function readBack({ src }: UploadResult) {
  const content = await (await fetch(src)).blob()
  const bytes = new Uint8Array(await content.arrayBuffer())
  return { src, type: content.type, size: bytes.length, whole: bytes.every((byte) => byte === 7) }
}

/** Runs in a page. Uploads a video and its cover, and reads both back from their public addresses. */
export async function uploadTwoFiles(videoSize: number) {
  configurePlatform(platformSettings)
  const files = [
    { name: 'cover.png', src: await fileOf(1000, 'image/png') },
    { name: 'walk.mp4', src: await fileOf(videoSize, 'video/mp4') },
  ]
  const uploaded = await new Promise<UploadResult[]>((resolve, reject) =>
    batchUploadFile('video', files, (state, result) => {
      if (state === '进度条') return
      if (state) reject(state)
      else resolve(result)
    }),
  )
  return Promise.all(uploaded.map(readBack))
}

/** Runs in a page. Sends a picture as a form, and answers the body or the status of the refusal. */
export async function sendPicture(token: string) {
  const headers = { Authorization: `Bearer ${token}` }
  const answer = uploadForm(`${apiBaseUrl}/sys/upload`, await fileOf(1000, 'image/png'), 'file', headers)
  return answer.catch(({ status }: { status: number }) => status)
}
