/*
 * Gives the SVG bodies of the Noto icons by name and can recolour them; a short colour such as
 * #fa0 reaches `change` as #ffaa00.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Subject } from './subjects'

interface IconSet {
  icons: Record<string, { body: string } | undefined>
}

let icons: IconSet['icons'] | undefined

/** The SVG inside a box of 128 × 128. */
export function drawingOf(subject: Subject): string {
  // The file is read and parsed at the first call only; if that throws, the next call tries again.
  icons ??= (
    JSON.parse(readFileSync(createRequire(import.meta.url).resolve('@iconify-json/noto/icons.json'), 'utf8')) as IconSet
  ).icons
  const icon = icons[subject]
  if (!icon) throw new Error(`No drawing of ${subject}`)
  return icon.body
}

/** The same drawing with every colour changed. */
export const recolour = (body: string, change: (colour: string) => string) =>
  body.replace(/#([0-9a-f]{6}|[0-9a-f]{3})\b(?=")/gi, (colour) =>
    change(colour.length === 4 ? colour.replace(/[0-9a-f]/gi, '$&$&') : colour),
  )
