import type {
  ImageSourceSpecification,
  LayerSpecification,
  RasterSourceSpecification,
  StyleSpecification,
} from 'maplibre-gl'
import world from '@/static/map/world.webp?inline'
import { tileAddress } from './landTiles'
import { EDGE } from './outlines'
import { placeNames } from './placeNames'

/** Names grow on tablets as the app's own texts do. */
const growth = Math.min(1.4, Math.max(1, innerWidth / 600))

const nameLayer = (kind: 'sea' | 'land', layout: object, colour: string): LayerSpecification => ({
  id: `${kind}-names`,
  type: 'symbol',
  source: 'names',
  filter: ['all', ['==', ['get', 'kind'], kind], ['>=', ['zoom'], ['get', 'zoom']]],
  layout: { 'text-field': ['get', 'name'], 'text-padding': 24, 'text-max-width': 20, ...layout },
  paint: { 'text-color': colour },
})

/** The corners of the whole map. */
const corners: ImageSourceSpecification['coordinates'] = [
  [-180, EDGE],
  [180, EDGE],
  [180, -EDGE],
  [-180, -EDGE],
]

const land: RasterSourceSpecification = { type: 'raster', tiles: [tileAddress], tileSize: 512, maxzoom: 11 }

const landLayer = (source: string, fade = 0): LayerSpecification => ({
  id: source,
  type: 'raster',
  source,
  paint: { 'raster-fade-duration': fade },
})

/**
 * Land and water without borders, drawn from outlines that ship with the app. Where the fine tiles have not come yet,
 * coarser layers show: tiles four times as large, a few of which reach far beyond the screen, or the whole world.
 */
export const builtInStyle: StyleSpecification = {
  version: 8,
  sources: {
    world: { type: 'image', url: world, coordinates: corners },
    surroundings: { ...land, tileSize: 2048, minzoom: 1, maxzoom: 9 },
    land,
    names: { type: 'geojson', data: placeNames },
  },
  layers: [
    landLayer('world'),
    landLayer('surroundings'),
    landLayer('land', 150),
    nameLayer(
      'sea',
      { 'text-font': ['Songti SC', 'Noto Serif CJK SC'], 'text-size': 13 * growth, 'text-letter-spacing': 0.35 },
      '#567b85',
    ),
    nameLayer('land', { 'text-font': ['PingFang SC', 'Noto Sans CJK SC'], 'text-size': 12 * growth }, '#6b706d'),
  ],
}
