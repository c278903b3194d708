/*
 * Checks the calculations behind the map with numbers small enough to follow by hand, without
 * drawing a map. They cover the shift to the Chinese grid, the preparation of outlines for tiles,
 * and the comparing and hitting of markers.
 */
import { describe, expect, it } from 'vitest'
import { toChineseGrid } from './map'
import { clipped, closed, shoresOf, thinned, unrolled } from './map/outlines'
import { changesBetween, markerAt } from './map/markerLayer'
import type { MapMarker } from './map'

/**
 * Each call makes a new object, so two markers with the same id and contents are equal but not
 * identical.
 */
const marker = (id: number, more: Partial<MapMarker> = {}): MapMarker => ({
  id,
  latitude: 20,
  longitude: 110,
  iconPath: 'a.png',
  width: 50,
  height: 50,
  ...more,
})

describe('the phone’s place', () => {
  it('is told on the grid of Chinese maps, within China only', () => {
    const beijing = toChineseGrid({ longitude: 116.404, latitude: 39.915 })
    // Six digits allow a difference of half a millionth of a degree, about 5 cm on the ground.
    expect(beijing.longitude).toBeCloseTo(116.410244, 6)
    expect(beijing.latitude).toBeCloseTo(39.916404, 6)
    const nairobi = { longitude: 36.82, latitude: -1.29 }
    expect(toChineseGrid(nairobi)).toEqual(nairobi)
  })
})

describe('outlines', () => {
  it('go on over the date line, where most of the land lies', () => {
    const ring = unrolled([
      [-180, 60],
      [-175, 65],
      [179, 62],
      [90, 62],
      [-180, 60],
    ])
    // -180 and -175 gain 360, so the step from 185 to 179 is 6 degrees instead of 354.
    expect(ring.map(([x]) => x)).toEqual([180, 185, 179, 90, 180])
  })

  it('are no shore where the date line cuts them', () => {
    const east: [number, number][] = [
      [0.9, 0.3],
      [1, 0.4],
      [1, 0.2],
      [0.9, 0.2],
    ]
    // Here x runs from 0 to 1 across the map. The edge between the second and third points lies on
    // x = 1, so the ring is cut there into two lines.
    expect(shoresOf(east)).toEqual([east.slice(0, 2), east.slice(2)])
  })

  it('close around a pole along the edge of the map', () => {
    const coast: [number, number][] = [
      [0, 0.9],
      [0.5, 0.8],
      [1, 0.9],
    ]
    // The coast ends at the other side of the map, so both corners at y = 1 and then the first
    // point are added.
    expect(closed(coast)).toEqual([...coast, [1, 1], [0, 1], [0, 0.9]])
  })
})

describe('a tile', () => {
  it('gets its part of an area, corners included', () => {
    const triangle: [number, number][] = [
      [0, 0],
      [4, 0],
      [0, 4],
    ]
    const part = clipped(triangle, [1, 1, 5, 5])
    expect(part).toHaveLength(3)
    // The slanted side, x + y = 4, meets the box at (3, 1) and (1, 3); (1, 1) is the box's own
    // corner. The order is left open, and the length check rules out extra points.
    expect(part).toEqual(
      expect.arrayContaining([
        [1, 1],
        [3, 1],
        [1, 3],
      ]),
    )
    expect(clipped(triangle, [5, 5, 6, 6])).toEqual([])
  })

  it('leaves out points that nobody could tell apart', () => {
    const line = [0, 0.2, 0.4, 1.1, 1.2].map((x): [number, number] => [x, 0])
    // 0.2 and 0.4 are less than 1 away from the kept 0. 1.2 is just as close to 1.1 but stays,
    // being the end of the line.
    expect(thinned(line, 1).map(([x]) => x)).toEqual([0, 1.1, 1.2])
  })
})

describe('markers', () => {
  it('are patched by id', () => {
    const list = (...markers: MapMarker[]) => new Map(markers.map((one) => [String(one.id), one]))
    const changes = changesBetween(
      list(marker(1), marker(2), marker(3)),
      list(marker(2, { zIndex: 15 }), marker(3), marker(4)),
    )
    expect(changes.remove).toEqual(['1'])
    // A changed marker is added again without being removed first. Marker 3 is a new object with
    // the same contents and must not appear.
    expect(changes.add.map(({ id }) => id)).toEqual(['2', '4'])
  })

  it('are hit where one sees them: the uppermost, then the nearest', () => {
    const placed = [
      { marker: marker(1), x: 100, y: 100 },
      { marker: marker(2), x: 120, y: 100 },
      { marker: marker(3, { zIndex: 15 }), x: 140, y: 100 },
    ]
    // 108 is 8 px from marker 1 and 12 from marker 2. At 118 marker 2 is nearest, yet marker 3
    // wins by its `zIndex`.
    expect(markerAt(placed, 108, 100)?.id).toBe(1)
    expect(markerAt(placed, 118, 100)?.id).toBe(3)
    expect(markerAt(placed, 100, 130)).toBeNull()
  })
})
