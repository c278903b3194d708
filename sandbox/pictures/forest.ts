import { mix } from './colour'
import { type Land, horizon, places, tone } from './land'
import { inLight } from './light'
import { svg } from './sheet'

/** Trunk behind trunk, with light that falls through the crowns. */
export function drawForest(land: Land) {
  const { sheet, colours, sun } = land
  sheet.rect(
    0,
    horizon + 2,
    sheet.fade([
      [colours.haze, 0.35],
      [colours.haze, 0.95],
    ]),
  )
  for (let row = 0; row < 3; row++) {
    const nearness = 0.18 + row * 0.2
    const bark = mix(tone(land, nearness), colours.haze, 0.1)
    let [trunks, leftBranches] = ['', '']
    for (const { x, chance } of places(land, `trunk${row}`, 7 + row * 6)) {
      const half = (0.6 + row * 0.75) * chance(0.8, 1.3)
      trunks += svg`M${x - half * 1.3} ${horizon + 1.5}Q${x - half * 0.6} ${horizon - 8} ${x - half * 0.6} -2h${half * 1.2}Q${x + half * 0.6} ${horizon - 8} ${x + half * 1.3} ${horizon + 1.5}z`
      for (let branch = 0; branch < 2; branch++) {
        const [y, side, reach] = [chance(8, 34), chance() < 0.5 ? -1 : 1, half * chance(5, 10)]
        const path = svg`M${x} ${y}q${side * reach * 0.5} ${-reach * 0.1} ${side * reach} ${-reach * 0.55}q${-side * reach * 0.4} ${reach * 0.62} ${-side * reach} ${reach * 0.75}z`
        if (side < 0) leftBranches += path
        else trunks += path
      }
    }
    sheet.shape(trunks, bark)
    sheet.shape(leftBranches, bark)
    crowns(land, row, nearness)
    if (row === 1) {
      const ray = sheet.fade([
        [colours.sun, 0.5],
        [colours.sun, 0],
      ])
      for (let beam = -2; beam < 3; beam++)
        sheet.shape(svg`M${sun.x + beam * 19} -3h${7 + beam}L${sun.x + beam * 19 - 16} ${horizon}h-18z`, ray)
    }
  }
}

function crowns(land: Land, row: number, nearness: number) {
  let path = ''
  const foot = 14 - row * 4.5
  for (const { x, chance } of places(land, `crown${row}`, 4 + row, 14)) {
    const radius = chance(4, 8) + row * 1.2
    path += svg`M${x - radius} ${foot + chance(0, 5)}a${radius} ${radius * 0.62} 0 1 0 ${radius * 2} 0v-30h${-radius * 2}z`
  }
  const leaves = mix(tone(land, nearness), inLight('#6C9A58', land.colours), 0.36)
  land.sheet.shape(path, leaves, 0.94)
}
