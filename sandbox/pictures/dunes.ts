/*
 * Paints three rows of dunes from far to near, so that a nearer row overlaps the one behind it. A
 * dune is first filled whole in the bright colour, and its shaded side is then laid over it along
 * the same downward curve. Nearer rows have lower crests and a deeper shade.
 */
import { mix } from './colour'
import { type Land, horizon, places } from './land'
import { inLight } from './light'
import { svg } from './sheet'

/** Rows of dunes: a long slope in the light, and a shaded one behind the sharp, winding crest. */
export function drawDunes(land: Land) {
  const { sheet, colours, sun } = land
  const foot = horizon + 1
  ;['#EBC48F', '#E0AB6E', '#CF8F52'].forEach((sand, row) => {
    const distance = 0.5 - row * 0.2
    const bright = inLight(sand, colours, distance)
    const shade = mix(bright, colours.deep, 0.3 - distance * 0.3)
    const brightFill = sheet.fade([mix(bright, colours.lit, 0.15), mix(bright, colours.haze, 0.2)])
    const shadeFill = sheet.fade([shade, mix(shade, colours.haze, 0.3)])
    for (const { x, chance } of places(land, `dune${row}`, 52, 130)) {
      const top = 38 + row * 7.5 + chance(0, 7)
      const rise = foot - top
      const side = sun.x < x ? 1 : -1
      // Both lengths carry the sign of side, which points away from the sun. With the sun at the
      // left and a rise of 20, the long slope starts 68 to 88 left of the crest and the short one
      // ends 44 to 56 right of it.
      const [long, short] = [side * rise * chance(3.4, 4.4), side * rise * chance(2.2, 2.8)]
      const up = svg`M${x - long} ${foot}C${x - long * 0.6} ${foot - rise * 0.1} ${x - long * 0.34} ${top + rise * 0.08} ${x} ${top}`
      const down = svg`C${x + short * 0.3} ${top + rise * 0.3} ${x + short * 0.55} ${foot - rise * 0.06} ${x + short} ${foot}`
      // The crest winds down towards the eye.
      const crest = svg`H${x - long * 0.2}C${x + short * 0.34} ${foot - rise * 0.34} ${x - long * 0.14} ${foot - rise * 0.52} ${x} ${top}z`
      sheet.shape(`${up}${down}z`, brightFill)
      sheet.shape(svg`M${x} ${top}${down}${crest}`, shadeFill)
    }
  })
}
