import { onAppQuit } from './app'
import { deviceProfile, isIos } from './device'
import { definePort } from './port'
import { soundAfterTap, startPlaying } from './sound'

type AudioEvent = 'time' | 'play' | 'pause' | 'canplay' | 'ended' | 'error' | 'previous' | 'next'

export interface AudioPlayer {
  title: string
  singer: string
  coverImgUrl: string
  /** A new one starts playing by itself. */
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

/** What the system shows beside its own buttons; state and position it reads from the sound itself. */
function describe(title: string, artist: string, cover: string): void {
  if (!navigator.mediaSession) return
  navigator.mediaSession.metadata = new MediaMetadata({ title, artist, artwork: cover ? [{ src: cover }] : [] })
}

/** Each of the system's buttons has one listener. */
function onButton(actions: MediaSessionAction[], run: MediaSessionActionHandler): () => void {
  const listen = (handler: MediaSessionActionHandler | null) => {
    for (const action of actions) navigator.mediaSession?.setActionHandler(action, handler)
  }
  listen(run)
  return () => listen(null)
}

const soundEvents = {
  time: 'timeupdate',
  // Not "play": an address that fails tells that too.
  play: 'playing',
  pause: 'pause',
  canplay: 'canplay',
  ended: 'ended',
  error: 'error',
} as const

/** A play that was stopped at once is none, nor is the end of a sound a pause. */
const overtaken: Partial<Record<AudioEvent, (sound: HTMLAudioElement) => boolean>> = {
  play: (sound) => sound.paused,
  pause: (sound) => sound.ended || !sound.paused,
}

const sounds: HTMLAudioElement[] = []
/** Whether any of the app's players is at it. */
export const isSounding = (): boolean => sounds.some(({ paused }) => !paused)
onAppQuit(() => sounds.forEach((sound) => sound.pause()))

export function createAudioPlayer(): AudioPlayer {
  const sound = new Audio()
  sounds.push(sound)
  soundAfterTap(sound)
  /** What has failed is fetched anew, from where it was. */
  function mend(): void {
    const { currentTime } = sound
    sound.load()
    sound.currentTime = currentTime
  }

  /** A start that is refused ends as a pause; a source that fails tells so by its event. */
  async function play(): Promise<void> {
    if (sound.error) mend()
    if (!(await startPlaying(sound))) sound.dispatchEvent(new Event('pause'))
  }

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

const shell = definePort<{ openPermissionSetting(): Promise<void> }>('audio')

const buttons: Record<string, MediaSessionAction[]> = {
  toggle: ['play', 'pause'],
  previous: ['previoustrack'],
  next: ['nexttrack'],
  close: ['stop'],
  seek: ['seekto'],
}

const setState = (state: MediaSessionPlaybackState) => {
  if (navigator.mediaSession && !isIos()) navigator.mediaSession.playbackState = state
}

export const createMediaNotification = (): MediaNotification => ({
  async create() {},
  cancel: () => setState('none'),
  setPlaying: (playing) => setState(playing ? 'playing' : 'paused'),
  /** The system follows the sound by itself. */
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
