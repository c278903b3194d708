import { mix } from './colour'
import { type Land, below, hazeBand, horizon, places, rolling } from './land'
import { svg } from './sheet'

/** A still surface: the sky upside down, the land mirrored in it, and short strokes of light. */
export function drawWater(land: Land) {
  const { sheet, colours } = land
  const sky = (place: number) => colours.sky.at(place) ?? colours.haze
  const surface = [mix(sky(-1), colours.haze, 0.3), mix(sky(-2), colours.deep, 0.1), mix(sky(0), colours.deep, 0.32)]
  sheet.rect(horizon, 38, sheet.fade(surface))
  sheet.add(svg`<use href="#far" transform="matrix(1 0 0 -.8 0 ${horizon * 1.8})" opacity=".42"/>`)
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
  hazeBand(land, horizon - 4, 8, 0.5)
}

function drawRipples(land: Land) {
  const { sheet, colours, sun, chance } = land
  let [pale, glitter] = ['', '']
  for (const { x, chance } of places(land, 'ripples', 4)) {
    const depth = chance()
    const length = (3 + depth * 14) * chance(0.4, 1.3)
    pale += svg`M${x - length / 2} ${horizon + 1 + depth * 34}h${length}`
  }
  const at = chance('glitter')
  for (let i = 0; i < 28; i++) {
    const depth = i / 28
    const length = (2 + depth * 11) * at(0.4, 1.3)
    const x = sun.x + at(-0.5, 0.5) * (5 + depth * 15)
    glitter += svg`M${x - length / 2} ${horizon + 0.8 + depth * depth * 36}h${length}`
  }
  sheet.strokes(pale, mix(colours.sky.at(-1) ?? colours.haze, '#ffffff', 0.2), 0.28, 0.35)
  sheet.strokes(glitter, colours.sun, 0.42, 0.7)
}

/** Open water: waves that grow towards the eye. `between` paints what swims, before the nearest waves. */
export function drawSea(land: Land, between: () => void) {
  const { sheet, colours, chance } = land
  const sky = colours.sky[0] ?? colours.haze
  sheet.rect(horizon, 38, sheet.fade([mix(colours.sky.at(-1) ?? sky, colours.haze, 0.3), mix(sky, colours.deep, 0.25)]))
  drawRipples(land)
  for (let row = 0; row < 5; row++) {
    const [y, length, height] = [68 + row * 7, 7 + row * 3, 0.5 + row * 0.45]
    const shift = chance(`wave${row}`)(0, length)
    const swell = rolling(chance(`swell${row}`), y, 1 + row * 0.3, 0)
    const line = (x: number) => swell(x) - height * Math.abs(Math.sin((Math.PI * (x + shift)) / length))
    const [crest, trough] = [mix(sky, colours.haze, 0.5 - row * 0.1), mix(sky, colours.deep, 0.2 + row * 0.1)]
    if (row === 3) between()
    sheet.shape(
      below(land, line, 101, length / 6),
      sheet.fade([
        [crest, 0.9],
        [trough, 0.85, 0.35],
        [trough, 0.9],
      ]),
    )
  }
}
