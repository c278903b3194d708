/*
 * Builds a forest from rows of trunks and crowns, painted from far to near over a veil of haze.
 * The same two helpers serve the distant rows and the trees close to the eye, and the Row values
 * make the difference. The near trees are a separate call, because they stand on ground that is
 * painted in between.
 */
import { mix } from './colour'
import { type Land, horizon, places, tone } from './land'
import { inLight } from './light'
import { svg } from './sheet'

interface Row {
  nearness: number
  /** The distance from trunk to trunk. */
  step: number
  /**
   * Half the trunk's width before chance varies it. A trunk is 1.2 times the varied value wide at
   * the top and 2.8 times at the foot.
   */
  half: number
  foot: number
  /**
   * The height at which the leaves round off. It is also part of the name given to places, so rows
   * with equal values would share that name.
   */
  crown: number
}

const rows: Row[] = [
  { nearness: 0.18, step: 8, half: 0.65, foot: horizon + 1.5, crown: 15 },
  { nearness: 0.38, step: 13, half: 1.35, foot: horizon + 1.5, crown: 10 },
  { nearness: 0.58, step: 20, half: 2.1, foot: horizon + 1.5, crown: 5 },
]
const nearest: Row = { nearness: 0.84, step: 37, half: 3.6, foot: 82, crown: 0 }

/** Trunk behind trunk, with light that falls through the crowns. */
export function drawForest(land: Land) {
  const { sheet, colours } = land
  sheet.rect(
    0,
    horizon + 2,
    sheet.fade([
      [colours.haze, 0.35],
      [colours.haze, 0.95],
    ]),
  )
  rows.forEach((row, i) => {
    drawTrunks(land, row)
    drawCrowns(land, row)
    // The rays come after the second row, so the third stands dark in front of them.
    if (i === 1) drawRays(land)
  })
}

/** The trees on this side of the clearing, beside the animal. */
export function drawNearTrees(land: Land) {
  drawTrunks(land, nearest, 24)
  drawCrowns(land, nearest)
}

function drawTrunks(land: Land, { nearness, step, half, foot }: Row, clearing = 0) {
  let [trunks, leftBranches] = ['', '']
  for (const { x, chance } of places(land, `trunk${step}`, step)) {
    // Measured to the middle of the trunk, so a wide foot can still reach a little into the
    // clearing. Crowns are not held back.
    if (Math.abs(x) < clearing) continue
    const w = half * chance(0.8, 1.3)
    trunks += svg`M${x - w * 1.4} ${foot}Q${x - w * 0.6} ${foot - 9} ${x - w * 0.6} -2h${w * 1.2}Q${x + w * 0.6} ${foot - 9} ${x + w * 1.4} ${foot}Q${x} ${foot + w * 0.4} ${x - w * 1.4} ${foot}z`
    for (let branch = 0; branch < 2; branch++) {
      const [y, side, reach] = [chance(8, 34), chance() < 0.5 ? -1 : 1, w * chance(5, 10)]
      // The branch leaves the trunk at y, rises to a point and comes back 0.2 of its reach lower,
      // which is its thickness at the trunk: -0.55 + 0.75 = 0.2.
      const path = svg`M${x} ${y}q${side * reach * 0.5} ${-reach * 0.1} ${side * reach} ${-reach * 0.55}q${-side * reach * 0.4} ${reach * 0.62} ${-side * reach} ${reach * 0.75}z`
      if (side < 0) leftBranches += path
      else trunks += path
    }
  }
  // These branches run the other way round, so that in one path with the trunks they would cut holes into them.
  const bark = mix(tone(land, nearness), land.colours.haze, 0.1)
  land.sheet.shape(trunks, bark)
  land.sheet.shape(leftBranches, bark)
}

function drawCrowns(land: Land, { nearness, crown }: Row) {
  let path = ''
  for (const { x, chance } of places(land, `crown${crown}`, 4 + nearness * 5, 14)) {
    const radius = chance(4, 8) + nearness * 5
    // The arc bulges downwards and the block above it rises by 30. Even the lowest crown, at 15 +
    // 5 = 20, so ends at -10, beyond the upper edge.
    path += svg`M${x - radius} ${crown + chance(0, 5)}a${radius} ${radius * 0.62} 0 1 0 ${radius * 2} 0v-30h${-radius * 2}z`
  }
  const leaves = mix(tone(land, nearness), inLight('#6C9A58', land.colours), 0.36)
  land.sheet.shape(path, leaves, 0.94)
}

function drawRays({ sheet, colours, sun }: Land) {
  const ray = sheet.fade([
    [colours.sun, 0.5],
    [colours.sun, 0],
  ])
  // Five beams, 19 apart and 5 to 9 wide at the top, widen to 18 at the horizon and lean to the
  // left.
  for (let beam = -2; beam < 3; beam++)
    sheet.shape(svg`M${sun.x + beam * 19} -3h${7 + beam}L${sun.x + beam * 19 - 16} ${horizon}h-18z`, ray)
}
