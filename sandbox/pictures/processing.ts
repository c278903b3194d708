import type { Size } from './address'

export type Format = 'jpeg' | 'png' | 'webp'

/** The size, format and quality in which a picture is asked for. */
export interface Processing {
  size: Size
  format: Format
  quality: number
}

/** Browsers can't show "tpg". It is missing here, so such a picture comes in the original's format. */
const formats = new Map<string | undefined, Format>([
  ['jpg', 'jpeg'],
  ['jpeg', 'jpeg'],
  ['png', 'png'],
  ['webp', 'webp'],
])

const within = (side: number) => Math.round(Math.min(4000, Math.max(1, side)))

/** The size after cutting (`imageView2/1`, `crop`) or fitting. Fractions come from pages that double a size. */
function sizeAsked(query: string, [width, height]: Size): Size {
  const side = (name: string) => Number(new RegExp(`/${name}/([\\d.]+)`).exec(query)?.[1])
  const box = /\/(crop|thumbnail)\/([\d.]+)x([\d.]+)/.exec(query)
  const w = Number(box?.[2] ?? side('w')) || Infinity
  const h = Number(box?.[3] ?? side('h')) || Infinity
  const cut = box?.[1] === 'crop' || query.includes('imageView2/1')
  if (cut && w < Infinity && h < Infinity) return [w, h]
  const scale = Math.min(1, w / width, h / height)
  return [width * scale, height * scale]
}

/** Reads a processing query, for a picture of that size and format. */
export function readProcessing(query: string, original: Size, format: string): Processing {
  const [width, height] = sizeAsked(query, original)
  const [, asked] = /\/format\/(\w+)/.exec(query) ?? []
  const [, quality] = /\/q(?:uality)?\/(\d+)/.exec(query) ?? []
  return {
    size: [within(width), within(height)],
    format: formats.get(asked) ?? formats.get(format) ?? 'webp',
    quality: Math.min(100, Number(quality) || 90),
  }
}
