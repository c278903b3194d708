import { readPixels } from '@/platform/canvas'

export interface Tint {
  r: number
  g: number
  b: number
  opacity: number
}

const SIDE = 40
const FIRST_ROW = 25
const STEP = 5
const BRIGHT = 180

/** The average of every fifth pixel (RGBA values in row order). A bright picture gets a stronger tint. */
export function tintOf(pixels: ArrayLike<number>): Tint {
  const sum = [0, 0, 0]
  let count = 0
  for (let at = 0; at < pixels.length; at += 4 * STEP, count += 1) {
    for (const channel of [0, 1, 2]) sum[channel]! += pixels[at + channel] ?? 0
  }
  const [r = 0, g = 0, b = 0] = sum.map((total) => Math.floor(total / count))
  const luminance = 0.299 * r + 0.587 * g + 0.114 * b
  return { r, g, b, opacity: luminance > BRIGHT ? 0.7 : 0.55 }
}

/** Keeps the tints, since a long list makes its cards anew when they come back into sight. */
const known = new Map<string, Tint>()
export const knownTint = (src: string) => known.get(src)

/** The average colour of the picture's lower part; null when the picture can't be read. */
export async function averageColor(src: string): Promise<Tint | null> {
  const before = known.get(src)
  if (before) return before
  try {
    const { data } = await readPixels(src, SIDE, SIDE)
    const tint = tintOf(data.subarray(4 * SIDE * FIRST_ROW))
    known.set(src, tint)
    return tint
  } catch (error) {
    console.debug('The picture keeps its dark shade', error)
    return null
  }
}

export function maskOf({ r, g, b, opacity }: Tint): string {
  const tint = (share: number, at: number) => `rgba(${r},${g},${b},${+(share * opacity).toFixed(4)}) ${at}%`
  return [
    'linear-gradient(to top, rgba(0,0,0,0.1) 0%, rgba(0,0,0,0.08) 30%, rgba(0,0,0,0) 65%)',
    `linear-gradient(to top, ${tint(1, 0)}, ${tint(0.6, 30)}, ${tint(0.25, 55)}, ${tint(0, 75)})`,
  ].join(', ')
}
