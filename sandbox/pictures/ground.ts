import { blade } from './blades'
import { mix } from './colour'
import { drawNearTrees } from './forest'
import { type Land, below, hazeBand, horizon, places, rolling } from './land'
import { inLight } from './light'
import { lens, svg } from './sheet'
import { drawSea } from './water'

/** Two rolls of ground that cover everything below the horizon. */
export function drawGround(land: Land, colour: string, nearColour: string) {
  const { sheet, colours, chance, recipe } = land
  const back = rolling(chance('ground back'), horizon - 1.5, 1.4, 0.4)
  const front = rolling(chance('ground'), 79, 2.4, 0.3)
  sheet.shape(below(land, back), sheet.fade([mix(colour, colours.haze, 0.42), mix(colour, colours.haze, 0.12)]))
  hazeBand(land, horizon - 5, 14, 0.35)
  sheet.shape(below(land, front), sheet.fade([mix(colour, colours.haze, 0.16), nearColour]))
  if (recipe.far === 'forest') drawNearTrees(land)
}

/** Sand that runs into the sea, with the foam of the last wave on its dark edge. */
export function drawBeach(land: Land, sand: string) {
  const { sheet, colours, chance } = land
  drawSea(land)
  const edge = rolling(chance('beach'), 75.5, 1.8, 0.3)
  const foam = (x: number) => edge(x) - 1.1 + Math.sin(x / 3) * 0.25
  const dry = (x: number) => edge(x) + 2.6 + Math.sin(x / 17) * 0.8
  sheet.shape(below(land, foam), inLight('#FFFFFF', colours), 0.8)
  sheet.shape(below(land, edge), mix(sand, colours.deep, 0.22))
  sheet.shape(below(land, dry), sheet.fade([mix(sand, colours.haze, 0.1), mix(sand, colours.deep, 0.2)]))
}

/** The long shadows that the wind leaves on sand and snow, wider towards the eye. */
export function drawWindMarks(land: Land, shade: string, top = 67) {
  let path = ''
  for (const { x, chance } of places(land, 'wind', 4, 30)) {
    const near = chance()
    path += lens(x, top + near * (100 - top), (8 + near * 30) * chance(0.5, 1.2), 0.3 + near * 1.2)
  }
  land.sheet.shape(path, shade, 0.22)
}

/** Flowers as dots that grow towards the eye, from `start` to the right. */
export function drawFlowers(land: Land, start = -Infinity) {
  const { sheet, colours } = land
  for (const colour of ['#FFFFFF', '#F4C64F', '#D98AA4'])
    for (const near of [0, 1, 2]) {
      let path = ''
      for (const { x, chance } of places(land, colour + near, 5 + near * 2))
        if (x > start) path += svg`M${x} ${80 + near * 6 + chance(0, 7)}h0`
      sheet.strokes(path, inLight(colour, colours), 0.6 + near * 0.5, 0.92)
    }
}

/** A spit of land at the right, for animals that don't swim: sand at its edge, grass and flowers on its back. */
export function drawBank(land: Land) {
  const { sheet, colours } = land
  const green = mix(inLight('#7E9A55', colours), colours.deep, 0.2)
  const back = (x: number) => 84 - Math.min(2, (x + 12) * 0.05) + (x < -12 ? ((x + 12) / 12) ** 2 * 4 : 0)
  const shore = (x: number) => back(x - 1.5) + 0.9
  sheet.shape(below(land, shore, 101, 3, -36), mix(inLight('#CDB893', colours), colours.deep, 0.15))
  const turf = sheet.fade([mix(green, colours.haze, 0.2), mix(green, colours.deep, 0.6)])
  sheet.shape(below(land, back, 101, 3, -36), turf)
  let grass = ''
  for (const { x, chance } of places(land, 'bank', 1.8))
    if (x > -20) grass += blade(x, back(x) + 0.4, chance(1.2, 4), chance)
  sheet.shape(grass, mix(green, colours.deep, 0.16))
  drawFlowers(land, -12)
}

/** Ice that drifts on the water. */
export function drawFloes(land: Land) {
  let path = ''
  for (const { x, chance } of places(land, 'floes', 16)) {
    const [y, half, thick] = [chance(68, 78), chance(5, 11), chance(0.8, 1.6)]
    path += svg`M${x - half} ${y}l${half * 0.25} ${-thick}h${half * 1.3}l${half * 0.45} ${thick * 0.9}l${-half * 0.3} ${thick}h${-half * 1.4}z`
  }
  land.sheet.shape(path, mix(land.colours.lit, land.colours.shade, 0.2))
}
