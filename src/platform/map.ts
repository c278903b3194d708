import { PlatformError } from './port'

export interface MapMarker {
  id: number | string
  latitude: number
  longitude: number
  iconPath: string
  width: number
  height: number
  zIndex?: number
  anchor?: { x: number; y: number }
  /** A photo is shown round, with a white ring; other pictures are drawn as they are. */
  isPhoto?: boolean
  /** Names the marker for people who do not see it. */
  title?: string
}

/** `scale` is the zoom: at 0, the world is one tile of 256 px. */
export interface MapView {
  longitude: number
  latitude: number
  scale: number
}

export interface MapHandle {
  view(): MapView
  /** Resolves when the map has arrived, or when another move has begun. */
  moveTo(to: Partial<MapView>, ms?: number): Promise<void>
}

interface Place {
  longitude: number
  latitude: number
}

const RADIUS = 6378245
const FLATNESS = 0.006693421622965943

const waves = (value: number, ...parts: [size: number, length: number][]) =>
  parts.reduce((sum, [size, length]) => sum + (size * 2 * Math.sin((value / length) * Math.PI)) / 3, 0)

/** Moves a place from a satellite receiver onto the grid of Chinese maps, which lies up to 700 m beside it. */
export function toChineseGrid({ longitude, latitude }: Place): Place {
  const inChina = longitude > 72.004 && longitude < 137.8347 && latitude > 0.8293 && latitude < 55.8271
  if (!inChina) return { longitude, latitude }
  const x = longitude - 105
  const y = latitude - 35
  const common = 0.1 * x * y + 0.2 * Math.sqrt(Math.abs(x))
  const ripple = waves(x, [20, 1 / 6], [20, 1 / 2])
  const north = -100 + 2 * x + 3 * y + 0.2 * y * y + common + ripple + waves(y, [20, 1], [40, 3], [160, 12], [320, 30])
  const east =
    300 +
    x +
    2 * y +
    0.1 * x * x +
    common -
    0.1 * Math.sqrt(Math.abs(x)) +
    ripple +
    waves(x, [20, 1], [40, 3], [150, 12], [300, 30])
  const angle = (latitude / 180) * Math.PI
  const bulge = 1 - FLATNESS * Math.sin(angle) ** 2
  return {
    latitude: latitude + (north * 180 * bulge * Math.sqrt(bulge)) / (RADIUS * (1 - FLATNESS) * Math.PI),
    longitude: longitude + (east * 180 * Math.sqrt(bulge)) / (RADIUS * Math.cos(angle) * Math.PI),
  }
}

export function locate(): Promise<Place> {
  return new Promise((resolve, reject) => {
    if (!navigator.geolocation) return reject(new PlatformError('This device does not tell its place'))
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(toChineseGrid(coords)),
      ({ code, message }) => reject(new PlatformError(message, code)),
      { timeout: 10_000 },
    )
  })
}
