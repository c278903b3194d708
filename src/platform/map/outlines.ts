import { feature } from 'topojson-client'
import type { GeometryCollection, Topology } from 'topojson-specification'

type Point = [number, number]
type Line = Point[]

const line = (coordinates: Line): GeoJSON.Feature => ({
  type: 'Feature',
  properties: {},
  geometry: { type: 'LineString', coordinates },
})
const area = (coordinates: Line[]): GeoJSON.Feature => ({
  type: 'Feature',
  properties: {},
  geometry: { type: 'Polygon', coordinates },
})

/** Lines on the globe jump by 360° where they cross the date line; on the flat map they go on. */
export function unrolled(ring: Line): Line {
  let turn = 0
  let sum = 0
  const drawn = ring.map(([x, y], index): Point => {
    const step = x - (ring[index - 1]?.[0] ?? x)
    if (Math.abs(step) > 180) turn -= Math.sign(step) * 360
    sum += x + turn
    return [x + turn, y]
  })
  const home = Math.round(sum / ring.length / 360) * 360
  return home ? drawn.map(([x, y]) => [x - home, y]) : drawn
}

/** A coast that runs around a pole closes along the map's edge. */
export function closed(ring: Line): Line {
  const first = ring[0]!
  const last = ring.at(-1)!
  if (first[0] === last[0]) return ring
  const edge = last[1] < 0 ? -90 : 90
  return [...ring, [last[0], edge], [first[0], edge], first]
}

const onMap = (ring: Line) => ring.some(([, y]) => Math.abs(y) < 85)

/** The source lies on a coarse grid; cutting the corners brings the curves back. */
export function smoothed(points: Line): Line {
  const cut = points.slice(1).flatMap(([x, y], index): Line => {
    const [fromX, fromY] = points[index]!
    return [0.25, 0.75].map((part) => [fromX + (x - fromX) * part, fromY + (y - fromY) * part])
  })
  const first = points[0]!
  const last = points.at(-1)!
  return first[0] === last[0] && first[1] === last[1] ? [...cut, cut[0]!] : [first, ...cut, last]
}

function partsOf(topology: Topology, layer: string): { areas: Line[][]; lines: Line[] } {
  const { features } = feature(topology, topology.objects[layer] as GeometryCollection)
  const areas: Line[][] = []
  const lines: Line[] = []
  for (const { geometry } of features) {
    if (geometry.type === 'Polygon') areas.push(geometry.coordinates as Line[])
    if (geometry.type === 'MultiPolygon') areas.push(...(geometry.coordinates as Line[][]))
    if (geometry.type === 'LineString') lines.push(geometry.coordinates as Line)
    if (geometry.type === 'MultiLineString') lines.push(...(geometry.coordinates as Line[]))
  }
  return { areas, lines }
}

/** Land as areas, its coasts as lines: an area's own outline would also follow the edges of the map's tiles. */
export function landFeatures(topology: Topology): GeoJSON.Feature[] {
  const islands = partsOf(topology, 'land').areas.map((rings) => rings.map(unrolled).filter(onMap))
  return islands.flatMap((rings) => (rings.length ? [area(rings.map(closed)), ...rings.map(line)] : []))
}

export function waterFeatures(topology: Topology): GeoJSON.Feature[] {
  const lakes = partsOf(topology, 'lakes').areas
  const rivers = partsOf(topology, 'rivers').lines
  return [...lakes.map((rings) => area(rings.map(smoothed))), ...rivers.map((river) => line(smoothed(river)))]
}
