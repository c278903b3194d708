/** The part of a player that the other players need. */
export interface Sounding {
  pause(): void
  /** Asks for the phone's media buttons, which only one can have. */
  takeButtons(): void
}

let last: Sounding | null = null

/** Pauses the other players, so that only the one that was started last plays. */
export function takeTurn(player: Sounding): void {
  if (last === player) return
  last?.pause()
  last = player
  player.takeButtons()
}
