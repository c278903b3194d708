import { boxOf, clipped, meet, onMap, thinned, type Box, type Line, type Point } from './outlines'

const colours = {
  land: '#f3f3ea',
  coast: '#9db2ab',
  sea: '#bfd4d9',
  lake: '#cfdfe1',
  river: '#c0d4d9',
  net: 'rgba(58, 78, 58, 0.09)',
}

/** The sea gets paler towards the coast: colour, and how far out it reaches at the widest, in px. */
const shallows: [colour: string, reach: number][] = [
  ['#c7dadd', 54],
  ['#cfdfe1', 39],
  ['#d8e5e5', 25],
  ['#e2ecea', 11],
]

/** Degrees between the lines of the thin net, by zoom. */
const NET = [30, 20, 20, 10, 5, 2, 1, 0.5]
export const TILE = 512

/** Outlines in the map's unit square. */
export interface World {
  /** Closed along the map's edge, for the areas. */
  land: Line[]
  coasts: Line[]
  lakes: Line[]
  rivers: Line[]
}

interface Shape {
  line: Line
  box: Box
}

/** The outlines with no more points than one zoom can show. */
export interface Level {
  land: Shape[]
  coasts: Shape[]
  /** The coasts with fewer points, for the wide bands of shallow sea. */
  shelf: Shape[]
  lakes: Shape[]
  rivers: Shape[]
}

export function levelOf(world: World, zoom: number): Level {
  const pixel = 1 / (TILE * 2 ** zoom)
  const shapes = (lines: Line[], gap: number, smallest = 0) =>
    lines.flatMap((line): Shape[] => {
      const box = boxOf(line)
      if (Math.max(box[2] - box[0], box[3] - box[1]) < smallest * pixel) return []
      return [{ line: thinned(line, gap * pixel), box }]
    })
  return {
    land: shapes(world.land, 0.5, 0.7),
    coasts: shapes(world.coasts, 0.5, 0.7),
    shelf: shapes(world.coasts, 2.5, 0.7),
    lakes: shapes(world.lakes, 0.5, 2),
    rivers: shapes(world.rivers, 0.7),
  }
}

export interface TileRequest {
  z: number
  x: number
  y: number
  /** How many pixels of the screen one px takes. */
  scale: number
}

const comesInto = (box: Box, from: Point, to: Point): boolean =>
  Math.max(from[0], to[0]) >= box[0] &&
  Math.min(from[0], to[0]) <= box[2] &&
  Math.max(from[1], to[1]) >= box[1] &&
  Math.min(from[1], to[1]) <= box[3]

/** Places shapes on a tile's canvas. Lines are so wide that shapes up to `margin` tiles beside it reach into it. */
function placedIn({ z, x, y, scale }: TileRequest, margin: number) {
  const count = 2 ** z
  const side = TILE * scale
  const box: Box = [(x - margin) / count, (y - margin) / count, (x + 1 + margin) / count, (y + 1 + margin) / count]

  /** Land that crosses the date line also shows at the other end of the map. */
  function inTile(
    shapes: Shape[],
    draw: (line: Line, place: (value: number, axis: 0 | 1) => number, box: Box) => void,
  ) {
    for (const turn of [-1, 0, 1]) {
      const moved: Box = [box[0] - turn, box[1], box[2] - turn, box[3]]
      const place = (value: number, axis: 0 | 1) =>
        axis ? (value * count - y) * side : ((value + turn) * count - x) * side
      for (const shape of shapes) if (meet(shape.box, moved)) draw(shape.line, place, moved)
    }
  }

  function areas(shapes: Shape[]): Path2D {
    const path = new Path2D()
    inTile(shapes, (line, place, within) => {
      const part = clipped(line, within)
      for (const [index, point] of part.entries()) {
        if (index) path.lineTo(place(point[0], 0), place(point[1], 1))
        else path.moveTo(place(point[0], 0), place(point[1], 1))
      }
      if (part.length) path.closePath()
    })
    return path
  }

  function lines(shapes: Shape[]): Path2D {
    const path = new Path2D()
    inTile(shapes, (line, place, within) => {
      let isDrawing = false
      for (let index = 1; index < line.length; index += 1) {
        const [from, to] = [line[index - 1]!, line[index]!]
        const isNear = comesInto(within, from, to)
        if (isNear && !isDrawing) path.moveTo(place(from[0], 0), place(from[1], 1))
        if (isNear) path.lineTo(place(to[0], 0), place(to[1], 1))
        isDrawing = isNear
      }
    })
    return path
  }

  return { areas, lines }
}

/** The thin net of degrees. */
function netIn({ z, x, y, scale }: TileRequest): Path2D {
  const count = 2 ** z
  const side = TILE * scale
  const net = new Path2D()
  const step = NET[Math.min(z, NET.length - 1)]!
  for (let degree = -180; degree < 180; degree += step) {
    const [across, down] = onMap([degree, degree / 2])
    net.rect((across * count - x) * side, 0, scale, side)
    net.rect(0, (down * count - y) * side, side, scale)
  }
  return net
}

export function drawTile(
  context: OffscreenCanvasRenderingContext2D,
  level: Level,
  relief: CanvasImageSource,
  tile: TileRequest,
): void {
  const { z, x, y, scale } = tile
  const side = TILE * scale
  const wide = Math.min(1, 0.1 * 1.45 ** z)
  const { areas, lines } = placedIn(tile, (shallows[0]![1] * wide + 4) / TILE)

  function fill(path: Path2D, colour: string): void {
    context.fillStyle = colour
    context.fill(path, 'evenodd')
  }
  function stroke(path: Path2D, colour: string, width: number): void {
    context.strokeStyle = colour
    context.lineWidth = width * scale
    context.stroke(path)
  }

  context.lineJoin = context.lineCap = 'round'
  context.fillStyle = colours.sea
  context.fillRect(0, 0, side, side)
  const shelf = lines(level.shelf)
  for (const [colour, reach] of shallows) stroke(shelf, colour, 2 * reach * wide)

  const land = areas(level.land)
  fill(land, colours.land)
  context.save()
  context.clip(land, 'evenodd')
  context.drawImage(relief, -x * side, -y * side, 2 ** z * side, 2 ** z * side)
  stroke(lines(level.rivers), colours.river, 0.5 + 1.3 * wide)
  const lakes = areas(level.lakes)
  fill(lakes, colours.lake)
  stroke(lakes, colours.coast, 0.3 + 0.5 * wide)
  context.restore()
  stroke(lines(level.coasts), colours.coast, 0.5 + 0.7 * wide)

  context.fillStyle = colours.net
  context.fill(netIn(tile))
}
