import type { LandmarkPoint, LandmarkThemeMap } from '@/api/records/landmark'
import type { MapView } from '@/platform/map'

export const DEFAULT_VIEW: Readonly<MapView> = {
  latitude: 18.50292332536556,
  longitude: 116.3798938153576,
  scale: 3,
}

const EARTH_RADIUS = 6371

/** The distance along the earth's surface, in km. */
export function distanceKm(from: MapView, to: Pick<MapView, 'latitude' | 'longitude'>): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const across = Math.sin(radians(to.longitude - from.longitude) / 2) ** 2
  const up = Math.sin(radians(to.latitude - from.latitude) / 2) ** 2
  const part = up + Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * across
  return EARTH_RADIUS * 2 * Math.atan2(Math.sqrt(part), Math.sqrt(1 - part))
}

/** How long a flight takes, in ms. It grows with the order of magnitude of the distance. */
export function flightTime(km: number): number {
  if (!km) return 0
  const order = Math.round(Math.log(km))
  return Math.max(order, 1) * (260 - 10 * (order - 2))
}

/** The backend sends numbers as texts, too. A missing, empty or wrong value gives undefined. */
function numberOf(value: unknown): number | undefined {
  if (value === null || value === undefined || value === '') return undefined
  const number = Number(value)
  return Number.isFinite(number) ? number : undefined
}

/** The theme's own view, with the values of `now` where the theme gives none. */
export const themeView = (theme: LandmarkThemeMap, now: MapView): MapView => ({
  scale: numberOf(theme.defaultScale) ?? now.scale,
  latitude: numberOf(theme.centerLatitude) ?? now.latitude,
  longitude: numberOf(theme.centerLongitude) ?? now.longitude,
})

/** The view that shows the point closely; null when the point has no coordinates. */
export function closeView(point: LandmarkPoint, now: MapView): MapView | null {
  const latitude = numberOf(point.latitude)
  const longitude = numberOf(point.longitude)
  if (latitude === undefined || longitude === undefined) return null
  return { latitude, longitude, scale: numberOf(point.scaleBar) ?? numberOf(point.scale) ?? now.scale }
}
