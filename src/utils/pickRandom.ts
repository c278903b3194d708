/** Picks `count` entries in random order. A list that is not longer than that keeps its order. */
export function pickRandom<T>(list: readonly T[], count: number): T[] {
  if (list.length <= count) return [...list]
  const rest = [...list]
  return Array.from({ length: count }, () => rest.splice(Math.floor(Math.random() * rest.length), 1)[0]!)
}
