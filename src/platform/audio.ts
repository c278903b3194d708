import { onAppQuit } from './app'
import { deviceProfile, isIos } from './device'
import { reachBackend } from './network'
import { definePort } from './port'
import { untilItComes } from './secondTry'
import { freeFilms, soundAfterTap, startPlaying } from './sound'

/**
 * A `start` may come long before the sound does, which `play` tells. After a `gap` in the network the sound goes on by
 * itself; after an `error` it does not.
 */
type AudioEvent = 'time' | 'start' | 'play' | 'pause' | 'canplay' | 'ended' | 'gap' | 'error' | 'previous' | 'next'

export interface AudioPlayer {
  title: string
  singer: string
  coverImgUrl: string
  /** A new source starts playing by itself. */
  src: string
  /** In seconds, as is `duration`. */
  readonly currentTime: number
  readonly duration: number
  readonly paused: boolean
  play(): void
  pause(): void
  /** Ends the sound and goes back to its beginning. */
  stop(): void
  seek(seconds: number): void
  on(event: AudioEvent, run: () => void): () => void
}

interface Track {
  songName: string
  artistsName: string
  picUrl: string
  /** In ms. */
  duration: number
}

/** The system's media notification on Android; on an iPhone the player has the lock screen to itself. */
export interface MediaNotification {
  create(): Promise<void>
  cancel(): void
  setPlaying(playing: boolean): void
  setPosition(ms: number): void
  /** `code` is -2 when notifications are not allowed. */
  update(track: Track): Promise<{ code: number }>
  openPermissionSetting(): void
  on(event: 'toggle' | 'previous' | 'next' | 'close', run: () => void): () => void
  on(event: 'seek', run: (seconds: number) => void): () => void
}

/** Tells the system the texts and the picture of its player. It reads state and position from the sound itself. */
function describe(title: string, artist: string, cover: string): void {
  if (!navigator.mediaSession) return
  navigator.mediaSession.metadata = new MediaMetadata({ title, artist, artwork: cover ? [{ src: cover }] : [] })
}

/** Each of the system's buttons calls the latest listener only. */
function onButton(actions: MediaSessionAction[], run: MediaSessionActionHandler): () => void {
  const listen = (handler: MediaSessionActionHandler | null) => {
    for (const action of actions) navigator.mediaSession?.setActionHandler(action, handler)
  }
  listen(run)
  return () => listen(null)
}

const soundEvents = {
  time: 'timeupdate',
  start: 'play',
  play: 'playing',
  pause: 'pause',
  canplay: 'canplay',
  ended: 'ended',
  gap: 'unreachable',
  error: 'broken',
} as const

/** Ignores a `start` or `play` that is paused again at once, and the `pause` that comes with `ended`. */
const overtaken: Partial<Record<AudioEvent, (sound: HTMLAudioElement) => boolean>> = {
  start: (sound) => sound.paused,
  play: (sound) => sound.paused,
  pause: (sound) => sound.ended || !sound.paused,
}

const sounds: HTMLAudioElement[] = []
/** Whether any of the app's players is playing. */
export const isSounding = (): boolean => sounds.some(({ paused }) => !paused)
onAppQuit(() => sounds.forEach((sound) => sound.pause()))

const LONGEST_GAP = 600_000
/** Waits for the end of a gap in the network. Answers false after so long a silence that a voice would startle people. */
export async function gapEnds(): Promise<boolean> {
  const begun = Date.now()
  await untilItComes(reachBackend)
  return Date.now() - begun < LONGEST_GAP
}

export function createAudioPlayer(): AudioPlayer {
  const sound = new Audio()
  sounds.push(sound)
  soundAfterTap(sound)
  /** A start that is refused ends as a pause; a source that fails tells so by its event. */
  async function play(): Promise<void> {
    if (!(await startPlaying(sound))) sound.dispatchEvent(new Event('pause'))
  }

  /** In a gap of the network the sound waits for its end, unless the user pauses meanwhile. */
  async function failed(): Promise<void> {
    const { error } = sound
    const isOver = () => sound.error !== error || sound.paused
    const isBroken = await reachBackend().then(Boolean, () => false)
    if (isOver()) return
    if (isBroken) return void sound.dispatchEvent(new Event('broken'))
    sound.dispatchEvent(new Event('unreachable'))
    const goesOn = await gapEnds()
    if (isOver()) return
    if (goesOn) void play()
    else sound.pause()
  }
  sound.addEventListener('error', () => void failed())
  // A voice that ends with its page tells so only when the page below is back, so no film there takes its place.
  sound.addEventListener('pause', () => isSounding() || freeFilms())

  const player: AudioPlayer = {
    title: '',
    singer: '',
    coverImgUrl: '',
    get src() {
      return sound.getAttribute('src') ?? ''
    },
    set src(address) {
      sound.src = address
      void play()
    },
    get currentTime() {
      return sound.currentTime
    },
    get duration() {
      return sound.duration || 0
    },
    get paused() {
      return sound.paused
    },
    play: () => void play(),
    pause: () => sound.pause(),
    stop() {
      sound.pause()
      sound.currentTime = 0
    },
    seek: (seconds) => void (sound.currentTime = seconds),
    on(event, run) {
      if (event === 'previous' || event === 'next') return isIos() ? onButton([`${event}track`], run) : () => {}
      const heard = () => overtaken[event]?.(sound) || run()
      sound.addEventListener(soundEvents[event], heard)
      return () => sound.removeEventListener(soundEvents[event], heard)
    },
  }
  sound.addEventListener('play', () => describe(player.title, player.singer, player.coverImgUrl))
  return player
}

const shell = definePort('audio')

const buttons: Record<string, MediaSessionAction[]> = {
  toggle: ['play', 'pause'],
  previous: ['previoustrack'],
  next: ['nexttrack'],
  close: ['stop'],
  seek: ['seekto'],
}

/** Leaves the buttons to the browser, which starts and pauses films by itself. */
export function freeButtons(): void {
  if (!navigator.mediaSession) return
  navigator.mediaSession.metadata = null
  for (const action of Object.values(buttons).flat()) navigator.mediaSession.setActionHandler(action, null)
}

const setState = (state: MediaSessionPlaybackState) => {
  if (navigator.mediaSession && !isIos()) navigator.mediaSession.playbackState = state
}

export const createMediaNotification = (): MediaNotification => ({
  async create() {},
  cancel: () => setState('none'),
  setPlaying: (playing) => setState(playing ? 'playing' : 'paused'),
  /** The browser tells the system by itself. */
  setPosition() {},
  async update({ songName, artistsName, picUrl }) {
    if (deviceProfile().permissions?.POST_NOTIFICATIONS === 'denied') return { code: -2 }
    if (!isIos()) describe(songName, artistsName, picUrl)
    return { code: 0 }
  },
  openPermissionSetting: () => void shell.call.openPermissionSetting().catch(() => {}),
  on(event: string, run: (seconds: number) => void) {
    if (isIos()) return () => {}
    return onButton(buttons[event] ?? [], ({ seekTime = 0 }) => run(seekTime))
  },
})
