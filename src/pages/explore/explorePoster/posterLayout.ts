import type { PosterSize } from '@/components/sharing/PosterPage.vue'

/** Between the last thing and the separator, and below the code. */
const GAP = 8

/** Where things stand on a landmark's poster, in px. Texts are placed by their middle. */
export interface PosterLayout {
  coverHeight: number
  badge: { top: number; height: number; textLeft: number }
  /** As wide as the name: so much a character, and so much around it. */
  plate: { top: number; height: number; perCharacter: number; around: number; nameLeft: number; nameSize: number }
  pin: { top: number; size: number }
  text: { top: number; size: number; step: number }
  bar: { height: number; textSize: number }
  separator: number
  logo: number
  code: number
  /** What moves with the lines of the description. */
  below(lines: number, facts: number): Below
}

interface Below {
  facts: number
  /** Null where the poster is too full for them. */
  slogan: number | null
  bar: number | null
}

interface Usual {
  /** Where slogan and bar stand when there is room. */
  slogan: number
  bar: number
  barHeight: number
  /** The first place below the travel facts. */
  free: number
  separator: number
}

/** Slogan and bar give way to what stands above them, and end before the separator. */
function placeBelow(facts: number, { slogan, bar, barHeight, free, separator }: Usual): Below {
  const toBar = bar - slogan
  const last = separator - GAP - barHeight - toBar
  const place = Math.max(free, Math.min(slogan, last))
  return {
    facts,
    slogan: place + GAP <= separator ? place : null,
    bar: place <= last ? place + toBar : null,
  }
}

export function phoneLayout({ width, height }: PosterSize): PosterLayout {
  const rest = height - width
  const top = width + 0.1 * rest
  const barHeight = 35
  const separator = (height < 630 ? 0.89 : 0.85) * height
  // On tablets that are no iPads the code would end below the poster.
  const code = Math.min(0.9 * height, height - 0.15 * width - GAP)
  return {
    coverHeight: width,
    badge: { top: 40, height: 40, textLeft: 0.68 * width + 23 },
    plate: { top: 0.82 * width, height: 40, perCharacter: 20, around: 44, nameLeft: 37, nameSize: 20 },
    pin: { top: 6, size: 28 },
    text: { top: width + 0.05 * rest + 15, size: 15, step: 24 },
    bar: { height: barHeight, textSize: 14 },
    separator,
    logo: code + 0.025 * width,
    code,
    below(lines, count) {
      const facts = top + 24 * lines
      const slogan = top + 15 + 43.2 * lines + 0.13 * rest
      return placeBelow(facts, { slogan, bar: slogan + 0.05 * rest, barHeight, free: facts + 24 * count, separator })
    },
  }
}

export function padLayout({ width, height }: PosterSize): PosterLayout {
  const rest = height - width
  const coverHeight = width / 2
  const text = { top: coverHeight + 0.1 * rest + 25, size: 25, step: 40 }
  const barHeight = 40
  const separator = 0.8 * height
  return {
    coverHeight,
    badge: { top: 50, height: 70, textLeft: 0.68 * width + 40 },
    plate: { top: 0.4 * width, height: 60, perCharacter: 30, around: 62, nameLeft: 51, nameSize: 30 },
    pin: { top: 10, size: 40 },
    text,
    bar: { height: barHeight, textSize: 25 },
    separator,
    logo: 0.85 * height,
    code: 0.85 * height,
    below(lines, count) {
      const facts = text.top + 40 * lines
      const slogan = coverHeight + 0.45 * rest + 87
      return placeBelow(facts, { slogan, bar: slogan + 0.15 * rest, barHeight, free: facts + 40 * count, separator })
    },
  }
}
