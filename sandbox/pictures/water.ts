/*
 * Draws two kinds of water below the horizon: a still surface that mirrors sky and far land, and a
 * sea of wave rows. Both are painted from back to front and share the road of light. The sea comes
 * in two calls, with rows up to 0.6 in the first and 0.8 and 1 in the second, so that something
 * can be drawn between them.
 */
import { mix } from './colour'
import { type Land, below, hazeBand, horizon, places, rolling } from './land'
import { lens, svg } from './sheet'

/** A still surface: the sky upside down, the land mirrored in it, and short strokes of light. */
export function drawWater(land: Land) {
  const { sheet, colours } = land
  // Negative places count from the sky's last colour, the one at the horizon. The surface
  // therefore starts with that colour and ends with the one from the top of the sky.
  const sky = (place: number) => colours.sky.at(place) ?? colours.haze
  const surface = [mix(sky(-1), colours.haze, 0.3), mix(sky(-2), colours.deep, 0.1), mix(sky(0), colours.deep, 0.32)]
  sheet.rect(horizon, 38, sheet.fade(surface))
  // Mirrors at the horizon and squeezes to 80%: y becomes 1.8 × horizon - 0.8 × y, so a hill 10
  // units above the horizon reaches 8 below it. It needs the group `far` on the same sheet.
  sheet.add(svg`<use href="#far" transform="matrix(1 0 0 -.8 0 ${horizon * 1.8})" opacity=".42"/>`)
  // A second coat of the same colours over the mirrored land, thin at the horizon and nearly
  // opaque at the foot, makes the reflection fade towards the viewer.
  sheet.rect(
    horizon,
    38,
    sheet.fade([
      [surface[0] ?? '', 0.1],
      [surface[1] ?? '', 0.3],
      [surface[2] ?? '', 0.85],
    ]),
  )
  drawRipples(land)
  drawGlitter(land)
  hazeBand(land, horizon - 4, 8, 0.5)
  sheet.rect(horizon, 0.25, colours.sun, 0.3)
}

function drawRipples(land: Land) {
  const { sheet, colours } = land
  let pale = ''
  for (const { x, chance } of places(land, 'ripples', 3.4)) {
    // One draw sets place, length and thickness together, so that ripples grow as they come
    // nearer: about 4 long at the horizon, about 20 at the foot.
    const depth = chance()
    pale += lens(x, horizon + 1 + depth * 34, (4 + depth * 16) * chance(0.4, 1.3), 0.2 + depth * 0.35)
  }
  sheet.shape(pale, mix(colours.sky.at(-1) ?? colours.haze, '#ffffff', 0.2), 0.4)
}

/** The road of light below the sun. */
function drawGlitter({ sheet, colours, sun, chance, recipe }: Land) {
  if (recipe.light === 'mist') return
  const at = chance('glitter')
  let path = ''
  // The square of the depth packs the strokes near the horizon: the 15th of 30 steps lies 9 units
  // down, not 18.
  for (let i = 1; i < 30; i++) {
    const depth = i / 30
    const length = (3 + depth * 13) * at(0.4, 1.3)
    path += lens(
      sun.x + at(-0.5, 0.5) * (3 + depth * 11),
      horizon + 0.6 + depth * depth * 36,
      length,
      0.3 + depth * 0.5,
    )
  }
  sheet.shape(path, colours.sun, 0.75)
}

/** Open water from the horizon to the place where animals swim. */
export function drawSea(land: Land) {
  const { sheet, colours } = land
  sheet.rect(horizon, 38, sheet.fade([distantWater(land), colours.sea]))
  sheet.rect(horizon, 0.25, colours.sun, 0.3)
  // Far rows first, since a nearer row covers what lies behind it.
  for (const nearness of [0, 0.2, 0.4, 0.6]) drawWave(land, nearness)
  drawGlitter(land)
}

export function drawNearWaves(land: Land) {
  for (const nearness of [0.8, 1]) drawWave(land, nearness)
}

const distantWater = ({ colours }: Land) => mix(colours.sky.at(-1) ?? colours.haze, colours.haze, 0.3)

/** One row of waves, which covers everything before it: 0 lies at the horizon, 1 at the picture's foot. */
function drawWave(land: Land, nearness: number) {
  const { sheet, colours, chance } = land
  // From the horizon to the foot, waves grow from 6 to 21 units long and from 0.35 to 2.35 high.
  const [length, height] = [6 + nearness * 15, 0.35 + nearness * 2]
  const shift = chance(`wave${nearness}`)(0, length)
  // The level falls faster the nearer the row is: 65.5 at 0, about 79.1 at 0.6 and 92.5 at 1.
  const swell = rolling(chance(`swell${nearness}`), 65.5 + nearness * 27 * (0.6 + nearness * 0.4), 0.6 + nearness, 0)
  // The absolute sine gives one hump per `length`, and the power flattens the sharp dips between
  // the humps.
  const line = (x: number) => swell(x) - height * Math.abs(Math.sin((Math.PI * (x + shift)) / length)) ** 1.4
  const colour = mix(distantWater(land), colours.sea, 0.3 + nearness * 0.7)
  const crest = mix(colour, distantWater(land), 0.4)
  const trough = mix(colour, colours.deep, 0.1 + nearness * 0.25)
  sheet.shape(below(land, line, 101, length / 5), sheet.fade([crest, [colour, 1, 0.12], trough]))
}
