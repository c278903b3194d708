const NEAR = 500
const lastTaps = new Map<unknown, number>()

/**
 * Notes a tap whose action has already started. It never cancels, delays or repeats one:
 * what must not be sent twice has a guard of its own (`useSubmit`).
 */
export function noMultipleClicks(_action: unknown, key: unknown): void {
  const now = Date.now()
  if (now - (lastTaps.get(key) ?? 0) < NEAR) console.debug('Tapped twice', key)
  lastTaps.clear()
  lastTaps.set(key, now)
}
