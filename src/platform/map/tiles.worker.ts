import type { Topology } from 'topojson-specification'
import { closed, linesOf, onMap, smoothed, unrolled, type Line } from './outlines'
import { drawRelief } from './relief'
import { drawTile, levelOf, TILE, type Level, type World } from './tileDrawing'

export interface TileRequest {
  /** Where the outlines lie. */
  land: string
  waters: string
  z: number
  x: number
  y: number
  /** Pixels of the screen to one of the page. */
  scale: number
}

async function load(url: string): Promise<Topology> {
  return (await fetch(url)).json() as Promise<Topology>
}

async function worldOf({ land, waters }: TileRequest): Promise<World> {
  const [earth, water] = await Promise.all([load(land), load(waters)])
  const placed = (lines: Line[]) => lines.map((line) => line.map(onMap))
  const coasts = placed(linesOf(earth, 'land').map(unrolled))
  return {
    land: coasts.map(closed),
    coasts,
    lakes: placed(linesOf(water, 'lakes').map(smoothed)),
    rivers: placed(linesOf(water, 'rivers').map(smoothed)),
  }
}

const worlds = new Map<string, Promise<World>>()
/** The zooms looked at last; each takes megabytes. */
const levels = new Map<string, Level>()
const KEPT_LEVELS = 3
let relief: OffscreenCanvas | undefined

async function draw(request: TileRequest): Promise<ImageBitmap> {
  const { land, z, x, y, scale } = request
  const coming = worlds.get(land) ?? worldOf(request)
  worlds.set(land, coming)
  coming.catch(() => worlds.delete(land))
  const world = await coming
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

/** Draws the map's tiles beside the page's own work, one after the other. */
onmessage = async ({ data }: MessageEvent<TileRequest>) => {
  const tile = await draw(data).catch((failure: unknown) => {
    console.warn('A tile of the map was not drawn', failure)
    return null
  })
  postMessage(tile, { transfer: tile ? [tile] : [] })
}
