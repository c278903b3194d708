import { freeButtons } from '@/platform/audio'
import { stopFilms } from '@/platform/sound'

/** The part of a player that the other players need. A film's `<video>` has it, too. */
export interface Sounding {
  /** A film without sound plays on beside the others. */
  muted?: boolean
  pause(): void
  /** Asks for the phone's media buttons, which only one can have. */
  takeButtons?(): void
}

let last: Sounding | null = null

/** Pauses the other players, so that only the one that was started last sounds. */
export function takeTurn(player: Sounding): void {
  if (player.takeButtons) stopFilms()
  if (last === player) return
  if (!last?.muted) last?.pause()
  last = player
  if (player.takeButtons) player.takeButtons()
  else freeButtons()
}
