/*
 * Checks which icon, size, stacking order and title `markersOf` gives each point, before and after
 * one is chosen.
 */
import { expect, it } from 'vitest'
import { contentUrl } from '@/config/settings'
import { markersOf } from './markers'

const place = { latitude: 20, longitude: 110, scale: 5, scaleBar: 8 }
/**
 * The last point has neither icons nor a name, so it exercises the fallbacks.
 */
const points = [
  { ...place, id: 7, toponym: '涠洲岛', unselectedIcon: 'whale.png', selectedIcon: 'whale-chosen.png' },
  { ...place, id: 12, unselectedIcon: 'bird.png', selectedIcon: 'bird-chosen.png' },
  { ...place, id: 13 },
]
const icons = (...given: Parameters<typeof markersOf>) => markersOf(...given).map(({ iconPath }) => iconPath)

it('shows the theme’s icon until a marker is chosen, then the points’ own', () => {
  expect(icons(points)).toEqual(['whale.png', 'bird.png', ''])
  expect(icons(points, 'theme.png')).toEqual(['theme.png', 'theme.png', 'theme.png'])
  // The chosen id is a text while the point's is a number, and they still match. Point 7 shows its
  // unselected icon, and point 13, having none, keeps the theme's.
  expect(icons(points, 'theme.png', '12')).toEqual(['whale.png', 'bird-chosen.png', 'theme.png'])
})

it('asks for pictures of the size of a marker', () => {
  const [icon] = icons([{ ...place, id: 1, unselectedIcon: `${contentUrl}/whale.png` }])
  // 50 is the marker's side, scaled by the pixel ratio to stay sharp.
  expect(icon).toContain(`/w/${50 * devicePixelRatio}/h/${50 * devicePixelRatio}/`)
})

it('lifts the chosen marker over the others and names each marker', () => {
  expect(markersOf(points, undefined, 7).map(({ zIndex, title }) => [zIndex, title])).toEqual([
    [15, '涠洲岛'],
    [5, '地标12'],
    [5, '地标13'],
  ])
})
