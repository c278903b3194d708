/*
 * Checks `placeParts` in two ways: exact places for one ordinary phone, and the order of all edges
 * for many windows and text lengths. The second test lists the edges from top to bottom through
 * `edgesOf` and expects that list to be sorted already.
 */
import { expect, test } from 'vitest'
import { pad, phone, placeParts, type PosterStyle } from './posterLayout'

const usual = { width: 390, height: 800 }

test('with enough room the texts have their usual distances below the whole cover', () => {
  // The height exceeds the width by 410, so the text lies at 390 + 20.5 + 15 = 425.5 and the facts
  // at 390 + 41 + 24 = 455.
  const { cover, text, facts, closing } = placeParts(phone, usual, 1, 3)
  expect([cover, text, facts, closing?.slogan, closing?.bar].map((place) => place?.toFixed(1))).toEqual([
    '390.0',
    '425.5',
    '455.0',
    '542.5',
    '563.0',
  ])
})

const windows = [
  [320, 480],
  [375, 603],
  [390, 800],
  [673, 797],
  [733, 783],
  [820, 1136],
  [1024, 1322],
] as const

test.for([
  ['phone', phone],
  ['iPad', pad],
] as const)('nothing lies over anything else, whatever the window and the texts: %s', ([, style]) => {
  // The iPad design is tried only in windows wider than 700, the phone design in all of them.
  for (const [width, height] of windows.filter(([wide]) => style === phone || wide > 700))
    for (const lines of [0, 1, 3, 6, 40])
      for (const facts of [0, 3, 5]) {
        const edges = edgesOf(style, { width, height }, lines, facts)
        // A part that reached into the next one would put a larger number before a smaller one.
        // Edges that merely touch still pass.
        expect(edges, `${width} × ${height}, ${lines} and ${facts} lines`).toEqual(edges.toSorted((a, b) => a - b))
      }
})

/** The edges of all parts, from the badge down to the poster's end. */
function edgesOf(style: PosterStyle, size: { width: number; height: number }, wanted: number, facts: number): number[] {
  const { badge, plate, bar } = style
  const { size: letters, step } = style.text
  const places = placeParts(style, size, wanted, facts)
  const plateTop = places.cover - plate.above * size.width
  // The layout gives middles, which are widened by half the letter size on both sides below. Parts
  // without lines add no edges.
  const texts = [
    ...Array.from({ length: places.lines }, (_, row) => places.text + row * step),
    ...Array.from({ length: facts }, (_, row) => places.facts + row * step),
    ...(places.closing ? [places.closing.slogan] : []),
  ]
  return [
    badge.top + badge.height,
    plateTop,
    plateTop + plate.height,
    places.cover,
    ...texts.flatMap((middle) => [middle - letters / 2, middle + letters / 2]),
    ...(places.closing ? [places.closing.bar, places.closing.bar + bar.height] : []),
    places.separator,
    places.code,
    places.code + 0.15 * size.width,
    size.height,
  ]
}
