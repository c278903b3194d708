/** A player as the others see it. */
export interface Sounding {
  pause(): void
  /** Asks for the phone's media buttons, which only one can have. */
  takeButtons(): void
}

let last: Sounding | null = null

/** Of the app's players one sounds at a time: the one that was started last. */
export function takeTurn(player: Sounding): void {
  if (last === player) return
  last?.pause()
  last = player
  player.takeButtons()
}
