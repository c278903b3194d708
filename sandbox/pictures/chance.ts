export type Chance = (from?: number, to?: number) => number

/**
 * Random numbers that belong to a place: the same seed, layer and cell always give the same numbers. So a wider picture
 * shows more of the same land instead of another one.
 */
export function chanceAt(seed: number, layer: string, cell = 0): Chance {
  let state = Math.imul(seed + 1, 0x9e3779b1) ^ Math.imul(cell + 1, 0x85ebca6b)
  for (const letter of layer) state = Math.imul(state ^ letter.charCodeAt(0), 0x01000193)
  return (from = 0, to = 1) => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return from + (((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296) * (to - from)
  }
}
