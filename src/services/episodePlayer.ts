import { reactive } from 'vue'
import type { Id } from '@/api/records/common'
import type { Course } from '@/api/records/courses'
import { createAudioPlayer, createMediaNotification } from '@/platform/audio'
import { toast } from '@/platform/feedback'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { sameId } from '@/utils/sameId'
import { isWebAddress } from './openAddress'
import { takeTurn } from './soundTurn'

/** The one player of audio collections. The voice that reads articles has its own. */
export const episodes = reactive({
  list: [] as Course[],
  current: null as Course | null,
  isPlaying: false,
  time: 0,
  duration: 0,
  /** "1" goes through the list, "2" repeats one episode. */
  mode: storage.get('audioCurPlayMode') || ('1' as '1' | '2'),
})

const player = createAudioPlayer()
const notification = createMediaNotification()
/** The id of the episode whose sound the player holds. */
let loaded: Id | undefined

export const placeOfEpisode = (): number => episodes.list.findIndex(({ id }) => sameId(id, episodes.current?.id))

/** The collection's page marks the row that plays. */
function setPlaying(isPlaying: boolean): void {
  episodes.isPlaying = isPlaying
  useAppStore().setCurAudioIsPaused(!isPlaying)
  notification.setPlaying(isPlaying)
}

/** The episode that the player holds already goes on where it was. */
export function playEpisode(episode: Course): void {
  setPlaying(true)
  if (episodes.current && sameId(loaded, episode.id)) return player.play()
  episodes.current = episode
  const { title, nickname = '', imageInput = '', url = '', durations = 0 } = episode
  Object.assign(episodes, { time: 0, duration: durations })
  Object.assign(player, { title, singer: nickname, coverImgUrl: imageInput })
  loaded = isWebAddress(url) ? episode.id : undefined
  if (loaded === undefined) return fail()
  player.src = url
}

/** Replaces the episodes by the same ones with the likes of the user who is logged in now. */
export function renewEpisodes(list: Course[]): void {
  const current = list.find(({ id }) => sameId(id, episodes.current?.id))
  if (current) Object.assign(episodes, { list, current })
}

const tellFailure = () => void toast('音频加载失败，请检查网络或音频地址')
function fail(): void {
  pauseEpisode()
  tellFailure()
}

export function pauseEpisode(): void {
  player.pause()
  setPlaying(false)
}
export const toggleEpisode = (): void => {
  if (episodes.isPlaying) pauseEpisode()
  else if (episodes.current) playEpisode(episodes.current)
}

export function stepEpisode(by: 1 | -1): void {
  const next = episodes.list[placeOfEpisode() + by]
  if (next) playEpisode(next)
}

export function seekEpisode(seconds: number): void {
  player.seek(seconds)
  episodes.time = seconds
}

/** Ends the sound and forgets the episode. */
export function endEpisodes(): void {
  pauseEpisode()
  player.stop()
  episodes.current = null
}

export function setCurPlayMode(mode: '1' | '2'): void {
  episodes.mode = mode
  storage.set('audioCurPlayMode', mode)
}

const turn = {
  pause: pauseEpisode,
  takeButtons() {
    for (const buttons of [player, notification]) {
      buttons.on('previous', () => stepEpisode(-1))
      buttons.on('next', () => stepEpisode(1))
    }
    notification.on('toggle', toggleEpisode)
    notification.on('close', pauseEpisode)
    notification.on('seek', seekEpisode)
  },
}
player.on('start', () => takeTurn(turn))
player.on('play', () => setPlaying(true))
player.on('pause', () => setPlaying(false))
player.on('gap', tellFailure)
player.on('error', fail)
player.on('time', () => {
  episodes.time = player.currentTime
  episodes.duration = player.duration || episodes.duration
})
player.on('ended', () => {
  if (episodes.mode === '2') return player.play()
  if (placeOfEpisode() + 1 < episodes.list.length) stepEpisode(1)
  else setPlaying(false)
})
