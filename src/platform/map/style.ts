import type { LayerSpecification, StyleSpecification } from 'maplibre-gl'
import { placeNames } from './placeNames'
import { drawRelief, WORLD_EDGE } from './relief'

const colours = {
  land: '#f3f3ea',
  coast: '#9db2ab',
  deep: '#bfd4d9',
  grid: '#3a4e3a',
  river: '#c3d6da',
  seaName: '#567b85',
  landName: '#6b706d',
}

/** The sea gets paler towards the coast: colour, and how far out it reaches at the widest. */
const shallows: [colour: string, reach: number][] = [
  ['#c7dadd', 54],
  ['#cfdfe1', 39],
  ['#d8e5e5', 25],
  ['#e2ecea', 11],
]

const none: GeoJSON.FeatureCollection = { type: 'FeatureCollection', features: [] }

/** Lines of a thin net, closer together the nearer one looks. */
function net(step: number): GeoJSON.Feature {
  const lines: number[][][] = []
  for (let x = -180; x <= 180; x += step) lines.push([-85, 85].map((y) => [x, y]))
  for (let y = -80; y <= 80; y += step) lines.push([-180, 180].map((x) => [x, y]))
  return { type: 'Feature', properties: { step }, geometry: { type: 'MultiLineString', coordinates: lines } }
}

const nets: [step: number, from: number, to: number][] = [
  [20, 0, 3],
  [10, 3, 4],
  [5, 4, 5],
  [2, 5, 6.4],
  [1, 6.4, 7.6],
  [0.5, 7.6, 24],
]

/** Widths grow with the zoom up to the given one. */
const growing = (widest: number) =>
  ['interpolate', ['exponential', 1.4], ['zoom'], 1, widest * 0.08, 8, widest] as unknown as number

const round = { 'line-cap': 'round', 'line-join': 'round' } as const
const isArea = ['==', ['geometry-type'], 'Polygon'] as never
const isLine = ['==', ['geometry-type'], 'LineString'] as never

const nameLayer = (kind: 'sea' | 'land', layout: object, colour: string): LayerSpecification => ({
  id: `${kind}-names`,
  type: 'symbol',
  source: 'names',
  filter: ['all', ['==', ['get', 'kind'], kind], ['>=', ['zoom'], ['get', 'zoom']]],
  layout: { 'text-field': ['get', 'name'], 'text-padding': 24, 'text-max-width': 20, ...layout },
  paint: { 'text-color': colour },
})

/** Land and water without borders, drawn from outlines that ship with the app. */
export const builtInStyle = (): StyleSpecification => ({
  version: 8,
  sources: {
    land: { type: 'geojson', data: none },
    waters: { type: 'geojson', data: none },
    net: { type: 'geojson', data: { type: 'FeatureCollection', features: nets.map(([step]) => net(step)) } },
    names: { type: 'geojson', data: placeNames },
    relief: {
      type: 'image',
      url: drawRelief().toDataURL(),
      coordinates: [
        [-180, WORLD_EDGE],
        [180, WORLD_EDGE],
        [180, -WORLD_EDGE],
        [-180, -WORLD_EDGE],
      ],
    },
  },
  layers: [
    { id: 'sea', type: 'background', paint: { 'background-color': colours.deep } },
    ...shallows.map(([colour, reach], index): LayerSpecification => ({
      id: `shallow-${index}`,
      type: 'line',
      source: 'land',
      filter: isLine,
      layout: round,
      paint: { 'line-color': colour, 'line-width': growing(reach * 2) },
    })),
    { id: 'land', type: 'fill', source: 'land', filter: isArea, paint: { 'fill-color': colours.land } },
    { id: 'relief', type: 'raster', source: 'relief', layout: { visibility: 'none' } },
    {
      id: 'rivers',
      type: 'line',
      source: 'waters',
      filter: isLine,
      layout: round,
      paint: { 'line-color': colours.river, 'line-width': growing(2.4) },
    },
    {
      id: 'lakes',
      type: 'fill',
      source: 'waters',
      filter: isArea,
      paint: { 'fill-color': '#cfdfe1', 'fill-outline-color': colours.coast },
    },
    {
      id: 'coast',
      type: 'line',
      source: 'land',
      filter: isLine,
      layout: round,
      paint: { 'line-color': colours.coast, 'line-width': growing(1.2) },
    },
    ...nets.map(([step, minzoom, maxzoom]): LayerSpecification => ({
      id: `net-${step}`,
      type: 'line',
      source: 'net',
      filter: ['==', ['get', 'step'], step],
      minzoom,
      maxzoom,
      paint: { 'line-color': colours.grid, 'line-opacity': 0.09, 'line-width': 1 },
    })),
    nameLayer(
      'sea',
      { 'text-font': ['Songti SC', 'Noto Serif CJK SC'], 'text-size': 13, 'text-letter-spacing': 0.35 },
      colours.seaName,
    ),
    nameLayer('land', { 'text-font': ['PingFang SC', 'Noto Sans CJK SC'], 'text-size': 12 }, colours.landName),
  ],
})
