import type { Chance } from './chance'
import { mix } from './colour'
import { type Land, horizon, tone } from './land'
import { svg } from './sheet'

/** Headlands on both sides, with the open horizon between them. */
export function drawCliffs(land: Land) {
  const { chance, sheet } = land
  headland(land, -50, -1, 34, 0.26, chance('left'))
  stack(land, -35, 0.3, chance('stack'))
  headland(land, 22, 1, 27, 0.34, chance('right'))
  headland(land, 34, 1, 36, 0.56, chance('near'))
  if (sheet.left < -90) headland(land, -84, -1, 40, 0.48, chance('far left'))
}

function headland(land: Land, from: number, side: number, top: number, nearness: number, chance: Chance) {
  const { sheet, colours } = land
  const foot = horizon + 1
  const end = side > 0 ? sheet.right + 9 : sheet.left - 9
  if ((end - from) * side < 0) return
  let [path, light] = [svg`M${from - side * 9} ${foot}`, '']
  let [x, y] = [from - side * 9, foot]
  // Up the steep face in steps, then along the plateau.
  while (y > top + 3) {
    const [dx, dy] = [chance(0.6, 2.4), chance(3, 8)]
    light += svg`M${x} ${y}l${side * dx * 0.5} ${-dy}l${side * dx * 2.2} ${dy * 0.4}l${-side} ${dy * 0.9}z`
    path += svg`l${side * dx * 0.4} ${-dy}l${side * dx} ${-chance(0, 0.8)}`
    x += side * dx * 1.4
    y -= dy
  }
  while ((end - x) * side > 0) {
    const dx = chance(6, 13)
    x += side * dx
    path += svg`L${x} ${top + chance(-2.5, 2.5)}`
  }
  const colour = tone(land, nearness)
  sheet.shape(svg`${path}V${foot}z`, sheet.fade([colour, mix(colour, colours.haze, 0.45)]))
  sheet.shape(light, colours.lit, 0.12)
}

function stack({ sheet, colours, ...land }: Land, x: number, nearness: number, chance: Chance) {
  const colour = tone({ sheet, colours, ...land }, nearness)
  const [height, half] = [chance(10, 16), chance(2.4, 3.6)]
  sheet.shape(
    svg`M${x - half * 1.5} ${horizon + 1}l${half * 0.5} ${-height * 0.6}l${half * 0.5} ${-height * 0.35}l${half * 1.1} ${-height * 0.08}l${half * 0.4} ${height * 0.5}l${half * 0.6} ${height * 0.55}z`,
    sheet.fade([colour, mix(colour, colours.haze, 0.4)]),
  )
}
