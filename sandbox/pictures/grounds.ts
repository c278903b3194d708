/*
 * Paints the foreground of a picture, with an entry in drawNear for each near value. An entry lays
 * water or ground first, then what lies on it, then the creature, and last the plants that may
 * stand in front of its feet. The helpers share the land's sheet, where later shapes cover earlier
 * ones, so calls can't change places freely. The water and ice entries also ask for the animal's
 * habit, to decide whether it needs land under its feet.
 */
import { blade, drawFerns, drawGrass, drawReeds, drawTufts } from './blades'
import { mix } from './colour'
import { drawCreature } from './creature'
import { drawNearTrees } from './forest'
import { type Land, below, hazeBand, horizon, places, rolling, tone } from './land'
import { inLight } from './light'
import { svg } from './sheet'
import type { Near } from './address'
import { drawSea, drawWater, lens } from './water'
import { habitOf } from './animals'

/**
 * Draws nothing when the recipe has no animal, so the entries can call it without asking first.
 */
const creature = (land: Land, wet = false) => {
  const { animal } = land.recipe
  if (animal) drawCreature(land, animal, wet)
}

/** Two rolls of ground that cover everything below the horizon. */
function ground(land: Land, colour: string, colourNear: string, swing = 2.4) {
  const { sheet, colours, chance, recipe } = land
  const back = rolling(chance('ground back'), horizon - 1.5, swing * 0.6, 0.4)
  const front = rolling(chance('ground'), 79, swing, 0.3)
  sheet.shape(below(land, back), sheet.fade([mix(colour, colours.haze, 0.42), mix(colour, colours.haze, 0.12)]))
  // Lies over the back roll only, since the front roll is painted after it.
  hazeBand(land, horizon - 5, 14, 0.35)
  sheet.shape(below(land, front), sheet.fade([mix(colour, colours.haze, 0.16), colourNear]))
  // These trees wait for the front roll that they stand on. The creature follows once this
  // function is done, and so is painted over them.
  if (recipe.far === 'forest') drawNearTrees(land)
}

/** Sand that runs into the sea, with the foam of the last wave on its dark edge. */
function beach(land: Land, sand: string) {
  const { sheet, colours, chance } = land
  drawSea(land)
  // Foam, wet sand and dry sand all follow this one edge, and each covers most of the shape
  // before. What stays in sight is a strip of foam 0.85 to 1.35 high and one of wet sand 1.8 to
  // 3.4 high.
  const edge = rolling(chance('beach'), 75.5, 1.8, 0.3)
  const foam = inLight('#FFFFFF', colours)
  sheet.shape(
    below(land, (x) => edge(x) - 1.1 + Math.sin(x / 3) * 0.25),
    foam,
    0.8,
  )
  sheet.shape(below(land, edge), mix(sand, colours.deep, 0.22))
  sheet.shape(
    below(land, (x) => edge(x) + 2.6 + Math.sin(x / 17) * 0.8),
    sheet.fade([mix(sand, colours.haze, 0.1), mix(sand, colours.deep, 0.2)]),
  )
}

/** What the wind leaves on sand and snow: long shadows, wider towards the eye. */
function windRipples(land: Land, shade: string, top = 67) {
  let path = ''
  for (const { x, chance } of places(land, 'wind', 4, 30)) {
    // One draw sets height, length and thickness together, which makes the perspective. With top
    // 67 a draw of 0.5 gives the height 83.5, the length 23 before its own variation, and the
    // thickness 0.9.
    const near = chance()
    path += lens(x, top + near * (100 - top), (8 + near * 30) * chance(0.5, 1.2), 0.3 + near * 1.2)
  }
  land.sheet.shape(path, shade, 0.22)
}

/** Dots that grow towards the eye. */
function flowers(land: Land, grow: (x: number) => boolean = () => true) {
  const { sheet, colours } = land
  for (const colour of ['#FFFFFF', '#F4C64F', '#D98AA4'])
    for (const near of [0, 1, 2]) {
      let path = ''
      for (const { x, chance } of places(land, colour + near, 5 + near * 2))
        if (grow(x)) path += svg`M${x} ${80 + near * 6 + chance(0, 7)}h0`
      // The pieces in the path have no length, and SVG shows such pieces only with round or square
      // line caps, so the dots depend on strokes setting them.
      sheet.strokes(path, inLight(colour, colours), 0.6 + near * 0.5, 0.92)
    }
}

/** A spit of land at the right, for those who don't swim: pebbles at its edge, grass on its back. */
function bank(land: Land) {
  const { sheet, colours } = land
  const green = mix(inLight('#7E9A55', colours), colours.deep, 0.2)
  // The back of the bank lies at 84 where x = -12, climbs gently to 82 at x = 28 and stays there.
  // To the left it drops ever faster and passes 101 at x = -36, just where the shape begins, so
  // the bank ends without a step.
  const line = (x: number) => 84 - Math.min(2, (x + 12) * 0.05) + (x < -12 ? ((x + 12) / 12) ** 2 * 4 : 0)
  const shore = (x: number) => line(x - 1.5) + 0.9
  sheet.shape(below(land, shore, 101, 3, -36), mix(inLight('#CDB893', colours), colours.deep, 0.15))
  sheet.shape(
    below(land, line, 101, 3, -36),
    sheet.fade([mix(green, colours.haze, 0.2), mix(green, colours.deep, 0.6)]),
  )
  let tufts = ''
  for (const { x, chance } of places(land, 'tufts', 1.8))
    if (x > -20) tufts += blade(x, line(x) + 0.4, chance(1.2, 4), chance)
  sheet.shape(tufts, mix(green, colours.deep, 0.16))
  flowers(land, (x) => x > -12)
}

const lives = ({ recipe }: Land) => recipe.animal && habitOf(recipe.animal)

export const drawNear: Record<Near, (land: Land) => void> = {
  water(land) {
    const habit = lives(land)
    drawWater(land)
    // An animal that neither flies nor swims needs the bank, and needs it painted first: its feet
    // come to 85, and the turf at x = 0 begins at 83.4.
    if (habit && !habit.flies && !habit.waterline) bank(land)
    // Wet matters only for an animal with a waterline. Others are drawn as they are on land.
    creature(land, true)
    drawReeds(land)
  },
  sea(land) {
    // The creature goes in as a callback, so drawSea settles at which point among its own layers
    // the animal is painted.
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
    if (land.recipe.far === 'cliffs') beach(land, sand)
    else ground(land, sand, mix(sand, land.colours.deep, 0.22))
    // On the beach the marks start lower, because the sea and the wet edge take up the ground
    // above.
    windRipples(land, mix(sand, land.colours.deep, 0.4), land.recipe.far === 'cliffs' ? 81 : 67)
    creature(land)
    drawTufts(land, mix(sand, land.colours.deep, 0.7))
  },
  snow(land) {
    const { lit, shade, deep } = land.colours
    ground(land, lit, mix(lit, shade, 0.55))
    windRipples(land, shade)
    creature(land)
    drawTufts(land, mix(deep, shade, 0.3))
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
    // A swimmer stays in the open water among the floes. Any other animal, and a picture without
    // one, gets a shore of ice, painted over the floes that reach into it.
    if (habit?.waterline) return creature(land, true)
    sheet.shape(below(land, rolling(chance('shore'), 81, 1.4, 0.3)), sheet.fade([lit, mix(lit, shade, 0.6)]))
    creature(land)
  },
}
