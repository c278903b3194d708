/*
 * Paints three rows of domes from far to near, with a band of haze after each row, so that the
 * next one stands out against it. Nearer domes are lower on the sheet, wider and greener. A dome
 * is filled whole first, and a lighter shape on the side towards the sun is laid over it.
 */
import type { Chance } from './chance'
import { mix } from './colour'
import { type Land, hazeBand, horizon, places, tone } from './land'
import { inLight } from './light'
import { svg } from './sheet'

const foot = horizon + 1

/** Rows of steep, round-topped limestone hills, green towards the eye. */
export function drawKarst(land: Land) {
  const { sheet, colours } = land
  const rows = [
    { nearness: 0.22, top: 24, half: 7.5, step: 15 },
    { nearness: 0.4, top: 33, half: 8.5, step: 22 },
    { nearness: 0.62, top: 44, half: 10, step: 34 },
  ]
  rows.forEach(({ nearness, top, half, step }, row) => {
    const green = inLight('#6E9455', colours, 1 - nearness)
    const colour = mix(tone(land, nearness), green, 0.1 + row * 0.16)
    const fill = sheet.fade([colour, [mix(colour, colours.haze, 0.3), 1, 0.5], colours.haze])
    const light = sheet.fade([
      [mix(colour, colours.lit, 0.5), 0.5],
      [mix(colour, colours.lit, 0.3), 0, 0.75],
    ])
    for (const { x, chance } of places(land, `karst${row}`, step, 25))
      drawDome(land, x, top + chance(0, 14), half * chance(0.65, 1.25), fill, light, chance)
    hazeBand(land, foot - 13, 15, 0.75)
  })
}

function drawDome(land: Land, x: number, top: number, half: number, fill: string, light: string, chance: Chance) {
  const { sheet, sun } = land
  const rise = foot - top
  const peak = x + chance(-0.35, 0.35) * half
  const flank = (side: number) =>
    svg`C${peak + side * half * 0.7} ${top + chance(-0.02, 0.05) * rise} ${x + side * half * 0.88} ${top + rise * chance(0.28, 0.5)} ${x + side * half * chance(1.1, 1.5)} ${foot}`
  // Each flank is made once and kept, because it takes new draws on every call. The light below
  // reuses the same curve, and a second call would give it an edge that doesn't fit the dome.
  const [left, right] = [flank(-1), flank(1)]
  sheet.shape(svg`M${peak} ${top}${left}H${x}L${peak} ${top}${right}H${x}z`, fill)
  // The side in the light ends in a winding edge.
  const side = sun.x < x ? -1 : 1
  // Sets how far the edge of the light swings. With half 10, the sun at the left and a wave of -3,
  // the curve is pulled to x - 6.6 low down and to x + 4.2 higher up.
  const wave = side * half * chance(0.2, 0.45)
  sheet.shape(
    svg`M${peak} ${top}${side < 0 ? left : right}H${x + side * half * 0.6}C${x + wave * 2.2} ${foot - rise * 0.35} ${x - wave * 1.4} ${foot - rise * 0.6} ${peak} ${top}z`,
    light,
  )
}
