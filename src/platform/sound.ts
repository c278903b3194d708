/**
 * Browsers let sound begin only after a tap, iPhones for each player by itself. A player that was loaded within a tap
 * may sound from then on, whatever it is given to play.
 */
const waiting = new Set<HTMLMediaElement>()
/** Players that were muted because the browser demanded it, not by the user. */
const silenced = new WeakSet<HTMLMediaElement>()
export const isSilenced = (player: HTMLMediaElement): boolean => player.muted && silenced.has(player)
/** True from the first refusal until the next tap. Films then start without sound at once, instead of asking again. */
let isQuiet = false

function free(): void {
  document.removeEventListener('click', free, true)
  for (const player of waiting) {
    if (player.paused && !player.currentTime) player.load()
    player.muted = false
  }
  waiting.clear()
  isQuiet = false
}

/** The next tap anywhere gives the player its sound. Returns a function to call when the player is removed. */
export function soundAfterTap(player: HTMLMediaElement): () => void {
  if (!waiting.size) document.addEventListener('click', free, true)
  waiting.add(player)
  return () => void waiting.delete(player)
}

const films = new Set<HTMLVideoElement>()
/** Whether the user is in the middle of a film. It may be paused, as most films are when the app leaves the screen. */
export const isWatching = (): boolean => [...films].some(({ currentTime, ended }) => currentTime > 0 && !ended)

/** Films that gave way to a voice. While it sounds, only a tap starts them. */
const stopped = new Set<HTMLVideoElement>()
export const waitsForTap = (film: HTMLVideoElement): boolean => stopped.has(film)

/** Films give way also when they still load, or when the next tap would give them their sound. */
export function stopFilms(): void {
  for (const film of films) {
    if (film.muted && !waiting.has(film)) continue
    film.pause()
    stopped.add(film)
  }
}
/** From now on the films go on by themselves when their pages are back. */
export const freeFilms = (): void => stopped.clear()

/** For a film's player that was just made: after a tap it may sound at once, otherwise from the next tap on. */
export function joinPlayers(film: HTMLVideoElement): () => void {
  films.add(film)
  film.load()
  film.addEventListener('play', () => stopped.delete(film))
  if (!navigator.userActivation?.isActive) soundAfterTap(film)
  return () => {
    films.delete(film)
    stopped.delete(film)
    waiting.delete(film)
  }
}

/** Answers false only when the browser refuses to play. A start that is interrupted by a pause is no refusal. */
async function isAllowed(player: HTMLMediaElement): Promise<boolean> {
  try {
    await player.play()
  } catch (failure) {
    return (failure as DOMException).name !== 'NotAllowedError'
  }
  return true
}

function silence(player: HTMLMediaElement): void {
  soundAfterTap(player)
  if (player.muted) return
  player.muted = true
  silenced.add(player)
}

/** Fetches what has failed anew and goes on where it was. */
export function mend(player: HTMLMediaElement): void {
  const { currentTime } = player
  player.load()
  player.currentTime = currentTime
}

/** Plays without sound when the browser allows nothing else. Answers false when it does not allow even that. */
export async function startPlaying(player: HTMLMediaElement): Promise<boolean> {
  if (player.error) mend(player)
  const isFilm = player instanceof HTMLVideoElement
  if (isFilm && isQuiet) silence(player)
  const wasMuted = player.muted
  if (await isAllowed(player)) return true
  if (!isFilm || wasMuted) {
    soundAfterTap(player)
    return false
  }
  isQuiet = true
  silence(player)
  return isAllowed(player)
}

/** iPhones may let a film begin, and stop it when they find sound in it. The next start tells whether it may sound. */
export function wasRefusedLate(film: HTMLVideoElement): boolean {
  // The page does not hear of taps on the film's own buttons.
  const wasPaused = navigator.userActivation?.isActive || stopped.has(film)
  return !wasPaused && waiting.has(film) && !film.muted && !film.ended && film.currentTime < 1
}

/** Tells of each film that begins to sound, on whatever page it is. */
export function onFilmSound(run: (film: HTMLMediaElement) => void): void {
  const heard = ({ target: film }: Event) => {
    if (film instanceof HTMLMediaElement && !film.muted && !film.paused) run(film)
  }
  for (const event of ['playing', 'volumechange']) document.addEventListener(event, heard, true)
}
