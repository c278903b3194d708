import type { LandmarkThemeMap } from '../../src/api/records/landmark'
import { disc } from '../pictures'
import { landmarks } from '../world/landmarks'
import type { ThemeMap } from '../world/themeMaps'
import { landmarkPoint } from './landmark'

/** The part of a phone's map that nothing covers, and the whole world at zoom 0, in px. */
const ROOM = { width: 290, height: 340 }
const WORLD = 256

/** How far from the equator the map draws a latitude, as a share of the world's height. */
const rise = (latitude: number) => Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360)) / (2 * Math.PI)
const parallel = (height: number) => (Math.atan(Math.exp(height * 2 * Math.PI)) * 360) / Math.PI - 90

const ends = (values: number[]) => {
  const [from, to] = [Math.min(...values), Math.max(...values)]
  return { middle: (from + to) / 2, length: to - from }
}

/** The camera that shows all the places, across the date line where that is shorter. */
function cameraOver(places: { at: [latitude: number, longitude: number] }[]) {
  const longitudes = places.map(({ at }) => at[1])
  const [around, across] = [ends(longitudes), ends(longitudes.map((longitude) => (longitude + 360) % 360))]
  const width = across.length < around.length ? across : around
  const height = ends(places.map(({ at }) => rise(at[0])))
  const zoom = Math.log2(Math.min((ROOM.width * 360) / width.length, ROOM.height / height.length) / WORLD)
  return {
    defaultScale: Number(zoom.toFixed(1)),
    centerLatitude: Number(parallel(height.middle).toFixed(2)),
    centerLongitude: Number((width.middle > 180 ? width.middle - 360 : width.middle).toFixed(2)),
  }
}

export function themeMapRecord({ id, name, marker, landmarks: keys }: ThemeMap & { id: number }): LandmarkThemeMap {
  const places = keys.map((key) => landmarks[key])
  return {
    id,
    name,
    mapIcon: disc({ subject: marker, seed: id }),
    ...cameraOver(places),
    landmarkThemeList: places.map(landmarkPoint),
  }
}
