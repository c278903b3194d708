import type { Chance } from './chance'
import { mix } from './colour'
import { type Land, horizon, places } from './land'
import { outline, type Point } from './sheet'

/** A range of mountains: far ones in the haze, the summit before them. */
export function drawPeaks(land: Land) {
  const { summit, chance } = land
  const others = [...places(land, 'peaks', 29, 40)]
    .filter(({ x }) => Math.abs(x - summit) > 16)
    .map(({ x, chance }) => ({ x, top: chance(30, 44), half: chance(21, 31), chance }))
    .sort((a, b) => b.half - a.half)
  const hazy = faces(land, 0.36)
  for (const { x, top, half, chance } of others) drawPeak(land, x, top, half, hazy, chance)
  const main = chance('summit')
  drawPeak(land, summit, main(16, 21), main(36, 43), faces(land, 0.14), main)
}

/** The fills of the sides in the light and in the shade, and of small shadows, at a distance. */
function faces({ sheet, colours }: Land, far: number) {
  const [lit, shade] = [mix(colours.lit, colours.haze, far), mix(colours.shade, colours.haze, far)]
  const face = (colour: string) => sheet.fade([colour, [mix(colour, colours.haze, 0.3), 1, 0.55], colours.haze])
  return {
    lit: face(lit),
    shade: face(shade),
    veil: sheet.fade([
      [shade, 0.75],
      [shade, 0.35, 0.5],
      [shade, 0],
    ]),
  }
}

/** One mountain: a face in the light, a face in the shade, and spurs that throw shadows on the bright one. */
function drawPeak(land: Land, x: number, top: number, half: number, fills: ReturnType<typeof faces>, chance: Chance) {
  const { sheet, sun } = land
  const base = horizon + 1
  const rise = base - top
  const dark = sun.x < x ? 1 : -1
  const steps = 10

  const flank = (side: number): Point[] => {
    const shoulder = chance(0, 6)
    return Array.from({ length: steps + 1 }, (_, i) => {
      const t = i / steps
      const bulge = i ? Math.sin(t * 9 + shoulder) * 0.035 + chance(-0.02, 0.02) : 0
      return [x + side * half * (t + bulge * (1 - t)), top + rise * (t ** 0.88 + bulge * 0.6 * (1 - t))]
    })
  }
  /** The line between light and shade: a zigzag down the mountain, whose teeth grow. */
  const edge = (from: Point, lean: number, tooth: number, depth: number): Point[] =>
    Array.from({ length: steps }, (_, i) => {
      const t = i / (steps - 1)
      const swing = i ? (i % 2 ? 1 : -0.5) * tooth * chance(0.6, 1.3) * (0.4 + t) : 0
      return [from[0] + dark * (lean * t + swing), from[1] + depth * t]
    })

  const [bright, shaded] = [flank(-dark), flank(dark)]
  sheet.shape(outline([...bright.toReversed(), ...shaded.slice(1)]), fills.lit)

  for (const t of [0.26, 0.5]) {
    const from: Point = [x - dark * half * t * chance(0.5, 0.75), top + rise * t * chance(0.95, 1.1)]
    const depth = (base - from[1]) * 0.85
    const foot: Point = [from[0] + dark * depth * 0.42, from[1] + depth]
    sheet.shape(outline([...edge(from, -depth * 0.12, half * 0.035, depth), foot]), fills.veil)
  }
  const crest = edge([x, top], half * 0.14, half * 0.1, rise)
  sheet.shape(outline([...crest, ...shaded.toReversed().slice(0, -1)]), fills.shade)
}
