/** One player for the film before the shown one, one for the shown one, and two for the next films. */
const PLAYERS = 4

/** The film that each player holds. A player that falls behind moves on to a later film. */
export function placesOf(shown: number): number[] {
  const first = Math.max(0, shown - 1)
  return Array.from({ length: PLAYERS }, (_, player) => first + ((((player - first) % PLAYERS) + PLAYERS) % PLAYERS))
}
