import type { SceneRecipe } from './address'
import { chanceAt, type Chance } from './chance'
import { mix } from './colour'
import { lightColours, type LightColours } from './light'
import { type Sheet, svg, tenths } from './sheet'

/**
 * All places are in percent of the picture's height, with x = 0 where the animal stands. The picture is a window on a
 * land that goes on to both sides.
 */
export interface Land {
  recipe: SceneRecipe
  sheet: Sheet
  colours: LightColours
  sun: { x: number; y: number }
  /** The x of the highest thing on the horizon. */
  summit: number
  chance: (layer: string, cell?: number) => Chance
}

export const horizon = 63

/** Places for the summit and the sun, chosen so that neither hides behind the animal, even in a tall picture. */
const arrangements: [summit: number, sun: number][] = [
  [-12, -29],
  [-31, -14],
  [-22, 15],
]

export function createLand(recipe: SceneRecipe, sheet: Sheet): Land {
  const chance = (layer: string, cell?: number) => chanceAt(recipe.seed, layer, cell)
  const colours = lightColours[recipe.light]
  const place = chance('place')
  const [summit, sunX] = arrangements[Math.floor(place(0, arrangements.length))] ?? [-22, 15]
  const sun = { x: sunX + place(-2, 2), y: colours.sunHeight + place(-3, 3) }
  return { recipe, sheet, colours, sun, summit: summit + place(-3, 3), chance }
}

/** The colour of plain shapes by their nearness: 0 is lost in the haze, 1 is right before the eye. */
export const tone = ({ colours }: Land, nearness: number) => mix(colours.haze, colours.deep, nearness)

/** The places, `step` apart, that the picture shows, each with its own chance. */
export function* places({ sheet, chance }: Land, layer: string, step: number, margin = step) {
  for (let cell = Math.floor((sheet.left - margin) / step); cell * step < sheet.right + margin; cell++) {
    const at = chance(layer, cell)
    yield { x: (cell + at()) * step, cell, chance: at }
  }
}

export type Line = (x: number) => number

/** The height of a rolling line at every place. */
export function rolling(chance: Chance, middle: number, swing: number, roughness = 1): Line {
  const [a, b, c] = [chance(0, 9), chance(0, 9), chance(0, 9)]
  return (x) =>
    middle - swing * (0.55 * Math.sin(x / 31 + a) + 0.3 * Math.sin(x / 13 + b) + 0.16 * roughness * Math.sin(x / 5 + c))
}

/** The path along a line from the left edge, or from `start`, to the right edge; smooth between its points. */
export function along({ sheet }: Land, line: Line, step = 5, start = sheet.left): string {
  const first = Math.floor(Math.max(start, sheet.left) / step) * step - step
  const middle = (x: number) => (line(x) + line(x + step)) / 2
  let y = tenths(middle(first))
  let path = svg`M${first + step / 2} ${y}`
  for (let x = first + step; x < sheet.right + step; x += step) {
    const rise = tenths(middle(x) - y)
    path += svg`q${step / 2} ${line(x) - y} ${step} ${rise}`
    y += rise
  }
  return path
}

/** The ground below a line, down to `foot`. */
export const below = (land: Land, line: Line, foot = 101, step?: number, start = land.sheet.left) =>
  svg`${along(land, line, step, start)}V${foot}H${start - 9}z`

/** Haze that lies between two heights. */
export function hazeBand({ sheet, colours }: Land, top: number, height: number, thickness: number) {
  sheet.rect(
    top,
    height,
    sheet.fade([
      [colours.haze, 0],
      [colours.haze, thickness, 0.55],
      [colours.haze, 0],
    ]),
  )
}
