/*
 * Adds a tall plant at the left edge in about half of the pictures whose landscape has one: bamboo
 * for karst, spruces for wooded peaks, a palm for a warm coast. The far value picks at most one of
 * them, and other landscapes get nothing. Positions are counted from the sheet's left edge, and
 * the plants are mixed towards the deep colour or given a near tone, so that they look close.
 */
import { mix } from './colour'
import { type Land, tone } from './land'
import { inLight } from './light'
import { svg } from './sheet'
import { conifer } from './trees'

/** In every second picture something tall stands at the left edge, close to the eye. */
export function drawFrame(land: Land) {
  const { recipe, chance } = land
  if (chance('frame')() < 0.5) return
  if (recipe.far === 'karst') drawBamboo(land)
  if (recipe.far === 'peaks' && recipe.near !== 'ice') drawSpruces(land)
  if (recipe.far === 'cliffs' && (recipe.near === 'sea' || recipe.near === 'sand')) drawPalm(land)
}

function drawBamboo(land: Land) {
  const { sheet, colours, chance } = land
  const at = chance('bamboo')
  const green = mix(colours.deep, inLight('#5C8A4E', colours), 0.35)
  let [stems, leaves] = ['', '']
  for (let stem = 0; stem < 4; stem++) {
    const x = sheet.left + 4 + stem * 3.2 + at(-0.6, 0.6)
    const [top, lean, half] = [at(1, 26), at(3, 6), at(0.4, 0.7)]
    stems += svg`M${x - half} 101Q${x - half} 50 ${x + lean} ${top}h${half}Q${x + half} 50 ${x + half} 101z`
    for (let leaf = 0; leaf < 12; leaf++) {
      // The power draws the leaves towards the top: a draw of 0.5 gives 0.38 of the 55, about 21
      // below the tip and not 27.5.
      const y = top + at() ** 1.4 * 55
      const [length, side] = [at(5, 10), at() < 0.7 ? 1 : -1]
      // Follows the bend of the stem, so that leaves don't float beside it. With top 11 and lean
      // 4, a leaf at y = 56 is halfway down and starts 4 * 0.25 = 1 from x.
      const from = x + lean * (1 - (y - top) / (101 - top)) ** 2
      leaves += svg`M${from} ${y}q${side * length * 0.5} ${-length * 0.12} ${side * length} ${length * 0.45}q${-side * length * 0.62} ${-length * 0.02} ${-side * length} ${-length * 0.45}z`
    }
  }
  sheet.shape(stems, green)
  sheet.shape(leaves, mix(green, colours.deep, 0.25))
}

function drawSpruces(land: Land) {
  const { sheet, chance } = land
  const at = chance('spruces')
  // The nearer, taller spruce comes second, so that it is painted over the other.
  const near = [
    { x: 12, height: at(34, 42), nearness: 0.82 },
    { x: 3, height: at(58, 70), nearness: 0.96 },
  ]
  for (const { x, height, nearness } of near)
    sheet.shape(conifer(sheet.left + x + at(-2, 2), 104, height, 11, at), tone(land, nearness))
}

/** Keeps a frond from standing upright. */
const leaning = (share: number) => Math.sign(share) * Math.max(0.3, Math.abs(share))

function drawPalm(land: Land) {
  const { sheet, colours, chance } = land
  const at = chance('palm')
  const [foot, x, y] = [sheet.left + at(2, 5), sheet.left + at(13, 17), at(24, 32)]
  const green = mix(colours.deep, inLight('#5C8A4E', colours), 0.2)
  sheet.shape(svg`M${foot - 1.6} 101Q${foot + 1} 58 ${x - 0.5} ${y}h1Q${foot + 4} 60 ${foot + 1.6} 101z`, green)
  let fronds = ''
  for (let frond = 0; frond < 11; frond++) {
    // The fronds go from the left over the top to the right, and each hangs down at its end.
    const turn = Math.PI * (1.02 + (frond / 10) * 0.96) + at(-0.08, 0.08)
    const length = at(15, 21)
    // The angles run from just over a half turn to just under a full one, where the sine is
    // negative, so the fronds rise. Leaning gives the middle ones a reach of at least 0.3 of their
    // length to either side.
    const [rise, reach] = [Math.sin(turn) * length * 0.75, leaning(Math.cos(turn)) * length]
    // The tip hangs below the arch. A middle frond of length 20 has a rise of -15 and ends at -6 +
    // 6.8 = 0.8, slightly lower than it began.
    const end = rise * 0.4 + length * 0.34
    fronds += svg`M${x} ${y}q${reach * 0.6} ${rise - 1.5} ${reach} ${end}q${-reach * 0.42} ${rise + 3.5 - end} ${-reach} ${-end}z`
  }
  sheet.shape(fronds, mix(green, colours.deep, 0.3))
}
