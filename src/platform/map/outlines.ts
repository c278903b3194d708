import { feature } from 'topojson-client'

export type Topology = Parameters<typeof feature>[0]
export type Point = [x: number, y: number]
export type Line = Point[]

/** Removes the jumps of 360° that a line makes where it crosses the date line. */
export function unrolled(line: Line): Line {
  let turn = 0
  let sum = 0
  const drawn = line.map(([x, y], index): Point => {
    const step = x - (line[index - 1]?.[0] ?? x)
    if (Math.abs(step) > 180) turn -= Math.sign(step) * 360
    sum += x + turn
    return [x + turn, y]
  })
  const home = Math.round(sum / line.length / 360) * 360
  return home ? drawn.map(([x, y]) => [x - home, y]) : drawn
}

/** Cuts the corners of a line that lies on a coarse grid, which brings its curves back. */
export function smoothed(line: Line): Line {
  const cut = line.slice(1).flatMap(([x, y], index): Line => {
    const [fromX, fromY] = line[index]!
    return [0.25, 0.75].map((part) => [fromX + (x - fromX) * part, fromY + (y - fromY) * part])
  })
  const first = line[0]!
  const last = line.at(-1)!
  return first[0] === last[0] && first[1] === last[1] ? [...cut, cut[0]!] : [first, ...cut, last]
}

/** All lines of a layer, including the outlines of its areas. */
export function linesOf(topology: Topology, layer: string): Line[] {
  const found = feature(topology, topology.objects[layer]!)
  const features = 'features' in found ? found.features : [found]
  return features.flatMap(({ geometry }): Line[] => {
    if (geometry.type === 'LineString') return [geometry.coordinates as Line]
    if (geometry.type === 'Polygon' || geometry.type === 'MultiLineString') return geometry.coordinates as Line[]
    return geometry.type === 'MultiPolygon' ? (geometry.coordinates.flat() as Line[]) : []
  })
}

export const EDGE = 85.0511

/** Places a point on the flat map, which is a square of side 1. */
export function onMap([longitude, latitude]: Point): Point {
  const angle = (Math.max(-EDGE, Math.min(EDGE, latitude)) * Math.PI) / 180
  return [longitude / 360 + 0.5, 0.5 - Math.log(Math.tan(Math.PI / 4 + angle / 2)) / (2 * Math.PI)]
}

/** Closes an outline. A coast that runs around a pole closes along the edge of the map. */
export function closed(ring: Line): Line {
  const first = ring[0]!
  const last = ring.at(-1)!
  if (first[0] === last[0]) return ring
  const edge = Math.round(last[1])
  return [...ring, [last[0], edge], [first[0], edge], first]
}

const isOnDateLine = ([x]: Point) => x % 1 === 0

/** The parts of an outline that are shore. The date line cuts some areas in two, and that cut is no shore. */
export function shoresOf(line: Line): Line[] {
  const shores: Line[] = [[]]
  for (const [index, point] of line.entries()) {
    if (index && isOnDateLine(point) && isOnDateLine(line[index - 1]!)) shores.push([])
    shores.at(-1)!.push(point)
  }
  return shores.filter((shore) => shore.length > 1)
}

/** Leaves out the points that lie nearer than `gap` to the one before. */
export function thinned(line: Line, gap: number): Line {
  let last = line[0]!
  return line.filter((point, index) => {
    const isKept = !index || index === line.length - 1 || Math.hypot(point[0] - last[0], point[1] - last[1]) >= gap
    if (isKept) last = point
    return isKept
  })
}

/** left, top, right, bottom */
export type Box = [number, number, number, number]

export function boxOf(line: Line): Box {
  const box: Box = [Infinity, Infinity, -Infinity, -Infinity]
  for (const [x, y] of line) {
    if (x < box[0]) box[0] = x
    if (y < box[1]) box[1] = y
    if (x > box[2]) box[2] = x
    if (y > box[3]) box[3] = y
  }
  return box
}

export const meet = (a: Box, b: Box): boolean => a[0] <= b[2] && a[2] >= b[0] && a[1] <= b[3] && a[3] >= b[1]

/** The part of an area that lies in the box. */
export function clipped(ring: Line, box: Box): Line {
  return [0, 1, 2, 3].reduce((points: Line, side) => {
    const axis = side % 2
    const edge = box[side]!
    const isIn = (point: Point) => (side < 2 ? point[axis]! >= edge : point[axis]! <= edge)
    const kept: Line = []
    let from = points.at(-1)
    for (const to of points) {
      if (isIn(to) !== isIn(from!)) {
        const part = (edge - from![axis]!) / (to[axis]! - from![axis]!)
        const crossing: Point = [from![0] + (to[0] - from![0]) * part, from![1] + (to[1] - from![1]) * part]
        crossing[axis] = edge
        kept.push(crossing)
      }
      if (isIn(to)) kept.push(to)
      from = to
    }
    return kept
  }, ring)
}
