/** In ms. A hasty finger taps twice within this time. */
export const HASTE = 400

/** Lets a tap on the same thing through only once in `gap` ms. Taps that are held back don't begin the time anew. */
export function createTapGuard(gap: number) {
  let last: { key: unknown; at: number } | undefined
  return (key: unknown): boolean => {
    const at = Date.now()
    if (last && last.key === key && at - last.at < gap) return false
    last = { key, at }
    return true
  }
}
