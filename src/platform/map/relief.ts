import { onMap } from './outlines'

/** Heights, dry and green lands as soft tints: middle, half its width and height in degrees, colour. */
type Tint = [longitude: number, latitude: number, width: number, height: number, colour: string]

const high = '176, 160, 128'
const dry = '226, 200, 140'
const green = '146, 178, 132'
const ice = '255, 255, 255'

const tints: Tint[] = [
  [86, 33.5, 16, 6, high],
  [97, 32, 9, 6, high],
  [80, 36.5, 9, 3, high],
  [84, 42.4, 12, 2, high],
  [97, 38.6, 6, 2, high],
  [98, 49, 12, 4, high],
  [108, 34, 5, 1.5, high],
  [102, 26, 6, 3.5, green],
  [101.5, 22, 5, 4, green],
  [111, 26, 7, 3.5, green],
  [128, 44, 5, 4, green],
  [121, 50, 4, 5, green],
  [83, 39, 8, 2.6, dry],
  [103, 41.5, 9, 3, dry],
  [60, 40, 9, 4, dry],
  [58, 32, 8, 4, dry],
  [45, 24, 9, 6, dry],
  [72, 27, 4, 3, dry],
  [77, 20, 4, 6, green],
  [8, 24, 20, 6.5, dry],
  [22, 25, 11, 5, dry],
  [20, 1, 11, 7, green],
  [36, 8, 5, 5, high],
  [35, -5, 4, 7, high],
  [21, -24, 7, 5, dry],
  [46.6, -19, 1.6, 5, green],
  [114, 1, 4.5, 3.5, green],
  [141, -5.4, 7, 1.8, green],
  [133, -25, 14, 6, dry],
  [10, 46.6, 6, 1.6, high],
  [43, 42.7, 6, 1.4, high],
  [60, 60, 3, 10, high],
  [25, 52, 16, 5, green],
  [95, 62, 34, 6, green],
  [-112, 44, 7, 10, high],
  [-122, 55, 6, 6, high],
  [-111, 35, 6, 4, dry],
  [-82, 37, 6, 5, green],
  [-86, 52, 14, 4, green],
  [-103, 24, 4, 5, dry],
  [-62, -5, 13, 8, green],
  [-69, -18, 2.6, 8, high],
  [-76, -8, 2.4, 7, high],
  [-47, -13, 7, 7, dry],
  [-69, -44, 2.6, 7, dry],
  [-41, 73, 10, 7, ice],
  [60, -80, 120, 9, ice],
  [-90, -80, 60, 7, ice],
]

const SIDE = 1024

const placeOf = (longitude: number, latitude: number) =>
  onMap([longitude, latitude]).map((part) => part * SIDE) as [number, number]

/** A number from 0 to 1 that looks random but is the same at every start. */
const scatter = (seed: number) => {
  const value = Math.sin(seed * 127.1) * 43758.5453
  return value - Math.floor(value)
}

const PATCHES = 40

/** The whole world in the map's projection. Many small patches make the edges of a tint as uneven as land is. */
export function drawRelief(): OffscreenCanvas {
  const canvas = new OffscreenCanvas(SIDE, SIDE)
  const context = canvas.getContext('2d')!
  for (const [index, [longitude, latitude, width, height, colour]] of tints.entries()) {
    const glow = context.createRadialGradient(0, 0, 0, 0, 0, 1)
    glow.addColorStop(0, `rgba(${colour}, 0.1)`)
    glow.addColorStop(0.5, `rgba(${colour}, 0.05)`)
    glow.addColorStop(1, `rgba(${colour}, 0)`)
    context.fillStyle = glow
    for (let patch = 0; patch < PATCHES; patch += 1) {
      const [turn, away, size] = [1, 2, 3].map((part) => scatter(index * 1000 + patch * 10 + part)) as [
        number,
        number,
        number,
      ]
      const reach = Math.sqrt(away) * 0.85
      const x = longitude + Math.cos(turn * 2 * Math.PI) * reach * width
      const y = latitude + Math.sin(turn * 2 * Math.PI) * reach * height
      const half = (0.2 + size * 0.4) * Math.min(width, height * 2)
      const [left, top] = placeOf(x - half, y + half / 1.6)
      const [right, bottom] = placeOf(x + half, y - half / 1.6)
      context.setTransform((right - left) / 2, 0, 0, (bottom - top) / 2, (left + right) / 2, (top + bottom) / 2)
      context.fillRect(-1, -1, 2, 2)
    }
  }
  // Half the size evens out the steps that so many faint layers leave.
  const softened = new OffscreenCanvas(SIDE / 2, SIDE / 2)
  softened.getContext('2d')!.drawImage(canvas, 0, 0, SIDE / 2, SIDE / 2)
  return softened
}
