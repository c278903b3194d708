import { drawFerns, drawGrass, drawReeds } from './blades'
import { mix } from './colour'
import { drawCreature } from './creature'
import { type Land, below, hazeBand, horizon, places, rolling, tone } from './land'
import { inLight } from './light'
import { svg } from './sheet'
import type { Near } from './address'
import { drawSea, drawWater } from './water'
import { habitOf } from './animals'

const creature = (land: Land, wet = false) => {
  const { animal } = land.recipe
  if (animal) drawCreature(land, animal, wet)
}

/** Two rolls of ground that cover everything below the horizon. */
function ground(land: Land, colour: string, colourNear: string, swing = 2.4) {
  const { sheet, colours, chance } = land
  const back = rolling(chance('ground back'), horizon + 1, swing, 0.4)
  const front = rolling(chance('ground'), 79, swing, 0.3)
  sheet.shape(below(land, back), sheet.fade([mix(colour, colours.haze, 0.42), mix(colour, colours.haze, 0.12)]))
  hazeBand(land, horizon - 5, 14, 0.35)
  sheet.shape(below(land, front), sheet.fade([mix(colour, colours.haze, 0.16), colourNear]))
}

/** Dots that grow towards the eye. */
function flowers(land: Land) {
  const { sheet, colours } = land
  for (const colour of ['#FFFFFF', '#F4C64F', '#D98AA4'])
    for (const near of [0, 1, 2]) {
      let path = ''
      for (const { x, chance } of places(land, colour + near, 5 + near * 2))
        path += svg`M${x} ${80 + near * 6 + chance(0, 7)}h0`
      sheet.strokes(path, inLight(colour, colours), 0.6 + near * 0.5, 0.92)
    }
}

/** A spit of land at the right, for those who don't swim. */
function bank(land: Land) {
  const { sheet, colours } = land
  const green = mix(inLight('#7E9A55', colours), colours.deep, 0.3)
  const line = (x: number) => 84 - Math.min(2.6, (x + 12) * 0.06) + (x < -14 ? ((x + 14) / 13) ** 2 * 3 : 0)
  sheet.shape(below(land, line, 101, 3), sheet.fade([mix(green, colours.haze, 0.15), mix(green, colours.deep, 0.55)]))
}

const lives = ({ recipe }: Land) => recipe.animal && habitOf(recipe.animal)

export const drawNear: Record<Near, (land: Land) => void> = {
  water(land) {
    const habit = lives(land)
    drawWater(land)
    if (habit && !habit.flies && !habit.waterline) bank(land)
    creature(land, true)
    drawReeds(land)
  },
  sea(land) {
    drawSea(land, () => creature(land, true))
  },
  meadow(land) {
    const green = inLight('#7E9A55', land.colours)
    ground(land, green, mix(green, land.colours.deep, 0.5))
    flowers(land)
    creature(land)
    drawGrass(land, 12, 1.3, mix(green, land.colours.deep, 0.72))
  },
  grass(land) {
    const straw = inLight('#C9A45C', land.colours)
    ground(land, straw, mix(straw, land.colours.deep, 0.5))
    creature(land)
    drawGrass(land, 17, 1, mix(straw, land.colours.deep, 0.86))
  },
  ferns(land) {
    const moss = mix(inLight('#7E9A55', land.colours), tone(land, 0.5), 0.4)
    ground(land, moss, mix(moss, land.colours.deep, 0.6))
    creature(land)
    drawFerns(land)
  },
  sand(land) {
    const sand = inLight('#E6C08A', land.colours)
    ground(land, sand, mix(sand, land.colours.deep, 0.22))
    creature(land)
  },
  snow(land) {
    const { lit, shade } = land.colours
    ground(land, lit, mix(lit, shade, 0.55))
    creature(land)
  },
  ice(land) {
    const { sheet, colours, chance } = land
    const { lit, shade } = colours
    drawWater(land)
    let floes = ''
    for (const { x, chance } of places(land, 'floes', 16)) {
      const [y, half, thick] = [chance(68, 78), chance(5, 11), chance(0.8, 1.6)]
      floes += svg`M${x - half} ${y}l${half * 0.25} ${-thick}h${half * 1.3}l${half * 0.45} ${thick * 0.9}l${-half * 0.3} ${thick}h${-half * 1.4}z`
    }
    sheet.shape(floes, mix(lit, shade, 0.2))
    const habit = lives(land)
    if (habit?.waterline) return creature(land, true)
    sheet.shape(below(land, rolling(chance('shore'), 81, 1.4, 0.3)), sheet.fade([lit, mix(lit, shade, 0.6)]))
    creature(land)
  },
}
