import type { LayerSpecification, StyleSpecification } from 'maplibre-gl'
import { tileAddress } from './landTiles'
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

/** Land and water without borders, drawn from outlines that ship with the app. */
export const builtInStyle: StyleSpecification = {
  version: 8,
  sources: {
    land: { type: 'raster', tiles: [tileAddress('coarse')], tileSize: 512, maxzoom: 11 },
    names: { type: 'geojson', data: placeNames },
  },
  layers: [
    { id: 'land', type: 'raster', source: 'land', paint: { 'raster-fade-duration': 150 } },
    nameLayer(
      'sea',
      { 'text-font': ['Songti SC', 'Noto Serif CJK SC'], 'text-size': 13 * growth, 'text-letter-spacing': 0.35 },
      '#567b85',
    ),
    nameLayer('land', { 'text-font': ['PingFang SC', 'Noto Sans CJK SC'], 'text-size': 12 * growth }, '#6b706d'),
  ],
}
