import { type GeoJSONSource, Map as DrawnMap, ScaleControl, setWorkerUrl } from 'maplibre-gl'
import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url'
import 'maplibre-gl/dist/maplibre-gl.css'
import roughLandUrl from 'world-atlas/land-110m.json?url'
import landUrl from 'world-atlas/land-50m.json?url'
import fineLandUrl from 'world-atlas/land-10m.json?url'
import watersUrl from '@/static/map/waters.json?url'
import type { MapView } from '../map'
import { settings } from '../settings'
import { builtInStyle } from './style'

setWorkerUrl(workerUrl)

/** Here the coarse coast begins to show its corners. */
const FINE_ZOOM = 4

/** The map counts tiles of 512 px, its callers those of 256. */
export const cameraOf = ({ longitude, latitude, scale }: MapView) => ({
  center: [longitude, latitude] as [number, number],
  zoom: scale - 1,
})

export const viewOf = (map: DrawnMap): MapView => {
  const { lng, lat } = map.getCenter().wrap()
  return { longitude: lng, latitude: lat, scale: map.getZoom() + 1 }
}

function outlinesOf(url: string, kind: 'land' | 'waters'): Promise<string> {
  return new Promise((resolve, reject) => {
    const worker = new Worker(new URL('./outlines.worker.ts', import.meta.url), { type: 'module' })
    worker.onmessage = ({ data }: MessageEvent<Blob>) => {
      resolve(URL.createObjectURL(data))
      worker.terminate()
    }
    worker.onerror = reject
    worker.postMessage({ url: new URL(url, location.href).href, kind })
  })
}

/** Every map of the run draws the same outlines. */
const outlines = new Map<string, Promise<string>>()
function outlinesOnce(url: string, kind: 'land' | 'waters'): Promise<string> {
  const known = outlines.get(url) ?? outlinesOf(url, kind)
  known.catch(() => outlines.delete(url))
  outlines.set(url, known)
  return known
}

/** First the rough shape of the world, then its coasts; the finest once someone looks closer. */
function drawOutlines(map: DrawnMap): void {
  let closed = false
  const show = async (source: string, url: string, kind: 'land' | 'waters') => {
    const data = await outlinesOnce(url, kind).catch(() => null)
    if (data && !closed) await map.getSource<GeoJSONSource>(source)?.setData(data)
  }
  const drawFirst = async () => {
    await show('land', roughLandUrl, 'land')
    if (!closed) map.setLayoutProperty('relief', 'visibility', 'visible')
    await show('land', landUrl, 'land')
    await show('waters', watersUrl, 'waters')
  }
  const first = drawFirst()
  const lookCloser = () => {
    if (map.getZoom() < FINE_ZOOM) return
    map.off('zoom', lookCloser)
    void first.then(() => show('land', fineLandUrl, 'land'))
  }
  map.on('zoom', lookCloser)
  map.on('remove', () => (closed = true))
  lookCloser()
}

export function drawMap(container: HTMLElement, view: MapView, showScale: boolean): DrawnMap {
  const own = !settings.mapStyleUrl
  const map = new DrawnMap({
    container,
    style: own ? builtInStyle() : settings.mapStyleUrl,
    ...cameraOf(view),
    minZoom: 0.5,
    maxZoom: own ? 13 : 20,
    attributionControl: own ? false : { compact: true },
    dragRotate: false,
    pitchWithRotate: false,
    touchPitch: false,
    fadeDuration: 0,
    localIdeographFontFamily: 'sans-serif',
  })
  map.touchZoomRotate.disableRotation()
  map.keyboard.disableRotation()
  if (showScale) map.addControl(new ScaleControl({ maxWidth: 80 }), 'bottom-left')
  if (own) map.once('load', () => drawOutlines(map))
  return map
}
