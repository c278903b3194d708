/*
 * Draws trees as plain filled silhouettes. The two functions for ridges walk along the places of a
 * layer, let two overlaid sine waves decide where trees stand close, and collect the whole layer
 * in one path, so that it costs a single SVG element. The waves start at a point drawn for the
 * layer, which moves the groves from one layer to another.
 */
import type { Chance } from './chance'
import { type Land, type Line, places, tone } from './land'
import { svg, tenths } from './sheet'

/** A spruce: tiers that widen towards the ground, drawn down one side and up the other. */
export function conifer(x: number, foot: number, height: number, tiers: number, chance: Chance): string {
  // Steps are rounded to tenths here, before they are used, so that writing them as relative
  // numbers adds no further rounding and both sides meet again at the tip.
  const lift = tenths(height * (tiers > 6 ? 0.012 : 0.025))
  // Each tier goes down by `step` and back up by `lift`. With a height of 10 and 5 tiers these are
  // 2.3 and 0.3, so a tier gains 2 and the last one ends at the foot.
  const step = tenths(height / tiers + lift)
  let [down, up, notch] = ['', '', 0]
  for (let tier = 1; tier <= tiers; tier++) {
    const half = tenths(((height * 0.2 * tier) / tiers) * chance(0.8, 1.2))
    // The last tier ends close to the middle, which leaves a narrow foot instead of a notch.
    const inner = tier < tiers ? tenths(half * 0.45) : lift
    down += svg`l${half - notch} ${step}l${inner - half} ${-lift}`
    up = svg`l${inner - half} ${lift}l${half - notch} ${-step}` + up
    notch = inner
  }
  return svg`M${x} ${foot - (step - lift) * tiers}${down}h${-2 * notch}${up}`
}

/** Groves of spruces along a ridge. */
export function conifers(land: Land, layer: string, line: Line, height: number, nearness: number) {
  let path = ''
  // Small trees stand further apart for their height and get 3 tiers instead of 5, which keeps the
  // path short.
  const far = height < 7
  const grove = land.chance(layer + 'grove')(0, 9)
  for (const { x, chance } of places(land, layer, height * (far ? 0.36 : 0.27))) {
    // Runs from -1.6 to 1.6. At 0 the limit below is 0.6; at 1.6 it is 1.144, so that the middle
    // of a grove has no gaps.
    const crowd = Math.sin(x / 9 + grove) + 0.6 * Math.sin(x / 3.7 + grove * 2)
    if (chance() < 0.6 + crowd * 0.34)
      path += conifer(
        x,
        line(x) + height * 0.05,
        height * (0.78 + crowd * 0.13) * chance(0.6, 1.2),
        far ? 3 : 5,
        chance,
      )
  }
  land.sheet.shape(path, tone(land, nearness))
}

/** Clumps of round crowns along a ridge. */
export function broadleaves(land: Land, layer: string, line: Line, height: number, fill: string) {
  let path = ''
  const grove = land.chance(layer + 'grove')(0, 9)
  for (const { x, chance } of places(land, layer, height * 0.62)) {
    const crowd = Math.sin(x / 7.3 + grove) + 0.7 * Math.sin(x / 3.1 + grove * 3)
    // Leaves clearings between the clumps. Crowns just above this limit get 0.575 of their full
    // radius, and from 1 upwards they get all of it.
    if (crowd < 0.15) continue
    const radius = height * chance(0.3, 0.5) * Math.min(1, 0.5 + crowd * 0.5)
    const y = line(x) - radius * chance(0.1, 0.6)
    // A half circle on top, then the larger part of a flatter, wider ellipse, which reaches about
    // 1.27 radii below `y` and so below the ridge.
    path += svg`M${x - radius} ${y}a${radius} ${radius} 0 1 1 ${radius * 2} 0a${radius * 1.1} ${radius * 0.9} 0 1 1 ${-radius * 2} 0`
  }
  land.sheet.shape(path, fill)
}

/** An umbrella thorn: a forked trunk below flat crowns. */
export function acacia({ sheet }: Land, x: number, foot: number, size: number, fill: string) {
  // All measures are shares of `size`. The trunk's steps end at foot height again, 0.08 of `size`
  // to the right, and `z` closes the foot. Each row below holds a crown's offset, height and half
  // width.
  const s = size
  let path = svg`M${x - s * 0.035} ${foot}l${s * 0.015} ${-s * 0.5}l${-s * 0.24} ${-s * 0.3}h${s * 0.05}l${s * 0.21} ${s * 0.24}l${s * 0.22} ${-s * 0.26}h${s * 0.05}l${-s * 0.24} ${s * 0.36}l${s * 0.015} ${s * 0.46}z`
  for (const [dx, dy, half] of [
    [-0.3, 0.83, 0.3],
    [0.02, 0.93, 0.38],
    [0.32, 0.85, 0.27],
    [-0.08, 0.84, 0.4],
    [0.15, 0.86, 0.36],
  ] as const)
    path += svg`M${x + (dx - half) * s} ${foot - dy * s}a${half * s} ${half * s * 0.26} 0 1 1 ${2 * half * s} 0q${-half * s} ${s * 0.05} ${-2 * half * s} 0`
  sheet.shape(path, fill)
}
