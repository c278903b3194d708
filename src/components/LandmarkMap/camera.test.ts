/*
 * Covers the camera's arithmetic, distance and flight time, and how views are put together from
 * records whose numbers may be texts or missing.
 */
import { expect, it } from 'vitest'
import { closeView, DEFAULT_VIEW, distanceKm, flightTime, themeView } from './camera'

it('measures distances along the earth', () => {
  const beijing = { latitude: 39.9042, longitude: 116.4074, scale: 3 }
  // Zero digits means that the result may be off by less than half a kilometre.
  expect(distanceKm(beijing, { latitude: 31.2304, longitude: 121.4737 })).toBeCloseTo(1067, 0)
  expect(distanceKm(beijing, beijing)).toBe(0)
})

// For 10 km, ln 10 ≈ 2.3 rounds to 2, so 2 * 260 = 520 ms; for 0.1 km the order is -2, giving 1 *
// 300.
it.each([
  [0, 0],
  [0.1, 300],
  [1, 280],
  [4, 270],
  [10, 520],
  [100, 1150],
  [5000, 1710],
  [20_000, 1800],
])('flies %d km in %d ms', (km, ms) => expect(flightTime(km)).toBe(ms))

it('takes the values that a theme gives, and keeps the present ones for the rest', () => {
  const theme = { id: 1, name: '观鸟圣地' }
  expect(themeView({ ...theme, defaultScale: '5', centerLatitude: '30', centerLongitude: 100 }, DEFAULT_VIEW)).toEqual({
    scale: 5,
    latitude: 30,
    longitude: 100,
  })
  // An empty text must not become 0, which `Number('')` would give.
  expect(themeView({ ...theme, defaultScale: '', centerLatitude: null }, DEFAULT_VIEW)).toEqual(DEFAULT_VIEW)
})

it('finds no view for a point without coordinates', () => {
  const point = { id: 1, latitude: 20, longitude: 110, scale: 5, scaleBar: 8 }
  // `scaleBar` wins over `scale`.
  expect(closeView(point, DEFAULT_VIEW)).toEqual({ latitude: 20, longitude: 110, scale: 8 })
  expect(closeView({ ...point, latitude: '不详' as never }, DEFAULT_VIEW)).toBeNull()
})
