import { watch } from 'vue'
import { createCanvas, decodable, drawFilling, loadPicture } from './canvas'
import { download, fileUrl, isLocalPath, readFile, sharedUrl, writeFile, type LocalPath } from './files'
import { askUser, toast } from './feedback'
import { closeOnBack, frontScope, keepShown } from './lifecycle'
import { coverApp } from './modal'
import { withoutTpg } from './pictureFormat'
import { ownPort, PlatformError } from './port'

export interface PickedFile {
  path: LocalPath
  name: string
  size: number
}
export type PickSource = 'camera' | 'album' | 'both'

const PICK_NOW = { title: '提示', content: '是否继续选择？', confirmText: '继续' }

async function pick(accept: string, count: number, from: PickSource): Promise<PickedFile[]> {
  // Browsers open a picker only soon after a tap, and the phone may have asked for a permission meanwhile.
  if (navigator.userActivation?.isActive === false && !(await askUser(PICK_NOW))) return []
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept, multiple: count > 1, hidden: true })
  if (from === 'camera') input.capture = 'environment'
  document.body.append(input)
  const chosen = new Promise<File[]>((resolve) => {
    input.addEventListener('change', () => resolve([...(input.files ?? [])].slice(0, count)))
    input.addEventListener('cancel', () => resolve([]))
  })
  input.click()
  const files = await keepShown(chosen)
  input.remove()
  return Promise.all(
    files.map(async (file) => ({ path: await writeFile(file, file.name), name: file.name, size: file.size })),
  )
}

/** Originals, in the order picked; none when cancelled. */
export const pickPictures = (count: number, from: PickSource = 'both'): Promise<PickedFile[]> =>
  pick('image/*', count, from)

/** `duration` is in seconds; nothing when cancelled. */
export async function pickVideo(from: PickSource = 'both'): Promise<(PickedFile & { duration: number }) | null> {
  const [file] = await pick('video/*', 1, from)
  return file ? { ...file, duration: (await openVideo(file.path)).duration } : null
}

const happens = (video: HTMLVideoElement, event: string) =>
  new Promise((resolve, reject) => {
    video.addEventListener(event, resolve, { once: true })
    video.addEventListener('error', () => reject(new PlatformError('The video cannot be shown')), { once: true })
  })

async function openVideo(path: LocalPath): Promise<HTMLVideoElement> {
  const video = document.createElement('video')
  Object.assign(video, { muted: true, playsInline: true, preload: 'auto', src: await fileUrl(path) })
  await happens(video, 'loadedmetadata')
  return video
}

/** A frame from just after the beginning, since many videos open in black. */
export async function videoCover(path: LocalPath): Promise<LocalPath> {
  const video = await openVideo(path)
  video.currentTime = Math.min(0.1, video.duration / 2)
  await happens(video, 'seeked')
  const cover = createCanvas(video.videoWidth, video.videoHeight)
  cover.context.drawImage(video, 0, 0)
  return cover.toFile('jpeg')
}

/** `path` is a copy on the phone. */
export const pictureInfo = (src: string): Promise<{ path: LocalPath; width: number; height: number }> =>
  decodable(src, async (address) => {
    const { status, path } = isLocalPath(address) ? { status: 200, path: address } : await download(address)
    if (status !== 200) throw new PlatformError('The picture could not be fetched', status)
    const { width, height } = await loadPicture(path)
    return { path, width, height }
  })

/** Fills the size asked for from the middle of the picture; `quality` is 0 to 100. */
export async function compressPicture(
  src: LocalPath,
  to: { path?: LocalPath; width: number; height: number; quality: number },
): Promise<LocalPath> {
  const picture = await loadPicture(src)
  const { context, toFile } = createCanvas(to.width, to.height)
  context.fillStyle = '#fff'
  context.fillRect(0, 0, to.width, to.height)
  drawFilling(context, picture, to)
  const drawn = await toFile('jpeg', to.quality / 100)
  return to.path ? writeFile(await readFile(drawn), to.path) : drawn
}

/** A browser has no album, so there this is a download. */
export async function saveToAlbum(path: LocalPath): Promise<void> {
  const album = ownPort('album')
  if (album.save) return keepShown(album.save(await sharedUrl(path)))
  const link = document.createElement('a')
  link.href = await fileUrl(path)
  link.download = path.split('/').pop() ?? ''
  link.click()
}

/** In ms. A touch so soon after opening is the second half of a double tap, and does not close the pictures. */
const HASTE = 600

let previews = 0

/** Full screen, from `start` on: a place in the list, or one of the addresses. Resolves when open. */
export async function previewPictures(srcs: string[], start: number | string = 0): Promise<void> {
  const mine = ++previews
  const page = frontScope()
  try {
    const [{ showImagePreview }, images] = await Promise.all([
      import('vant/es/image-preview'),
      Promise.all(srcs.map((src) => fileUrl(withoutTpg(src) ?? src))),
      import('vant/es/image-preview/style'),
      import('./previewPictures.css'),
    ])
    // While the first ones are on their way, the user may tap again or leave the page.
    if (mine !== previews || frontScope() !== page) return
    const openedAt = performance.now()
    let forget = () => {}
    const preview = showImagePreview({
      images,
      startPosition: typeof start === 'string' ? Math.max(0, srcs.indexOf(start)) : start,
      closeOnPopstate: false,
      beforeClose: () => performance.now() - openedAt > HASTE,
      onClose: () => forget(),
    })
    const close = () => preview?.close()
    const forgetBack = closeOnBack(close)
    // A tapped notification may open another page, which the pictures would hide.
    const forgetPage = watch(frontScope, close)
    const uncover = coverApp()
    forget = () => {
      forgetBack()
      forgetPage()
      uncover()
    }
  } catch (failure) {
    console.warn(failure)
    if (mine === previews) void toast('图片打开失败，请检查网络情况')
  }
}
