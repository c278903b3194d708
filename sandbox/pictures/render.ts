import type { Sharp } from 'sharp'
import type { Format, Processing } from './processing'

const encoders: Record<Format, (picture: Sharp, quality: number) => Sharp> = {
  jpeg: (picture, quality) => picture.flatten({ background: 'white' }).jpeg({ quality }),
  png: (picture) => picture.png(),
  // More effort would save a third of the bytes and take three times as long.
  webp: (picture, quality) => picture.webp({ quality, effort: 1 }),
}

/** `sharp` is loaded only when a picture has to be rendered: mostly an earlier run has done that. */
const open = async (picture: Buffer) => (await import('sharp')).default(picture, { failOn: 'none' })

/** The format of a picture, and its size as people see it, whichever way the camera was held. */
export async function readPicture(picture: Buffer) {
  const { format, autoOrient } = await (await open(picture)).metadata()
  return { format, size: [autoOrient.width, autoOrient.height] as const }
}

export async function render(picture: Buffer, { size, format, quality }: Processing): Promise<Buffer> {
  const sized = (await open(picture)).autoOrient().resize(...size)
  return encoders[format](sized, quality).toBuffer()
}

/** Node renders in four threads, which also read and compress files. One of them is always left free for that. */
let free = 3
const waiting: (() => void)[] = []

export async function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
  if (free) free -= 1
  else await new Promise<void>((begin) => waiting.push(begin))
  try {
    return await work()
  } finally {
    const next = waiting.shift()
    if (next) next()
    else free += 1
  }
}
