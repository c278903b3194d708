import { contentUrl } from '@/config/settings'
import { pixelRatio } from '@/platform/device'

interface Processing {
  /** Scales the picture until it fits into the size, instead of cutting it. */
  whole?: boolean
  format?: 'webp' | 'jpg' | 'tpg'
  quality?: number
}

/** The address of a picture that the content host processes as the query says. */
export function processedPicture(address: string | undefined, query: string): string {
  if (!address || typeof address !== 'string') return ''
  return `${address}${address.includes('?') ? '&' : '?'}${query}`
}

/** Cuts the picture to the size. Without a height the picture is scaled to the width. */
export function sizedPicture(
  address: string | undefined,
  width: number,
  height?: number,
  { whole = !height, format = 'webp', quality }: Processing = {},
): string {
  const size = height ? `w/${width}/h/${height}` : `w/${width}`
  const end = quality ? `/q/${quality}` : ''
  return processedPicture(address, `imageView2/${whole ? 2 : 1}/${size}/format/${format}${end}`)
}

/** Cuts the picture to its box (in px), at the phone's sharpness. Pictures of other hosts stay as they are. */
export function shownPicture(address: string | undefined, width: number, height: number): string {
  if (typeof address !== 'string') return ''
  if (!address.startsWith(contentUrl) || address.includes('?')) return address
  const sharpness = pixelRatio()
  return sizedPicture(address, Math.round(sharpness * width), Math.round(sharpness * height))
}
