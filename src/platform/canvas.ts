import { fileUrl, writeFile, type LocalPath } from './files'
import { fontsOf } from './fonts'
import { withoutTpg } from './pictureFormat'
import { PlatformError } from './port'

export interface Canvas {
  context: CanvasRenderingContext2D
  toFile(type?: 'png' | 'jpeg', quality?: number): Promise<LocalPath>
}

/** Drawings are measured in px of `width` × `height`. The file gets `ratio` times as many pixels each way. */
export function createCanvas(width: number, height: number, ratio = 1): Canvas {
  const element = document.createElement('canvas')
  element.width = Math.round(width * ratio)
  element.height = Math.round(height * ratio)
  const context = element.getContext('2d')
  if (!context) throw new PlatformError('Nothing can be drawn here')
  context.scale(ratio, ratio)

  async function toFile(type: 'png' | 'jpeg' = 'png', quality?: number): Promise<LocalPath> {
    const content = await new Promise<Blob | null>((done) => element.toBlob(done, `image/${type}`, quality))
    if (!content) throw new PlatformError('The drawing could not be saved')
    return writeFile(content, `drawing.${type}`)
  }
  return { context, toFile }
}

/** Loads a picture. One in a format that browsers can't decode is loaded again in another. */
export const decodable = <T>(src: string, load: (src: string) => Promise<T>): Promise<T> =>
  load(src).catch((failure: unknown) => {
    const other = withoutTpg(src)
    if (!other) throw failure
    return load(other)
  })

/** A picture whose pixels can be read once it is drawn. */
export const loadPicture = (src: string): Promise<HTMLImageElement> =>
  decodable(src, async (address) => {
    const picture = new Image()
    picture.crossOrigin = 'anonymous'
    picture.src = await fileUrl(address)
    await picture.decode()
    return picture
  })

/** Draws the middle part of a picture so that it fills the given size. */
export function drawFilling(
  context: CanvasRenderingContext2D,
  picture: HTMLImageElement,
  to: { width: number; height: number },
): void {
  const scale = Math.max(to.width / picture.width, to.height / picture.height)
  const [width, height] = [picture.width * scale, picture.height * scale]
  context.drawImage(picture, (to.width - width) / 2, (to.height - height) / 2, width, height)
}

/** Returns the address of a QR code without a margin. It can be read with a third of it covered. */
export async function qrCode(text: string, size: number): Promise<string> {
  const { encode } = await import('uqr')
  const { data } = encode(text, { ecc: 'H', border: 0 })
  const dots = data.flatMap((row, y) => row.flatMap((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : []))).join('')
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 ${data.length} ${data.length}" ` +
    `shape-rendering="crispEdges"><path fill="#fff" d="M0 0h${data.length}v${data.length}H0z"/><path d="${dots}"/></svg>`
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}

/** The pixels of a picture at the given size. The browser decodes it outside the page's thread, so lists scroll on. */
export const readPixels = (src: string, width: number, height: number): Promise<ImageData> =>
  decodable(src, async (address) => {
    const file = await fetch(await fileUrl(address))
    const picture = await createImageBitmap(await file.blob(), { resizeWidth: width, resizeHeight: height })
    const canvas = Object.assign(document.createElement('canvas'), { width, height })
    const context = canvas.getContext('2d', { willReadFrequently: true })
    if (!context) throw new PlatformError('Nothing can be drawn here')
    context.drawImage(picture, 0, 0, width, height)
    return context.getImageData(0, 0, width, height)
  })

/** Draws an element as it shows, with `scale` times its pixels. Pictures that have not loaded yet are missing. */
export async function elementToPng(element: HTMLElement, scale: number): Promise<Blob> {
  const { offsetWidth: width, offsetHeight: height } = element
  // By itself the renderer would fetch every file of every font.
  const [{ toBlob }, fontEmbedCSS] = await Promise.all([import('html-to-image'), fontsOf(element)])
  const picture = await toBlob(element, { width, height, pixelRatio: scale, fontEmbedCSS, includeQueryParams: true })
  if (!picture) throw new PlatformError('The element could not be drawn')
  return picture
}
