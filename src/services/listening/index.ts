import { reactive, watch } from 'vue'
import { addListenAudio, delAllAudio, delAudio, getAudioList } from '@/api/audioApi'
import type { AudioListItem } from '@/api/records/audio'
import type { Id } from '@/api/records/common'
import type { AudioPlayer } from '@/platform/audio'
import { isIos } from '@/platform/device'
import { toast } from '@/platform/feedback'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { handleErrorMessage } from '@/utils/errors'
import { listOf } from '@/utils/listOf'
import { sameId } from '@/utils/sameId'
import { takeTurn } from '../soundTurn'
import { indexAfterRemoval } from './playlist'
import { changeTimer, lookAtTimer, resetTimer, type SleepChoice } from './sleepTimer'

/**
 * The voice that reads articles: one player and one list for the whole run, whatever page is open. The store tells
 * what sounds and where it is; sheets and buttons only show it.
 */

/** Null until it has come. */
export const listening = reactive({ list: null as AudioListItem[] | null })

const MOST = 220
const FAILED = '音频加载失败，请检查网络或音频地址'
const TRIES = 3
const PAUSE = 2000

/** Whose sound the player holds. */
let loaded: Id | undefined
let isReady = false
let hasNotification = false
let retries = 0

const isPlayable = (address: unknown) => /^https?:\/\//.test(String(address))
const encoded = (address: string) => encodeURI(address).replaceAll('+', '%2B')

interface Sound {
  id: Id
  title?: string
  nickname?: string
  imageInput?: string
}

function loadSound({ id, title = '', nickname = '', imageInput = '' }: Sound, address: string): void {
  const { audioContext: player, playStatus } = useAppStore()
  loaded = id
  Object.assign(player, { title, singer: nickname, coverImgUrl: imageInput })
  if (!isPlayable(address)) return giveUp()
  player.src = address
  if (!playStatus) player.pause()
}

/** The current entry from now on; its sound begins unless the player has it already. */
function become(entry: AudioListItem, index: number): void {
  const store = useAppStore()
  const isNew = !sameId(loaded, entry.courseId)
  store.setAudioPlayId(entry.courseId)
  store.setCurPlayAudioObj(entry)
  keepIndex(index)
  storage.set('curAudioObj', entry)
  if (!isNew) return
  store.setCurAutioPlayTime(0)
  loadSound({ ...entry, id: entry.courseId }, entry.url)
}

function keepIndex(index: number): void {
  useAppStore().setCurPlayIndex(index)
  storage.set('curAudioIndex', index)
}

function keepList(list: AudioListItem[]): void {
  listening.list = list
  storage.set('audioList', list)
}

/** An answer for another login is dropped. */
export async function loadList(): Promise<void> {
  const store = useAppStore()
  const login = store.loginCount
  const { data } = await getAudioList({ page: 1, limit: MOST })
  if (login === store.loginCount) keepList(listOf(data))
}

/** Makes the entry of that article current; a list that lacks it is read once more. */
async function findEntry(courseId: Id): Promise<boolean> {
  const place = () => listening.list?.findIndex((entry) => sameId(entry.courseId, courseId)) ?? -1
  if (place() < 0) await loadList()
  const index = place()
  if (index >= 0) become(listening.list![index]!, index)
  return index >= 0
}

const setPlaying = (playing: boolean) => {
  const { setPlayStatus, audioNotification, audioContext } = useAppStore()
  setPlayStatus(playing)
  audioNotification.setPlaying(playing)
  audioNotification.setPosition(1000 * Math.max(0, audioContext.currentTime))
}

function giveUp(): void {
  const { audioContext } = useAppStore()
  audioContext.pause()
  setPlaying(false)
  void toast(FAILED)
}

export function playOrPause(play = !useAppStore().playStatus): void {
  const { audioContext: player, curPlayAudioObj: entry, curPlayIndex } = useAppStore()
  setPlaying(play)
  if (!play) return player.pause()
  prepare()
  if (loaded !== undefined) player.play()
  else if (entry) become(entry, curPlayIndex)
}

export function seek(seconds: number): void {
  const { audioContext, setCurAutioPlayTime } = useAppStore()
  audioContext.seek(seconds)
  setCurAutioPlayTime(seconds)
}

function report(completion: boolean): void {
  const { curPlayAudioObj: entry, curAutioPlayTime } = useAppStore()
  if (!entry) return
  const listenTime = completion ? entry.durations : curAutioPlayTime
  addListenAudio({ completion, courseId: entry.courseId, listenTime }).catch(() => {})
}

export function onSwitchAudio(index: number): void {
  report(false)
  const entry = listening.list?.[index]
  if (entry && index !== useAppStore().curPlayIndex) become(entry, index)
}
const switchBy = (step: number) => onSwitchAudio(useAppStore().curPlayIndex + step)

/** Takes an entry out of the list; when it is the current one, the next one goes on. */
export function removeEntry({ id }: AudioListItem): void {
  const store = useAppStore()
  const list = listening.list ?? []
  const gone = list.findIndex((entry) => sameId(entry.id, id))
  if (gone < 0) return
  if (list.length === 1) return clearAllAudio()
  const left = list.filter((_, place) => place !== gone)
  const index = indexAfterRemoval(store.curPlayIndex, gone, left.length)
  keepList(left)
  if (gone === store.curPlayIndex) become(left[index]!, index)
  else keepIndex(index)
  delAudio({ id }).catch(() => {})
}

function finished(): void {
  const { curPlayAudioObj: entry } = useAppStore()
  report(true)
  if (entry && (listening.list?.length ?? 0) > 1) removeEntry(entry)
  else clearAllAudio()
}

function forgetEntry(): void {
  const store = useAppStore()
  loaded = undefined
  store.setAudioPlayId('')
  store.setCurAutioPlayTime(0)
  store.setCurPlayAudioObj(null)
  storage.remove('audioList')
  storage.remove('curAudioObj')
  storage.remove('curAudioIndex')
  resetTimer()
  stopAndHide()
}

export function clearAllAudio(): void {
  listening.list = []
  forgetEntry()
  delAllAudio().catch(() => {})
}

/** The list stays; the floating button goes until the next article is read. */
export function stopAndHide(): void {
  const store = useAppStore()
  setPlaying(false)
  showButton(false)
  store.audioContext.stop()
  store.audioNotification.cancel()
  hasNotification = false
}

function showButton(shown: boolean): void {
  storage.set('audioBtnShow', shown)
  useAppStore().setAudioBtnShow(shown)
}

export const chooseSleepTime = (label: SleepChoice): void => changeTimer(label, () => playOrPause(false))

/** An address that fails: an iPhone tries it again, other phones go on with the next entry. */
function failed(player: AudioPlayer): void {
  const { curPlayAudioObj: entry, curPlayIndex, networkStatus } = useAppStore()
  if (!entry) return giveUp()
  const isLast = curPlayIndex + 1 >= (listening.list?.length ?? 0)
  if (!isIos()) {
    if (networkStatus?.networkType === 'none' || isLast) giveUp()
    else switchBy(1)
    return
  }
  if (retries === TRIES) return giveUp()
  retries += 1
  setTimeout(() => {
    if (!sameId(loaded, entry.courseId) || !useAppStore().playStatus) return
    player.stop()
    loadSound({ ...entry, id: entry.courseId }, encoded(entry.url))
  }, PAUSE)
}

/** Joins player and list, once for the run. */
function prepare(): void {
  if (isReady) return
  isReady = true
  const store = useAppStore()
  const { audioContext: player, audioNotification: notification } = store

  const turn = {
    pause: () => playOrPause(false),
    takeButtons() {
      player.on('previous', () => switchBy(-1))
      player.on('next', () => switchBy(1))
      notification.on('previous', () => switchBy(-1))
      notification.on('next', () => switchBy(1))
      notification.on('toggle', () => playOrPause(player.paused))
      notification.on('close', stopAndHide)
      notification.on('seek', seek)
    },
  }
  player.on('play', () => {
    retries = 0
    takeTurn(turn)
    if (!hasNotification) void notification.create()
    hasNotification = true
    setPlaying(true)
  })
  player.on('pause', () => setPlaying(false))
  player.on('ended', finished)
  player.on('error', () => failed(player))
  player.on('time', () => {
    store.setCurAutioPlayTime(player.currentTime)
    lookAtTimer(() => playOrPause(false))
  })
  player.on('canplay', async () => {
    const { title, singer, coverImgUrl, duration } = player
    const track = { songName: title, artistsName: singer, picUrl: coverImgUrl, duration: 1000 * duration }
    if ((await notification.update(track)).code === -2) notification.openPermissionSetting()
  })
  // The list is the user's.
  watch(
    () => store.loginCount,
    () => {
      listening.list = null
      forgetEntry()
    },
  )
}

/** What a sheet does when it opens: the list comes, and what was to sound goes on. */
export async function openSheet(): Promise<void> {
  const store = useAppStore()
  if (!isReady) store.setPlayStatus(true)
  prepare()
  if (!listening.list) await loadList()
  const { audioPlayId, curPlayAudioObj: entry } = store
  if (audioPlayId && !sameId(entry?.courseId, audioPlayId)) await findEntry(audioPlayId)
  else if (entry && store.playStatus) playOrPause(true)
}

/** Reads an article aloud that stands in the user's list; the current one goes on where it was. */
export async function listenTo(article: Sound & { url?: string }): Promise<void> {
  const store = useAppStore()
  const former = store.audioPlayId
  prepare()
  showButton(true)
  store.setPlayStatus(true)
  if (sameId(loaded, article.id)) return playOrPause(true)
  // The very first sound need not wait for the list.
  if (!store.audioContext.title && article.url) loadSound(article, encoded(article.url))
  try {
    if (await findEntry(article.id)) return
    store.setAudioPlayId(former)
    if (sameId(loaded, article.id)) loaded = undefined
    giveUp()
  } catch (failure) {
    if (sameId(loaded, article.id)) return
    setPlaying(false)
    handleErrorMessage(failure)
  }
}
