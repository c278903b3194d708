const NEAR = 500
let last: { key?: unknown; at: number } = { at: 0 }

/**
 * Despite its name it stops no tap: the action has already started when it is called. It only notes on the console that
 * the same thing was tapped twice. `platform/taps.ts` and `useSubmit` are what keeps a second tap from doing harm.
 */
export function noMultipleClicks(_action: unknown, key: unknown): void {
  const now = Date.now()
  if (key === last.key && now - last.at < NEAR) console.debug('Tapped twice', key)
  last = { key, at: now }
}
