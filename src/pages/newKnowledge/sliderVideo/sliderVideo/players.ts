/** The film before the shown one, that one, and the two that follow. */
const PLAYERS = 4

/** Which film each player holds: whoever is left behind moves ahead. */
export function placesOf(shown: number): number[] {
  const first = Math.max(0, shown - 1)
  return Array.from({ length: PLAYERS }, (_, player) => first + ((((player - first) % PLAYERS) + PLAYERS) % PLAYERS))
}
