/*
 * Paints the background of a picture, chosen by the recipe's far value through the drawFar table.
 * The scenes built here stack ridges from back to front, with trees or haze between them, so the
 * order of the calls makes the depth. Shapes go straight to the land's sheet and nothing is
 * returned.
 */
import type { Far } from './address'
import { mix } from './colour'
import { drawCliffs } from './cliffs'
import { drawDunes } from './dunes'
import { drawForest } from './forest'
import { drawHills } from './hills'
import { drawKarst } from './karst'
import { type Land, type Line, below, hazeBand, horizon, places, rolling, tone } from './land'
import { drawPeaks } from './peaks'
import { acacia, conifers } from './trees'

/** A ridge that sinks into the haze at its foot. */
function ridge(land: Land, line: Line, colour: string, fog = 0.6) {
  const { sheet, colours } = land
  sheet.shape(below(land, line, horizon + 1), sheet.fade([colour, mix(colour, colours.haze, fog)]))
}

function woodedRidges(land: Land) {
  const back = rolling(land.chance('back'), 53, 4)
  const front = rolling(land.chance('front'), 58.5, 3, 1.2)
  ridge(land, back, tone(land, 0.3))
  conifers(land, 'back', back, 5, 0.34)
  // This haze has to come after the back ridge and its trees and before the front ridge, which
  // stays clear of it.
  hazeBand(land, 47, 14, 0.6)
  ridge(land, front, tone(land, 0.55), 0.35)
  conifers(land, 'front', front, 9, 0.62)
}

function drawSavanna(land: Land) {
  const { summit, chance } = land
  ridge(land, rolling(chance('back'), 53, 4), tone(land, 0.2))
  ridge(land, rolling(chance('middle'), 57, 2), tone(land, 0.32), 0.4)
  // Small acacias keep 17 away from the summit, where the big one stands, and 9 away from x = 0,
  // where the animal is drawn.
  for (const { x, chance } of places(land, 'acacias', 24, 30))
    if (Math.abs(x - summit) > 17 && Math.abs(x) > 9)
      acacia(land, x, 62.5, chance(7, 19), tone(land, chance(0.5, 0.66)))
  // Painted after the small acacias, so that it hides whatever reaches below its line. The big
  // acacia follows and stands in front.
  ridge(land, rolling(chance('front'), 61.5, 0.8, 0.4), tone(land, 0.45), 0.3)
  acacia(land, summit, 63.5, chance('acacia')(23, 29), tone(land, 0.84))
}

function drawSummits(land: Land) {
  drawPeaks(land)
  ridge(land, rolling(land.chance('front'), 60, 2.4), land.colours.shade, 0.2)
}

export const drawFar: Record<Far, (land: Land) => void> = {
  peaks: (land) => {
    // Beside ice the peaks get a bare ridge in place of the wooded ones.
    if (land.recipe.near === 'ice') return drawSummits(land)
    drawPeaks(land)
    woodedRidges(land)
  },
  summits: drawSummits,
  hills: drawHills,
  karst: drawKarst,
  dunes: drawDunes,
  cliffs: drawCliffs,
  savanna: drawSavanna,
  forest: drawForest,
}
