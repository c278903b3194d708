/**
 * Browsers let sound begin only after a tap, iPhones for each player by itself. A player that was loaded within a tap
 * may sound from then on, whatever it is given to play.
 */
const waiting = new Set<HTMLMediaElement>()

function free(): void {
  document.removeEventListener('click', free, true)
  for (const player of waiting) {
    if (player.paused && !player.currentTime) player.load()
    player.muted = false
  }
  waiting.clear()
}

/** The next tap anywhere gives the player its sound. Call what it returns when the player goes. */
export function soundAfterTap(player: HTMLMediaElement): () => void {
  if (!waiting.size) document.addEventListener('click', free, true)
  waiting.add(player)
  return () => void waiting.delete(player)
}

const isRefusal = (failure: unknown) => (failure as DOMException).name === 'NotAllowedError'

/** Without sound if it must be; false when not even that is allowed. A start that a pause overtakes is no refusal. */
export async function startPlaying(player: HTMLMediaElement): Promise<boolean> {
  try {
    await player.play()
  } catch (failure) {
    if (!isRefusal(failure)) return true
    soundAfterTap(player)
    if (player.muted || !(player instanceof HTMLVideoElement)) return false
    player.muted = true
    return startPlaying(player)
  }
  return true
}
