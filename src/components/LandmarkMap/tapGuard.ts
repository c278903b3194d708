/** The second tap of a hasty finger comes within so many ms. */
export const HASTE = 400

/** Lets a tap on the same thing through only once in `gap` ms; taps that it held back don't count. */
export function createTapGuard(gap: number) {
  let last: { key: unknown; at: number } | undefined
  return (key: unknown): boolean => {
    const at = Date.now()
    if (last && last.key === key && at - last.at < gap) return false
    last = { key, at }
    return true
  }
}
