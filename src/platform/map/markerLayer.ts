import type { GeoJSONSource, Map as DrawnMap } from 'maplibre-gl'
import { drawFilling, loadPicture } from '../canvas'
import type { MapMarker } from '../map'
import { onSecondTry } from '../secondTry'

const LAYER = 'markers'

export interface PlacedMarker {
  marker: MapMarker
  /** The middle of its picture, in px of the map. */
  x: number
  y: number
}

const iconOf = ({ iconPath, width, height }: MapMarker) => `${iconPath}|${width}x${height}`

/** From the marker's anchor to the middle of its picture. */
const shiftOf = ({ anchor = { x: 0.5, y: 1 }, width, height }: MapMarker): [number, number] => [
  (0.5 - anchor.x) * width,
  (0.5 - anchor.y) * height,
]

const featureOf = (marker: MapMarker): GeoJSON.Feature => ({
  type: 'Feature',
  id: String(marker.id),
  properties: { key: String(marker.id), icon: iconOf(marker), order: marker.zIndex ?? 0, shift: shiftOf(marker) },
  geometry: { type: 'Point', coordinates: [marker.longitude, marker.latitude] },
})

const isPlaced = ({ latitude, longitude }: MapMarker) => Number.isFinite(latitude) && Number.isFinite(longitude)

const drawnFields = ['latitude', 'longitude', 'iconPath', 'width', 'height', 'zIndex'] as const

function looksSame(a: MapMarker, b: MapMarker): boolean {
  return (
    drawnFields.every((field) => a[field] === b[field]) && a.anchor?.x === b.anchor?.x && a.anchor?.y === b.anchor?.y
  )
}

/** The changes that turn one list of markers into another. */
export function changesBetween(before: Map<string, MapMarker>, after: Map<string, MapMarker>) {
  const changed = [...after].filter(([id, marker]) => {
    const old = before.get(id)
    return !old || !looksSame(old, marker)
  })
  return {
    remove: [...before.keys()].filter((id) => !after.has(id)),
    add: changed.map(([, marker]) => featureOf(marker)),
  }
}

/** In ms. A marker whose picture takes longer shows as a plain disc until the picture comes. */
const PATIENCE = 400

function fillDisc(context: CanvasRenderingContext2D, { width, height }: MapMarker, color: string, part = 0.46): void {
  context.beginPath()
  context.fillStyle = color
  context.arc(width / 2, height / 2, Math.min(width, height) * part, 0, 2 * Math.PI)
  context.fill()
}

/** Draws a white disc for a picture that has not come. The one for a photo has a green point in its middle. */
function drawPlain(context: CanvasRenderingContext2D, marker: MapMarker): void {
  fillDisc(context, marker, '#fff')
  if (marker.isPhoto) fillDisc(context, marker, '#516850', 0.16)
}

const RING = 3

function drawPicture(context: CanvasRenderingContext2D, picture: HTMLImageElement, marker: MapMarker): void {
  const { width, height, isPhoto } = marker
  if (!isPhoto) return context.drawImage(picture, 0, 0, width, height)
  fillDisc(context, marker, '#fff')
  context.beginPath()
  context.arc(width / 2, height / 2, Math.min(width, height) * 0.46 - RING, 0, 2 * Math.PI)
  context.clip()
  drawFilling(context, picture, marker)
}

/** Draws all markers as symbols of the map: thousands cost no more than a few. */
export function createMarkerLayer(map: DrawnMap) {
  let shown = new Map<string, MapMarker>()
  const pictures = new Map<string, MapMarker>()
  const pixelRatio = Math.min(2, devicePixelRatio)

  function pixels({ width, height }: MapMarker, draw: (context: CanvasRenderingContext2D) => void): ImageData {
    const canvas = document.createElement('canvas')
    canvas.width = width * pixelRatio
    canvas.height = height * pixelRatio
    // Reading from a canvas on the graphics card would wait for all that the card has to draw.
    const context = canvas.getContext('2d', { willReadFrequently: true })!
    context.scale(pixelRatio, pixelRatio)
    draw(context)
    return context.getImageData(0, 0, canvas.width, canvas.height)
  }

  const missing = new Set<string>()
  async function pictureOf(name: string, marker: MapMarker): Promise<ImageData | null> {
    try {
      const picture = await loadPicture(marker.iconPath)
      return pixels(marker, (context) => drawPicture(context, picture, marker))
    } catch {
      missing.add(name)
      return null
    }
  }
  async function replacePlain(name: string, coming: Promise<ImageData | null>): Promise<void> {
    const picture = await coming
    if (!picture || !map.style) return
    map.updateImage(name, picture)
    // Otherwise the map would not show the picture before it moves.
    map.triggerRepaint()
  }

  async function addPicture(name: string): Promise<void> {
    const marker = pictures.get(name)
    if (!marker) return
    const coming = pictureOf(name, marker)
    const inTime = await Promise.race([coming, new Promise<null>((done) => setTimeout(done, PATIENCE, null))])
    if (!map.style) return
    map.addImage(name, inTime ?? pixels(marker, (context) => drawPlain(context, marker)), { pixelRatio })
    if (!inTime) void replacePlain(name, coming)
  }
  const stop = onSecondTry(() => {
    const names = [...missing]
    missing.clear()
    for (const name of names) void replacePlain(name, pictureOf(name, pictures.get(name)!))
  })
  map.once('remove', stop)

  /** The map asks for a picture once for each of its tiles, and waits for it. */
  const asked = new Map<string, Promise<void>>()
  map.setMissingStyleImageResolver((name) => {
    const answer = asked.get(name) ?? addPicture(name)
    asked.set(name, answer)
    return answer
  })
  map.addSource(LAYER, { type: 'geojson', data: { type: 'FeatureCollection', features: [] }, promoteId: 'key' })
  map.addLayer({
    id: LAYER,
    type: 'symbol',
    source: LAYER,
    layout: {
      'icon-image': ['get', 'icon'],
      'icon-offset': ['get', 'shift'],
      'icon-allow-overlap': true,
      'icon-ignore-placement': true,
      'symbol-sort-key': ['get', 'order'],
    },
  })

  return {
    set(markers: readonly MapMarker[]): void {
      const next = new Map(markers.filter(isPlaced).map((marker) => [String(marker.id), marker]))
      for (const marker of next.values()) pictures.set(iconOf(marker), marker)
      const changes = changesBetween(shown, next)
      shown = next
      if (changes.add.length || changes.remove.length) void map.getSource<GeoJSONSource>(LAYER)?.updateData(changes)
    },

    /** The markers on the screen, each in the copy of the world that is in view. */
    inView(): PlacedMarker[] {
      const { clientWidth, clientHeight } = map.getContainer()
      const middle = map.getCenter().lng
      return [...shown.values()].flatMap((marker) => {
        const turns = Math.round((middle - marker.longitude) / 360)
        const anchor = map.project([marker.longitude + turns * 360, marker.latitude])
        const [right, down] = shiftOf(marker)
        const [x, y] = [anchor.x + right, anchor.y + down]
        const isInView = x > 0 && y > 0 && x < clientWidth && y < clientHeight
        return isInView ? [{ marker, x, y }] : []
      })
    },
  }
}

/** The marker under a finger: the uppermost, and among equals the one whose middle is nearest. */
export function markerAt(placed: PlacedMarker[], x: number, y: number): MapMarker | null {
  const distance = (place: PlacedMarker) => Math.hypot(place.x - x, place.y - y)
  const hit = placed.filter(
    (place) => Math.abs(place.x - x) <= place.marker.width / 2 && Math.abs(place.y - y) <= place.marker.height / 2,
  )
  hit.sort((a, b) => (b.marker.zIndex ?? 0) - (a.marker.zIndex ?? 0) || distance(a) - distance(b))
  return hit[0]?.marker ?? null
}
