const NEAR = 500
let last: { key?: unknown; at: number } = { at: 0 }

/**
 * Notes a tap whose action has already started. It never cancels, delays or repeats one:
 * what must not be sent twice has a guard of its own (`useSubmit`).
 */
export function noMultipleClicks(_action: unknown, key: unknown): void {
  const now = Date.now()
  if (key === last.key && now - last.at < NEAR) console.debug('Tapped twice', key)
  last = { key, at: now }
}
