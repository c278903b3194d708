import type { PosterSize } from '@/components/sharing/PosterPage.vue'

/** In px: the least gap above and below the texts, and below the code. */
const GAP = 8

interface Foot {
  separator: number
  logo: number
  code: number
}

/** The design of a landmark's poster on one kind of device, in px. Texts are placed by their middle. */
export interface PosterStyle {
  badge: { top: number; height: number; textLeft: number }
  /** The plate begins `above` times the poster's width above the cover's end. Each character of the name widens it. */
  plate: { above: number; height: number; perCharacter: number; around: number; nameLeft: number }
  pin: { top: number; size: number }
  text: { size: number; step: number }
  bar: { height: number; textSize: number }
  foot(size: PosterSize): Foot
  /** The places of the other parts when there is enough room. */
  usual(size: PosterSize, lines: number): { cover: number; text: number; facts: number; slogan: number; bar: number }
}

export interface PosterPlaces extends Foot {
  /** The lower end of the cover. The cover shrinks when the texts need its room. */
  cover: number
  text: number
  /** The number of lines of the description that fit. */
  lines: number
  facts: number
  /** Null when the poster has no room for them. */
  closing: { slogan: number; bar: number } | null
}

export const phone: PosterStyle = {
  badge: { top: 40, height: 40, textLeft: 23 },
  plate: { above: 0.18, height: 40, perCharacter: 20, around: 44, nameLeft: 37 },
  pin: { top: 6, size: 28 },
  text: { size: 15, step: 24 },
  bar: { height: 35, textSize: 14 },
  foot({ width, height }) {
    // In wide windows a larger code would end below the poster.
    const code = Math.min(0.9 * height, height - 0.15 * width - GAP)
    const separator = Math.min((height < 630 ? 0.89 : 0.85) * height, code - GAP)
    return { separator, logo: code + 0.025 * width, code }
  },
  usual({ width, height }, lines) {
    const rest = height - width
    const slogan = width + 0.23 * rest + 15 + 43.2 * lines
    const facts = width + 0.1 * rest + 24 * lines
    return { cover: width, text: width + 0.05 * rest + 15, facts, slogan, bar: slogan + 0.05 * rest }
  },
}

export const pad: PosterStyle = {
  badge: { top: 50, height: 70, textLeft: 40 },
  plate: { above: 0.1, height: 60, perCharacter: 30, around: 62, nameLeft: 51 },
  pin: { top: 10, size: 40 },
  text: { size: 25, step: 40 },
  bar: { height: 40, textSize: 25 },
  foot: ({ height }) => ({ separator: 0.8 * height, logo: 0.85 * height, code: 0.85 * height }),
  usual({ width, height }, lines) {
    const cover = width / 2
    const rest = height - width
    const text = cover + 0.1 * rest + 25
    const slogan = cover + 0.45 * rest + 87
    return { cover, text, facts: text + 40 * lines, slogan, bar: slogan + 0.15 * rest }
  },
}

interface Block {
  /** The upper edge of the block when there is enough room. */
  top: number
  height: number
}

/** Stacks blocks without overlaps and answers their upper edges. The last block ends above `bottom`. */
function stack<Name extends string>(blocks: Record<Name, Block>, bottom: number): Record<Name, number> {
  const names = Object.keys(blocks) as Name[]
  const tops = {} as Record<Name, number>
  let free = -Infinity
  for (const name of names) {
    tops[name] = Math.max(blocks[name].top, free)
    free = tops[name] + blocks[name].height
  }
  let end = bottom
  for (const name of names.reverse()) end = tops[name] = Math.min(tops[name], end - blocks[name].height)
  return tops
}

/** Places all parts without overlaps. `wanted` and `facts` are the lines of the description and of the travel facts. */
export function placeParts(style: PosterStyle, size: PosterSize, wanted: number, facts: number): PosterPlaces {
  const { badge, plate, bar } = style
  const { step } = style.text
  const foot = style.foot(size)
  const bottom = foot.separator - GAP
  const leastCover = badge.top + badge.height + GAP + plate.above * size.width
  const room = bottom - leastCover - GAP
  const lines = Math.max(0, Math.min(wanted, Math.floor(room / step) - facts))
  const sloganHeight = 1.25 * step
  const isFull = (lines + facts) * step + sloganHeight + bar.height > room

  const usual = style.usual(size, lines)
  const block = (middle: number, height: number) => ({ top: middle - step / 2, height })
  const tops = stack(
    {
      text: block(usual.text, lines * step),
      facts: block(usual.facts, facts * step),
      slogan: block(usual.slogan, isFull ? 0 : sloganHeight),
      bar: { top: usual.bar, height: isFull ? 0 : bar.height },
    },
    bottom,
  )
  return {
    ...foot,
    cover: Math.min(usual.cover, tops.text - GAP),
    text: tops.text + step / 2,
    lines,
    facts: tops.facts + step / 2,
    closing: isFull ? null : { slogan: tops.slogan + step / 2, bar: tops.bar },
  }
}
