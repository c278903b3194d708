import { contentUrl } from '@/config/settings'
import { device } from '@/platform/device'

interface Processing {
  /** Scaled until it fits into the size, not cut to it. */
  whole?: boolean
  format?: 'webp' | 'jpg' | 'tpg'
  quality?: number
}

/** A picture as the content host processes it; the query tells how. */
export function processedPicture(address: string | undefined, query: string): string {
  if (!address || typeof address !== 'string') return ''
  return `${address}${address.includes('?') ? '&' : '?'}${query}`
}

/** Cut to the size; without a height scaled to the width. */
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

/** Cut to the box that shows it, in px, and as sharp as the phone is. Pictures of other hosts stay as they are. */
export function shownPicture(address: string | undefined, width: number, height: number): string {
  if (typeof address !== 'string') return ''
  if (!address.startsWith(contentUrl) || address.includes('?')) return address
  const { pixelRatio } = device()
  return sizedPicture(address, Math.round(pixelRatio * width), Math.round(pixelRatio * height))
}
