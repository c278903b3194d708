import type { Chance } from './chance'
import { mix } from './colour'
import { type Land, horizon, places } from './land'
import { svg } from './sheet'

type Point = [x: number, y: number]

const polygon = (points: Point[]) => `M${points.map(([x, y]) => svg`${x} ${y}`).join('L')}z`

/** A range of mountains: a hazy row behind, the summit before it. */
export function drawPeaks(land: Land, base = horizon + 1) {
  const { summit, chance } = land
  const others = [...places(land, 'peaks', 33, 40)]
    .filter(({ x }) => Math.abs(x - summit) > 17)
    .map(({ x, chance }) => ({ x, top: chance(31, 42), half: chance(19, 28), chance }))
    .sort((a, b) => a.top - b.top)
  const main = chance('summit')
  for (const peak of others) drawPeak(land, peak.x, peak.top, peak.half, base, 0.34, peak.chance)
  drawPeak(land, summit, main(17, 22), main(33, 39), base, 0.18, main)
}

function drawPeak(land: Land, x: number, top: number, half: number, base: number, far: number, chance: Chance) {
  const { sheet, colours, sun } = land
  const rise = base - top
  const dark = sun.x < x ? 1 : -1
  const steps = 9
  const flank = (side: number): Point[] =>
    Array.from({ length: steps + 1 }, (_, i) => {
      const t = i / steps
      const rough = i && i < steps ? 1 : 0
      return [
        x + side * half * t + rough * chance(-0.035, 0.035) * half,
        top + rise * t ** 0.86 + rough * chance(-0.8, 0.8),
      ]
    })
  const [bright, shaded] = [flank(-dark), flank(dark)]
  const crest = Array.from({ length: steps + 1 }, (_, i): Point => {
    const t = i / steps
    const tooth = i ? (i % 2 ? 0.13 : -0.06) * chance(0.7, 1.3) * (0.45 + t) : 0
    return [x + dark * half * (0.13 * t + tooth), top + rise * t]
  })
  const face = (colour: string) => sheet.fade([colour, [mix(colour, colours.haze, 0.34), 1, 0.55], colours.haze])
  const lit = mix(colours.lit, colours.haze, far)
  const shade = mix(colours.shade, colours.haze, far)
  sheet.shape(polygon([...bright.toReversed(), ...shaded.slice(1)]), face(lit))
  sheet.shape(polygon([...crest, ...shaded.toReversed().slice(0, -1)]), face(shade))

  // Spurs: short shadows that run down the bright side.
  let spurs = ''
  for (const t of [0.2, 0.36, 0.5, 0.62]) {
    const start: Point = [x - dark * half * t * chance(0.2, 0.7), top + rise * t * chance(0.95, 1.1)]
    const length = half * chance(0.1, 0.2)
    spurs += svg`M${start[0]} ${start[1]}l${-dark * length * 0.5} ${length}l${dark * length * 0.12} ${length * 0.15}l${-dark * length * 0.2} ${length * 0.7}l${dark * length * 0.55} ${-length * 0.85}l${-dark * length * 0.08} ${-length * 0.25}z`
  }
  sheet.shape(spurs, mix(shade, lit, 0.25), 0.6)
}
