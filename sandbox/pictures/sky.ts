/*
 * Paints the sky onto the land's sheet, from its gradient through stars, aurora and sun to the
 * clouds, which lie over all of these. The recipe's light decides what appears: night adds stars,
 * and an aurora too above snow or ice, while mist leaves out the clouds. Birds have a call of
 * their own, so that the far land can be drawn before them.
 */
import type { Land } from './land'
import { horizon, places } from './land'
import { mix } from './colour'
import { svg } from './sheet'

export function drawSky(land: Land) {
  const { sheet, colours, recipe } = land
  // Reaches 9 units below the horizon, so that land with an uneven edge there has sky behind it.
  sheet.rect(0, horizon + 9, sheet.fade(colours.sky))
  if (recipe.light === 'night') drawStars(land)
  if (recipe.light === 'night' && (recipe.near === 'snow' || recipe.near === 'ice')) drawAurora(land)
  drawSun(land)
  drawClouds(land)
}

function drawSun({ sheet, colours, sun, recipe }: Land) {
  // A `sunSize` of 0 means no disc: only the glow is drawn, as wide as for a size of 7.
  const size = colours.sunSize || 7
  const strength = recipe.light === 'mist' ? 0.5 : 0.8
  const glow = sheet.glow([
    [colours.sun, strength, 0],
    [colours.sun, strength * 0.38, 0.28],
    [colours.sun, strength * 0.12, 0.6],
    [colours.sun, 0, 1],
  ])
  sheet.ellipse(sun.x, sun.y, size * 6, size * 6, glow)
  if (colours.sunSize) sheet.ellipse(sun.x, sun.y, size, size, colours.sun, 0.96)
}

/** Flat, stretched clouds: a long one, with a shorter one lying on it. */
function drawClouds(land: Land) {
  const { sheet, colours, recipe } = land
  if (recipe.light === 'mist') return
  const thickness = recipe.light === 'night' ? 0.3 : 0.8
  // One gradient serves all clouds, because SVG stretches it to the box of the shape that it
  // fills.
  const white = sheet.glow([
    [colours.cloud, thickness, 0],
    [colours.cloud, thickness * 0.42, 0.5],
    [colours.cloud, 0, 1],
  ])
  for (const { x, chance } of places(land, 'clouds', 27, 50)) {
    const [y, length] = [chance(5, 33), chance(13, 40)]
    sheet.ellipse(x, y, length, length * 0.075, white)
    sheet.ellipse(x + length * chance(-0.35, 0.35), y - length * 0.05, length * 0.5, length * 0.07, white)
  }
}

function drawStars(land: Land) {
  const { sheet } = land
  let [small, bright] = ['', '']
  for (const { x, chance } of places(land, 'stars', 2.4)) {
    // A line of no length with round ends shows as a dot. The power crowds the stars towards the
    // top: a draw of 0.5 gives a height of about 20.8, not 27.5.
    const star = svg`M${x} ${chance(0, 1) ** 1.4 * 55}h0`
    if (chance() < 0.16) bright += star
    else small += star
  }
  sheet.strokes(small, '#fff', 0.3, 0.6)
  sheet.strokes(bright, '#fff', 0.55, 0.85)
}

function drawAurora({ sheet, chance }: Land) {
  const shift = chance('aurora')(-8, 8)
  const light = sheet.fade([
    ['#7FE3B5', 0],
    ['#8FEBC0', 0.5, 0.6],
    ['#B7F5D8', 0],
  ])
  const { left, width } = sheet
  for (let band = 0; band < 3; band++) {
    const y = 6 + band * 6 + shift / 4
    sheet.shape(
      svg`M${left} ${y + 18}c${width * 0.3} ${-22} ${width * 0.5} ${14} ${width} ${-14}v18c${-width * 0.45} ${28} ${-width * 0.7} ${-8} ${-width} ${14}z`,
      light,
    )
  }
}

/** A few birds, far away. */
export function drawBirds({ sheet, chance, colours, sun }: Land) {
  const at = chance('birds')
  // The flock keeps away from the sun: far to the left if the sun is right of x = 0, otherwise
  // just right of it.
  const [x, y, size] = [sun.x > 0 ? at(-62, -50) : at(0, 9), at(15, 24), at(0.7, 0.95)]
  let path = ''
  // The distance from 2.5 bends the row into a wedge: the two birds in the middle lie 0.6 of
  // `size` below `y`, the outer two 3 times `size`.
  for (let bird = 0; bird < 6; bird++) {
    const wing = size * at(0.8, 1.3)
    path += svg`M${x + bird * 3.4 * size + at(0, 2)} ${y + Math.abs(bird - 2.5) * 1.2 * size + at(0, 1.5)}q${wing * 0.9} ${-wing * 0.5} ${wing * 1.5} ${wing * 0.5}q${wing * 0.6} ${-wing} ${wing * 1.5} ${-wing * 0.5}`
  }
  sheet.strokes(path, mix(colours.deep, colours.haze, 0.25), 0.28)
}
