import type { Far } from './address'
import { mix } from './colour'
import { drawCliffs } from './cliffs'
import { drawDunes } from './dunes'
import { drawForest } from './forest'
import { drawKarst } from './karst'
import { type Land, type Line, below, hazeBand, horizon, rolling, tone } from './land'
import { inLight } from './light'
import { drawPeaks } from './peaks'
import { acacia, broadleaves, conifers } from './trees'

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
  hazeBand(land, 47, 14, 0.6)
  ridge(land, front, tone(land, 0.55), 0.35)
  conifers(land, 'front', front, 9, 0.62)
}

/** Green hills, one behind the other, with groves between them. */
function drawHills(land: Land) {
  const green = (distance: number) => inLight('#6E9455', land.colours, distance)
  ;[0.82, 0.64, 0.44, 0.22].forEach((distance, i) => {
    const line = rolling(land.chance(`hill${i}`), 39 + i * 6.5, 7 - i, 0.5)
    ridge(land, line, mix(green(distance), tone(land, 0.4), 0.25))
    if (i > 0) broadleaves(land, `hill${i}`, line, 2 + i * 1.6, mix(green(distance), tone(land, 0.7), 0.5))
    if (i < 3) hazeBand(land, 44 + i * 6, 12, 0.4)
  })
}

function drawSavanna(land: Land) {
  const { summit, chance } = land
  ridge(land, rolling(chance('back'), 55, 3), tone(land, 0.25))
  const plain = rolling(chance('front'), 60, 1, 0.4)
  ridge(land, plain, tone(land, 0.42), 0.3)
  acacia(land, summit - 6, 63, 24, tone(land, 0.84))
  acacia(land, summit + 38, 62, 13, tone(land, 0.6))
  acacia(land, summit - 62, 62.5, 17, tone(land, 0.68))
  acacia(land, summit + 82, 62.5, 19, tone(land, 0.74))
}

export const drawFar: Record<Far, (land: Land) => void> = {
  peaks: (land) => {
    drawPeaks(land)
    woodedRidges(land)
  },
  hills: drawHills,
  karst: drawKarst,
  dunes: drawDunes,
  cliffs: drawCliffs,
  savanna: drawSavanna,
  forest: drawForest,
}
