/** `count` of them in random order; a list that is no longer stays as it is. */
export function pickRandom<T>(list: readonly T[], count: number): T[] {
  if (list.length <= count) return [...list]
  const rest = [...list]
  return Array.from({ length: count }, () => rest.splice(Math.floor(Math.random() * rest.length), 1)[0]!)
}
