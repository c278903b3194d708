import { expect, test } from 'vitest'
import { padLayout, phoneLayout } from './posterLayout'

const phone = phoneLayout({ width: 400, height: 800 })
const smallPhone = phoneLayout({ width: 320, height: 520 })
const pad = padLayout({ width: 800, height: 1100 })

test.for([
  ['one line on a phone', phone, 1, 3, { facts: 464, slogan: 550.2, bar: 570.2 }],
  ['no facts', phone, 1, 0, { facts: 464, slogan: 550.2, bar: 570.2 }],
  ['many lines push the slogan up to the facts', phone, 4, 3, { facts: 536, slogan: 617, bar: 637 }],
  ['no room for slogan and bar', smallPhone, 2, 3, { facts: 388, slogan: null, bar: null }],
  ['an iPad', pad, 1, 3, { facts: 495, slogan: 622, bar: 667 }],
  ['many lines on an iPad', pad, 4, 3, { facts: 615, slogan: 735, bar: 780 }],
] as const)('below the description: %s', ([, layout, lines, facts, places]) => {
  const below = layout.below(lines, facts)
  const rounded = Object.entries(below).map(([name, place]) => [name, place && Number(place.toFixed(1))])
  expect(Object.fromEntries(rounded)).toEqual(places)
})

test('the code stands whole on the poster, in wide windows too', () => {
  const size = { width: 820, height: 1136 }
  expect(phoneLayout(size).code + 0.15 * size.width).toBeLessThan(size.height)
})
