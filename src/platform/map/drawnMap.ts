import { Map as DrawnMap, type RasterTileSource, ScaleControl, setWorkerUrl } from 'maplibre-gl'
import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url'
import 'maplibre-gl/dist/maplibre-gl.css'
import type { MapView } from '../map'
import { settings } from '../settings'
import { prepareLand, serveLand, tileAddress } from './landTiles'
import { builtInStyle } from './style'

setWorkerUrl(workerUrl)
serveLand()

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

/** The finest coasts come once someone looks closer. */
function refineLand(map: DrawnMap): void {
  let isOpen = true
  map.on('remove', () => (isOpen = false))
  const lookCloser = async () => {
    if (map.getZoom() < FINE_ZOOM) return
    map.off('zoomend', lookCloser)
    await prepareLand('fine')
    if (isOpen) map.getSource<RasterTileSource>('land')?.setTiles([tileAddress('fine')])
  }
  map.on('zoomend', lookCloser)
  void lookCloser()
}

export function drawMap(container: HTMLElement, view: MapView, showScale: boolean): DrawnMap {
  const own = !settings.mapStyleUrl
  const map = new DrawnMap({
    container,
    style: own ? builtInStyle : settings.mapStyleUrl,
    ...cameraOf(view),
    minZoom: 0.5,
    maxZoom: own ? 13 : 20,
    pixelRatio: Math.min(2, devicePixelRatio),
    attributionControl: own ? false : { compact: true },
    dragRotate: false,
    pitchWithRotate: false,
    touchPitch: false,
    localIdeographFontFamily: 'sans-serif',
  })
  map.touchZoomRotate.disableRotation()
  map.keyboard.disableRotation()
  if (showScale) map.addControl(new ScaleControl({ maxWidth: 80 }), 'bottom-left')
  if (own) map.once('load', () => refineLand(map))
  return map
}
