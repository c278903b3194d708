import { closed, linesOf, onMap, shoresOf, smoothed, unrolled, type Line, type Topology } from './outlines'
import { drawRelief } from './relief'
import { drawTile, levelOf, TILE, type Level, type World } from './tileDrawing'

/** The addresses of the files that they lie in. */
export interface Outlines {
  land: string
  waters: string
}

export interface TileRequest extends Outlines {
  z: number
  x: number
  y: number
  /** Pixels of the screen to one of the page. */
  scale: number
}

async function load(url: string): Promise<Topology> {
  return (await fetch(url)).json() as Promise<Topology>
}

async function readWorld({ land, waters }: Outlines): Promise<World> {
  const [earth, water] = await Promise.all([load(land), load(waters)])
  const placed = (lines: Line[]) => lines.map((line) => line.map(onMap))
  const outlines = linesOf(earth, 'land').map(unrolled)
  return {
    land: placed(outlines).map(closed),
    coasts: placed(outlines.flatMap(shoresOf)),
    lakes: placed(linesOf(water, 'lakes').map(smoothed)),
    rivers: placed(linesOf(water, 'rivers').map(smoothed)),
  }
}

const worlds = new Map<string, Promise<World>>()
function worldOf(outlines: Outlines): Promise<World> {
  const { land } = outlines
  const world = worlds.get(land) ?? readWorld(outlines)
  worlds.set(land, world)
  world.catch(() => worlds.delete(land))
  return world
}

/** The zooms looked at last; each takes megabytes. */
const levels = new Map<string, Level>()
const KEPT_LEVELS = 3
let relief: OffscreenCanvas | undefined

async function draw(request: TileRequest): Promise<ImageBitmap> {
  const { land, z, x, y, scale } = request
  const world = await worldOf(request)
  const key = `${z} ${land}`
  const level = levels.get(key) ?? levelOf(world, z)
  levels.delete(key)
  levels.set(key, level)
  if (levels.size > KEPT_LEVELS) levels.delete([...levels.keys()][0]!)
  relief ??= drawRelief()
  const canvas = new OffscreenCanvas(TILE * scale, TILE * scale)
  drawTile(canvas.getContext('2d')!, level, relief, z, x, y, scale)
  return canvas.transferToImageBitmap()
}

/** Draws the map's tiles beside the page's own work; outlines alone are read for later and told when ready. */
onmessage = async ({ data }: MessageEvent<TileRequest | Outlines>) => {
  try {
    if ('z' in data) {
      const tile = await draw(data)
      postMessage(tile, { transfer: [tile] })
    } else {
      await worldOf(data)
      postMessage(data.land)
    }
  } catch (failure) {
    console.warn('The land of the map was not drawn', failure)
    if ('z' in data) postMessage(null)
  }
}
