/*
 * Paints the ground around the animal: one layer behind it and, for every ground but ice, one
 * before it. The functions return nothing and draw on the land's sheet, so the order of calls
 * decides what covers what. Colours pass through the scene's light before they are mixed or
 * deepened, which lets one ground fit every sky.
 */
import type { Near } from './address'
import { habitOf } from './animals'
import { drawFerns, drawGrass, drawReeds, drawTufts } from './blades'
import { mix } from './colour'
import { drawBank, drawBeach, drawFloes, drawFlowers, drawGround, drawWindMarks } from './ground'
import { type Land, below, rolling, tone } from './land'
import { inLight } from './light'
import { drawNearWaves, drawSea, drawWater } from './water'

interface Ground {
  /** True where animals that can swim do so. */
  wet?: true
  behindAnimal: (land: Land) => void
  beforeAnimal?: (land: Land) => void
}

/**
 * Without an animal this is false, so that water and ice stay open when nobody has to stand there.
 */
const needsLand = ({ recipe: { animal } }: Land) => {
  const habit = animal && habitOf(animal)
  return !!habit && !habit.flies && !habit.waterline
}

const green = ({ colours }: Land) => inLight('#7E9A55', colours)
const straw = ({ colours }: Land) => inLight('#C9A45C', colours)
const sand = ({ colours }: Land) => inLight('#E6C08A', colours)
const moss = (land: Land) => mix(green(land), tone(land, 0.5), 0.4)
/**
 * A share of 0 keeps the colour, and 1 gives the light's `deep`. Blades before the animal take a
 * larger share than the ground, 0.72 against 0.5 in the meadow, so that they stand out from it.
 */
const deepen = (colour: string, { colours }: Land, share: number) => mix(colour, colours.deep, share)

export const nearGround: Record<Near, Ground> = {
  water: {
    wet: true,
    behindAnimal(land) {
      drawWater(land)
      if (needsLand(land)) drawBank(land)
    },
    beforeAnimal: drawReeds,
  },
  sea: { wet: true, behindAnimal: drawSea, beforeAnimal: drawNearWaves },
  meadow: {
    behindAnimal(land) {
      drawGround(land, green(land), deepen(green(land), land, 0.5))
      drawFlowers(land)
    },
    beforeAnimal: (land) => drawGrass(land, 12, 1.3, deepen(green(land), land, 0.72)),
  },
  grass: {
    behindAnimal: (land) => drawGround(land, straw(land), deepen(straw(land), land, 0.5)),
    beforeAnimal: (land) => drawGrass(land, 17, 1, deepen(straw(land), land, 0.86)),
  },
  ferns: {
    behindAnimal(land) {
      drawGround(land, moss(land), deepen(moss(land), land, 0.6))
      if (land.recipe.far === 'forest') drawFerns(land, 83, 0.6)
    },
    beforeAnimal: (land) => drawFerns(land, 102, 1),
  },
  sand: {
    behindAnimal(land) {
      const shore = land.recipe.far === 'cliffs'
      if (shore) drawBeach(land, sand(land))
      else drawGround(land, sand(land), deepen(sand(land), land, 0.22))
      drawWindMarks(land, deepen(sand(land), land, 0.4), shore ? 81 : 67)
    },
    beforeAnimal: (land) => drawTufts(land, deepen(sand(land), land, 0.7)),
  },
  snow: {
    behindAnimal(land) {
      const { lit, shade } = land.colours
      drawGround(land, lit, mix(lit, shade, 0.55))
      drawWindMarks(land, shade)
    },
    beforeAnimal: (land) => drawTufts(land, deepen(land.colours.shade, land, 0.7)),
  },
  ice: {
    wet: true,
    behindAnimal(land) {
      drawWater(land)
      drawFloes(land)
      if (!needsLand(land)) return
      const { sheet, colours, chance } = land
      // The line leaves 81 by at most 1.4 × (0.55 + 0.3 + 0.16 × 0.3), about 1.26, so the shore
      // begins between 79.7 and 82.3 percent of the height.
      const shore = rolling(chance('shore'), 81, 1.4, 0.3)
      sheet.shape(below(land, shore), sheet.fade([colours.lit, mix(colours.lit, colours.shade, 0.6)]))
    },
  },
}
