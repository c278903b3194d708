import { mix } from './colour'
import { type Land, horizon, places } from './land'
import { inLight } from './light'
import { svg } from './sheet'

/** Rows of dunes: a long bright slope, and a shaded one behind the sharp, winding crest. */
export function drawDunes(land: Land) {
  const { sheet, colours, sun } = land
  const foot = horizon + 1
  ;['#EBC48F', '#DFA96C', '#CC8B4D'].forEach((sand, row) => {
    const distance = 0.55 - row * 0.22
    const bright = inLight(sand, colours, distance)
    const shade = mix(bright, colours.deep, 0.34 - distance * 0.3)
    const [brightFill, shadeFill] = [
      sheet.fade([bright, mix(bright, colours.haze, 0.25)]),
      sheet.fade([shade, mix(shade, colours.haze, 0.3)]),
    ]
    for (const { x, chance } of places(land, `dune${row}`, 46, 90)) {
      const top = 36 + row * 8.5 + chance(0, 6)
      const rise = foot - top
      const wide = rise * chance(2, 2.8)
      const side = sun.x < x ? 1 : -1
      const up = svg`M${x - side * wide} ${foot}C${x - side * wide * 0.55} ${foot - rise * 0.16} ${x - side * wide * 0.3} ${top} ${x} ${top}`
      const down = svg`C${x + side * wide * 0.22} ${top + rise * 0.28} ${x + side * wide * 0.5} ${foot - rise * 0.1} ${x + side * wide * 0.9} ${foot}z`
      sheet.shape(up + down, brightFill)
      sheet.shape(
        svg`M${x} ${top}${down.slice(0, -1)}H${x - side * wide * 0.12}C${x + side * wide * 0.16} ${foot - rise * 0.3} ${x - side * wide * 0.16} ${top + rise * 0.42} ${x} ${top}z`,
        shadeFill,
      )
    }
  })
}
