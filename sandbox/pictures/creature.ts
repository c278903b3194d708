/*
 * Places one animal's drawing on the land's sheet, recoloured for the light. It is painted in
 * layers: shadow, animal, shading, then for a swimmer the mirror image and the ripples. The
 * shading mask and the mirror image both reuse the element with the id animal, so that id has to
 * stay.
 */
import { type Animal, habitOf } from './animals'
import { brighten, mix, recolour } from './colour'
import type { Land } from './land'
import { inAir } from './light'
import { svg } from './sheet'
import { subjects } from './subjects'

/** The animal, drawn in a box of 128, at x = 0 and in the light of the place. */
export function drawCreature(land: Land, animal: Animal, drawing: string, wet = false) {
  const { sheet, colours, sun } = land
  const { size, waterline, flies } = habitOf(animal)
  const scale = size / 128
  const swims = wet && waterline !== undefined
  const ground = flies ? 54 : swims ? 81 : 85
  const foot = swims ? waterline : subjects[animal][2] - 1

  const body = recolour(drawing, (colour) => inAir(brighten(colour, 1.1 - colours.dark[1] * 0.4), colours))
  // Brings row foot of the drawing to the height ground. With size 64 and foot 120 the scale is
  // 0.5, the box starts at 85 - 60 = 25, and row 120 lands on 85.
  const place = svg`translate(${-size / 2} ${ground - foot * scale}) scale(${scale.toFixed(4)})`
  if (!swims && !flies) {
    const shadow = sheet.glow([
      [colours.deep, 0.6, 0],
      [colours.deep, 0.3, 0.6],
      [colours.deep, 0, 1],
    ])
    sheet.ellipse(0, ground, size * 0.46, size * 0.05, shadow)
  }
  sheet.add(`<g id="animal" transform="${place}"${swims ? ' clip-path="url(#above)"' : ''}>${body}</g>`)
  // Lit from the sun's side and from above, darker below.
  const shading = sheet.fade(
    [
      [colours.sun, 0.3],
      [colours.sun, 0, 0.5],
      [colours.deep, 0.18],
    ],
    sun.x < 0 ? 0.5 : -0.5,
  )
  // Masks by opacity, because by brightness a dark coat would take less of the shading.
  sheet.add('<mask id="body" style="mask-type:alpha"><use href="#animal"/></mask>')
  sheet.add(
    svg`<rect x="${-size / 2}" y="${ground - foot * scale}" width="${size}" height="${size}" fill="${shading}" mask="url(#body)"/>`,
  )
  if (!swims) return

  // The clipped element carries the transform itself, so this height counts in the drawing's own
  // 128 units and takes the unscaled waterline.
  sheet.add(svg`<clipPath id="above"><rect width="128" height="${foot}"/></clipPath>`)
  // Mirrors about the waterline and flattens to 0.8: the height 81 becomes 146 - 64.8 = 81.2.
  sheet.add(svg`<use href="#animal" transform="matrix(1 0 0 -.8 0 ${ground * 1.8 + 0.2})" opacity=".28"/>`)
  const light = mix(colours.sky.at(-1) ?? colours.haze, '#ffffff', 0.3)
  const s = size
  sheet.strokes(
    svg`M${-s * 0.6} ${ground}h${s * 1.2}M${-s * 0.4} ${ground + s * 0.07}h${s * 0.9}M${-s * 0.72} ${ground + s * 0.15}h${s * 0.6}`,
    light,
    0.3,
    0.75,
  )
}
