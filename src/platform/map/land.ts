import outlinesUrl from 'world-atlas/land-10m.json?url'
import watersUrl from '@/static/map/waters.json?url'
import { closed, linesOf, onMap, shoresOf, smoothed, unrolled, type Line, type Topology } from './outlines'
import { drawRelief } from './relief'
import { drawTile, levelOf, TILE, type Level, type TileRequest, type World } from './tileDrawing'

async function load(url: string): Promise<Topology> {
  return (await fetch(url)).json() as Promise<Topology>
}

async function readWorld(): Promise<World> {
  const [earth, water] = await Promise.all([load(outlinesUrl), load(watersUrl)])
  const placed = (lines: Line[]) => lines.map((line) => line.map(onMap))
  const outlines = placed(linesOf(earth, 'land').map(unrolled))
  return {
    land: outlines.map(closed),
    coasts: outlines.flatMap(shoresOf),
    lakes: placed(linesOf(water, 'lakes').map(smoothed)),
    rivers: placed(linesOf(water, 'rivers').map(smoothed)),
  }
}

let world: Promise<World> | undefined
let relief: OffscreenCanvas | undefined

/** Loads the outlines that every tile needs. After a failure, the next call tries again. */
export async function prepareLand(): Promise<World> {
  world ??= readWorld()
  relief ??= drawRelief()
  try {
    return await world
  } catch (failure) {
    world = undefined
    throw failure
  }
}

/** The outlines for the zooms that were shown last. Those of one zoom take megabytes. */
const levels = new Map<number, Level>()
const KEPT_LEVELS = 3

function levelAt(zoom: number, outlines: World): Level {
  const level = levels.get(zoom) ?? levelOf(outlines, zoom)
  levels.delete(zoom)
  levels.set(zoom, level)
  if (levels.size > KEPT_LEVELS) levels.delete([...levels.keys()][0]!)
  return level
}

export async function drawLand(tile: TileRequest): Promise<OffscreenCanvas> {
  const level = levelAt(tile.z, await prepareLand())
  const canvas = new OffscreenCanvas(TILE * tile.scale, TILE * tile.scale)
  // `willReadFrequently` keeps the drawing off the graphics card, which is slow at thousands of short lines.
  drawTile(canvas.getContext('2d', { willReadFrequently: true })!, level, relief!, tile)
  return canvas
}
