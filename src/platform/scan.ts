import { createCanvas, loadPicture } from './canvas'
import { pickPictures } from './media'
import { PlatformError } from './port'

/** A code is found faster in a smaller picture. */
const LARGEST = 1200

/** Photographs a QR code and reads it; '' when cancelled. */
export async function scanCode(): Promise<string> {
  const [photo] = await pickPictures(1, 'camera')
  if (!photo) return ''
  const [{ default: read }, picture] = await Promise.all([import('jsqr'), loadPicture(photo.path)])
  const scale = Math.min(1, LARGEST / Math.max(picture.naturalWidth, picture.naturalHeight))
  const width = Math.round(picture.naturalWidth * scale)
  const height = Math.round(picture.naturalHeight * scale)
  const { context } = createCanvas(width, height)
  context.drawImage(picture, 0, 0, width, height)
  const code = read(context.getImageData(0, 0, width, height).data, width, height)
  if (!code) throw new PlatformError('There is no code in the picture')
  return code.data
}
