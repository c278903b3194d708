import type { Chance } from './chance'
import { mix } from './colour'
import { type Land, places, tone } from './land'
import { inLight } from './light'
import { outline, type Point, svg } from './sheet'

/** One leaf of grass, bent by the wind. */
export const blade = (x: number, foot: number, length: number, chance: Chance) => {
  const [bend, half] = [chance(-0.38, 0.38) * length, 0.12 + length * 0.022]
  return svg`M${x - half} ${foot}q${half + bend * 0.2} ${-length * 0.6} ${half + bend} ${-length}q${half * 1.6 - bend * 0.8} ${length * 0.42} ${half - bend} ${length}z`
}

/** Stalks in front of everything else: tall ones at the left, low ones before the animal. */
export function drawReeds(land: Land) {
  const { sheet, colours, chance } = land
  const grove = chance('reeds')(0, 6)
  let [reeds, low, heads] = ['', '', '']
  for (const { x, chance } of places(land, 'reeds', 1.7)) {
    const crowd = Math.sin(x / 17 + grove) + (x < -24 ? 0.7 : -0.9)
    if (crowd > 0 && chance() < 0.75) {
      const length = 24 * chance(0.45, 1.1) * Math.min(1, 0.55 + crowd * 0.4)
      reeds += blade(x, 102, length, chance)
      if (x < -24 && chance() < 0.14 && length > 14) {
        const lean = chance(-1.5, 1.5)
        reeds += svg`M${x} 102l${lean} ${-length * 1.1}h.3l${-lean + 0.2} ${length * 1.1}z`
        heads += svg`M${x + lean + 0.15} ${102 - length * 1.1}v4`
      }
    } else if (chance() < 0.4) low += blade(x, 102, chance(4, 11), chance)
  }
  sheet.shape(low, mix(colours.deep, colours.haze, 0.14), 0.95)
  sheet.shape(reeds, colours.deep, 0.95)
  sheet.strokes(heads, mix(colours.deep, inLight('#7A5230', colours), 0.45), 1.1)
}

/** A low fringe of grass along the lower edge. */
export function drawGrass(land: Land, length: number, step: number, colour: string) {
  let path = ''
  for (const { x, chance } of places(land, 'grass', step)) path += blade(x, 102, length * chance(0.4, 1.15), chance)
  land.sheet.shape(path, colour)
}

/** Single tufts on bare ground, away from the animal. */
export function drawTufts(land: Land, colour: string) {
  let path = ''
  for (const { x, chance } of places(land, 'tufts', 21)) {
    const depth = chance()
    const [size, foot] = [5 + depth * 14, 91 + depth * 12]
    if (Math.abs(x) < 15) continue
    for (let leaf = 0; leaf < 13; leaf++) {
      const length = size * chance(0.5, 1.1)
      path += blade(x + chance(-0.16, 0.16) * size, foot, length, (from, to) => chance(from, to) * 1.3)
    }
  }
  land.sheet.shape(path, colour)
}

/** Ferns: fronds that spread from one root and hang over at their tips. */
export function drawFerns(land: Land, foot: number, nearness: number) {
  let path = ''
  for (const { x, chance } of places(land, `ferns${foot}`, 20 / nearness)) {
    const size = chance(11, 22) * nearness * (Math.abs(x) < 16 ? 0.6 : 1)
    for (let frond = 0; frond < 5; frond++)
      path += fernFrond(x, foot, size * chance(0.75, 1.1), (frond - 2) * 0.52 + chance(-0.2, 0.2))
  }
  land.sheet.shape(path, mix(tone(land, nearness), inLight('#3E6A3C', land.colours), 0.3))
}

/** One frond, with leaves that get shorter towards the tip. `lean` is its angle from upright. */
function fernFrond(x: number, foot: number, length: number, lean: number): string {
  const leaves = length < 9 ? 4 : 6
  const [across, up] = [Math.sin(lean), Math.cos(lean)]
  const point = (t: number, side: number): Point => {
    const width = side * length * 0.15 * (1 - t * 0.85)
    return [
      x + (across * t + across * t * t * 0.3) * length + up * width,
      foot + (t * t * 0.35 * Math.abs(lean) - up * t) * length + across * width,
    ]
  }
  const edge = (side: number) =>
    Array.from({ length: leaves }, (_, leaf) => [
      point((leaf + 1) / (leaves + 1), side * 0.15),
      point((leaf + 1.7) / (leaves + 1), side),
    ]).flat()
  return outline([[x, foot], ...edge(1), point(1, 0), ...edge(-1).toReversed()])
}
