/*
 * Paints a rocky coast from back to front: a headland on the sun's side, a free-standing stack,
 * then a far and a near headland on the other side. Later shapes cover earlier ones and never have
 * a smaller nearness. All of them stand one unit below the horizon.
 */
import { mix } from './colour'
import { type Land, horizon, rolling, tone } from './land'
import { inLight } from './light'
import { svg } from './sheet'

/** Headlands on the side without the sun, low ones far away on the other side, and a stack of rock between them. */
export function drawCliffs(land: Land) {
  const side = land.sun.x > 0 ? -1 : 1
  // One stream feeds all five numbers, so a call added in between changes every later position.
  const at = land.chance('cliffs')
  const shore = side > 0 ? 8 : -28
  headland(land, 'opposite', -side * at(52, 60) - 14, -side, 44, 0.2)
  stack(land, at(-20, -15), at(9, 15), 0.26)
  headland(land, 'far', shore + side * at(0, 4), side, 38, 0.26)
  headland(land, 'near', shore + side * at(13, 17), side, 27, 0.46)
}

/** Layers of stone below a green back, steep where the sea gnaws at them. */
function headland(land: Land, name: string, from: number, side: number, top: number, nearness: number) {
  const { sheet, colours, chance } = land
  const end = side > 0 ? sheet.right + 2 : sheet.left - 2
  if ((end - from) * side < 0) return
  const back = rolling(chance(name), top, 2.4)
  const ledges = chance(name + 'ledges')
  // Large rises make cliff faces and small ones, such as 0.34 to 0.4, make ledges. All layers
  // share these steps, which keeps their edges in line.
  const steps = [0, 0.34, 0.4, 0.72, 0.78, 0.97].map((rise) => [rise, ledges(0.6, 2.2)] as const)
  const layer = (share: number) => {
    let [path, x] = [svg`M${from - side * 3} ${horizon + 1}`, from - side * 2]
    for (const [rise, ledge] of steps) {
      x += side * ledge
      path += svg`L${x} ${horizon + 1 - (horizon + 1 - back(x)) * rise * share}`
    }
    for (; (end - x) * side > 0; x += side * 4) path += svg`L${x} ${horizon + 1 - (horizon + 1 - back(x)) * share}`
    return svg`${path}H${end}V${horizon + 1}z`
  }
  const stone = mix(tone(land, nearness), inLight('#B59A7C', colours, 1 - nearness), 0.35)
  const green = mix(stone, inLight('#6E9455', colours, 0.7 - nearness), 0.6)
  ;[1, 0.95, 0.8, 0.62, 0.45, 0.26].forEach((share, i) => {
    // Each layer covers the lower part of the one before, so bands remain: share 0.95 after 1
    // leaves the top 5 percent green.
    const colour = i ? mix(stone, i % 2 ? colours.lit : colours.haze, i % 2 ? 0.12 : 0.1 + i * 0.08) : green
    sheet.shape(layer(share), i === 5 ? sheet.fade([colour, mix(colour, colours.haze, 0.5)]) : colour)
  })
}

function stack(land: Land, x: number, height: number, nearness: number) {
  const { sheet, colours } = land
  const colour = tone(land, nearness)
  sheet.shape(
    svg`M${x - 4} ${horizon + 1}l1-${height * 0.55}l1.6-${height * 0.36}l2.6-${height * 0.09}l1 ${height * 0.42}l1.6 ${height * 0.58}z`,
    sheet.fade([colour, mix(colour, colours.haze, 0.5)]),
  )
}
