/*
 * Paints four rows of hills from far to near, each lower on the sheet and flatter than the last.
 * Haze goes between the rows but not over the nearest. The farthest row stays plain, while the
 * others get terraces and groves that grow larger towards the eye.
 */
import { mix } from './colour'
import { type Land, along, below, hazeBand, horizon, rolling, tone } from './land'
import { inLight } from './light'
import { broadleaves } from './trees'

/** Green hills, one behind the other, with terraces on their slopes and groves on their backs. */
export function drawHills(land: Land) {
  const { sheet, colours } = land
  ;[0.8, 0.6, 0.4, 0.18].forEach((distance, row) => {
    const line = rolling(land.chance(`hill${row}`), 38 + row * 6.6, 8 - row * 1.4, 0.5)
    const green = mix(inLight('#739A58', colours, distance), tone(land, 1 - distance), 0.22)
    sheet.shape(below(land, line, horizon + 1), sheet.fade([green, mix(green, colours.haze, 0.55)]))
    if (row) {
      let terraces = ''
      // Each terrace lies another 13% of the way from the crest to a level just below the horizon,
      // so the lines flatten downwards: the fourth keeps 48% of the crest's swing.
      for (let step = 1; step < 5; step++)
        terraces += along(
          land,
          (x) => line(x) * (1 - step * 0.13) + (horizon + 3) * step * 0.13 + Math.sin(x / 11 + step) * 0.4,
        )
      sheet.strokes(terraces, mix(green, colours.lit, 0.35), 0.16 + row * 0.06, 0.5)
      broadleaves(land, `hill${row}`, line, 1.3 + row * 0.85, mix(green, colours.deep, 0.22 + row * 0.08))
    }
    if (row < 3) hazeBand(land, 42 + row * 6, 12, 0.35)
  })
}
