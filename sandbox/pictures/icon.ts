/*
 * Finds the icon that an address names and wraps its drawing in an SVG. The set is read and parsed
 * at the first lookup and then kept for the life of the module.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'

interface IconSet {
  icons: Record<string, { body: string } | undefined>
}

let icons: IconSet['icons'] | undefined

const drawn = (name: string): string | undefined => {
  const file = createRequire(import.meta.url).resolve('@iconify-json/ph/icons.json')
  // Reading is synchronous, so the first lookup holds up everything else in the process until the
  // set is parsed.
  icons ??= (JSON.parse(readFileSync(file, 'utf8')) as IconSet).icons
  return icons[`${name}-duotone`]?.body
}

/** A two-tone icon for the app's round buttons. */
export const icon = (name: string) => `/content/icon/${name}.png`

/** Null when the address names no icon. */
export function drawIcon(address: string): string | null {
  const body = drawn(/^\/content\/icon\/([a-z-]+)\.png$/.exec(address)?.[1] ?? '')
  if (!body) return null
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256" width="200" height="200" color="#3c5040">${body}</svg>`
}
