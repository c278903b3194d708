import { apiBaseUrl, publicAddress } from '@/config/settings'
import { callFunction } from '@/platform/cloud'
import { showLoading, toast } from '@/platform/feedback'
import type { LocalPath } from '@/platform/files'
import { uploadForm } from '@/platform/http'
import { pickPictures, pictureInfo } from '@/platform/media'
import { uploadBatch, uploadBody, uploadSliced, type StoredObject } from '@/platform/objectStorage'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { formatDateTime } from '@/utils/dates'

export interface UploadResult {
  /** The public address. */
  src: string
  path: LocalPath
}

const PROGRESS = '进度条'
type BatchNews = [state: typeof PROGRESS, progress: number] | [failure: Error | null, uploaded: UploadResult[]]

/** The user and the day are those of the app's start; the prefix does not change until the app ends. */
const prefix = `/upload/${storage.get('uid')}/${formatDateTime(new Date(), 'yyyy/mm/dd')}/`

const PICTURES = ['png', 'jpg', 'JPEG', 'gif', 'tga', 'svg']

/** Replaces an unknown extension by ".png". */
function pictureName(name: string): string {
  const [stem, extension = ''] = name.split('.')
  return PICTURES.includes(extension) ? name : `${stem}.png`
}

/** Makes `Location` the public address, without a scheme. */
const inPublic = (stored: StoredObject): StoredObject => ({
  ...stored,
  Location: publicAddress(stored.Location).replace(/^https?:\/\//, ''),
})

export function uploadFile(
  path: LocalPath,
  name: string,
  callback: (stored: StoredObject | null, failure?: Error) => void,
): void {
  uploadSliced(path, prefix + pictureName(name)).then(
    (stored) => callback(inPublic(stored)),
    (failure: Error) => callback(null, failure),
  )
}

/** Reports its progress, and at the end the first failure, if any, with the files that have arrived in their order. */
export function batchUploadFile(
  kind: string,
  files: { name: string; src: LocalPath }[],
  callback: (...news: BatchNews) => void,
): void {
  let progress = 0
  const advance = () => {
    progress += 2
    if (progress < 98) callback(PROGRESS, progress)
  }
  const keyOf = (name: string) => prefix + (kind === 'img' ? pictureName(name) : name)
  void uploadBatch(
    files.map(({ name, src }) => ({ path: src, key: keyOf(name) })),
    advance,
  ).then((results) => {
    const failure = results.find((result) => result instanceof Error) ?? null
    const uploaded = results.flatMap((result, at) =>
      result instanceof Error ? [] : [{ src: publicAddress(result.Location), path: files[at]!.src }],
    )
    callback(failure, uploaded)
  })
}

/** Uploads files and resolves when all have arrived. */
export const uploadAll = (
  kind: string,
  files: Parameters<typeof batchUploadFile>[1],
  advance: (percentage: number) => void = () => {},
): Promise<{ failure: Error | null; uploaded: UploadResult[] }> =>
  new Promise((resolve) =>
    batchUploadFile(kind, files, (...[state, news]) => {
      if (typeof news === 'number') advance(news)
      else resolve({ failure: state as Error | null, uploaded: news })
    }),
  )

export function uploadBlob(
  name: string,
  content: BlobPart,
  callback: (failure: Error | null, url?: string) => void,
): void {
  uploadBody(content instanceof Blob ? content : new Blob([content]), prefix + name).then(
    ({ Location }) => callback(null, publicAddress(Location)),
    (failure: Error) => callback(failure),
  )
}

export const getObjectUrl = async (key: string): Promise<unknown> =>
  (await callFunction('tencentcloud-plugin', { module: 'COS', action: 'getObjectURL', key })).result

/** One picture from the album goes to the backend itself, which answers its address. */
export async function chooseImage(callback: (link: string) => void): Promise<void> {
  const [picture] = await pickPictures(1, 'album')
  if (!picture) return
  const readable = await pictureInfo(picture.path).catch(() => null)
  if (!readable) return void toast('获取图片信息失败', { ms: 2000 })

  const headers = { Authorization: `Bearer ${useAppStore().token}` }
  const link = await showLoading(
    uploadForm(`${apiBaseUrl}/sys/upload`, picture.path, 'file', headers),
    '图片上传中',
    true,
  )
    .then((answer) => (JSON.parse(answer) as { link?: string }).link)
    .catch(() => undefined)
  if (link) callback(link)
  else void toast('上传图片失败', { ms: 2000 })
}
