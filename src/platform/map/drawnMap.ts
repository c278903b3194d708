/*
 * Creates the map on the screen, either in the built-in style with land tiles from the app or in
 * the style that the settings name. Importing it already sets up the library's workers and the
 * land tiles, before any map exists. Callers' views pass through `cameraOf` on the way in and
 * `viewOf` on the way out.
 */
import { Map as DrawnMap, type ErrorEvent, ScaleControl, setWorkerUrl } from 'maplibre-gl'
import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url'
import 'maplibre-gl/dist/maplibre-gl.css'
import world from '@/static/map/world.webp?inline'
import type { MapView } from '../map'
import { secondTries } from '../secondTry'
import { settings } from '../settings'
import { serveLand, startWorker } from './landTiles'
import { onMap } from './outlines'
import { builtInStyle } from './style'

// Must come before `serveLand`, which starts the library's workers and so needs their address.
setWorkerUrl(workerUrl)
serveLand()

/** The map counts tiles of 512 px, its callers those of 256. */
export const cameraOf = ({ longitude, latitude, scale }: MapView) => ({
  center: [longitude, latitude] as [number, number],
  zoom: scale - 1,
})

/**
 * `wrap` brings the longitude back into -180 to 180 after the user has moved around the world: 190
 * becomes -170.
 */
export const viewOf = (map: DrawnMap): MapView => {
  const { lng, lat } = map.getCenter().wrap()
  return { longitude: lng, latitude: lat, scale: map.getZoom() + 1 }
}

/** A small picture of the world, which stands behind the map until it has drawn itself. */
export function backdropOf({ longitude, latitude, scale }: MapView) {
  if (settings.mapStyleUrl) return undefined
  const side = 256 * 2 ** scale
  // `onMap` gives fractions of the world's width. At scale 3 a side is 2048 px, so a place at 0.75
  // moves the centred picture by -512 px.
  const [left, top] = onMap([longitude, latitude]).map((part) => `calc(50% + ${(0.5 - part) * side}px)`)
  return { backgroundImage: `url(${world})`, backgroundPosition: `${left} ${top}`, backgroundSize: `${side}px` }
}

/** Tiles that did not come are asked for again. */
function askAgain(map: DrawnMap): void {
  const tries = secondTries(() => {
    for (const source of ['surroundings', 'land']) map.refreshTiles(source)
  })
  // The library logs errors itself only while nobody listens, so those that concern no tile are
  // logged here.
  map.on('error', ({ error, tile }: ErrorEvent & { tile?: unknown }) => {
    if (tile) tries.failed()
    else console.error(error)
  })
  map.on('remove', tries.end)
}

export function drawMap(container: HTMLElement, view: MapView, showScale: boolean): DrawnMap {
  const own = !settings.mapStyleUrl
  // These zooms count tiles of 512 px: a `maxZoom` of 13 is a `scale` of 14 to callers.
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
  // Turns off only the turning and keeps the pinch zoom. A `MapView` has no direction, so a turned
  // map could not be told to callers.
  map.touchZoomRotate.disableRotation()
  map.keyboard.disableRotation()
  if (showScale) map.addControl(new ScaleControl({ maxWidth: 100 }), 'bottom-left')
  if (own) {
    askAgain(map)
    map.once('load', startWorker)
  }
  return map
}
