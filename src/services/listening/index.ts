import { watch } from 'vue'
import { addListenAudio, delAllAudio, delAudio } from '@/api/audioApi'
import type { AudioListItem } from '@/api/records/audio'
import type { Id } from '@/api/records/common'
import { gapEnds } from '@/platform/audio'
import { isIos } from '@/platform/device'
import { toast } from '@/platform/feedback'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { handleErrorMessage } from '@/utils/errors'
import { sameId } from '@/utils/sameId'
import { isWebAddress } from '../openAddress'
import { takeTurn } from '../soundTurn'
import { isOutdated, keepEntry, keepIndex, keepList, listening, loadList, placeOf, tellRemoval } from './list'
import { indexAfterRemoval } from './playlist'
import { changeTimer, lookAtTimer, resetTimer, type SleepChoice } from './sleepTimer'

/**
 * The voice that reads articles: one player and one list for the whole run, whatever page is open. The store tells
 * what sounds and where it is; sheets and buttons only show it.
 */

const FAILED = '音频加载失败，请检查网络或音频地址'
const TRIES = 3
const PAUSE = 2000

/** The id of the article whose sound the player holds. */
let loaded: Id | undefined
let isReady = false
let hasNotification = false
let retries = 0

/** Encodes an address without encoding its escaped parts twice. */
const encoded = (address: string) =>
  encodeURI(address)
    .replace(/%25(?=[\da-f]{2})/gi, '%')
    .replaceAll('+', '%2B')

interface Sound {
  id: Id
  title?: string
  nickname?: string
  imageInput?: string
}

/** The sound starts at the time that the store holds. */
function loadSound({ id, title = '', nickname = '', imageInput = '' }: Sound, address: string): void {
  const { audioContext: player, playStatus, curAutioPlayTime } = useAppStore()
  loaded = id
  Object.assign(player, { title, singer: nickname, coverImgUrl: imageInput })
  if (!isWebAddress(address)) {
    loaded = undefined
    return goOn()
  }
  player.src = address
  if (curAutioPlayTime) player.seek(curAutioPlayTime)
  if (!playStatus) player.pause()
}
const loadEntry = (entry: AudioListItem, address = entry.url) => loadSound({ ...entry, id: entry.courseId }, address)

/** Makes an entry the current one, and starts its sound unless the player holds it already. */
function become(entry: AudioListItem, index: number): void {
  const store = useAppStore()
  const isAnother = !sameId(store.curPlayAudioObj?.courseId, entry.courseId)
  store.setAudioPlayId(entry.courseId)
  keepEntry(entry, index)
  if (sameId(loaded, entry.courseId)) return
  if (isAnother) store.setCurAutioPlayTime(0)
  loadEntry(entry)
}

/** Plays the article that was chosen last. Until its entry has come, the former article goes on. */
async function begin(courseId: Id): Promise<void> {
  const store = useAppStore()
  const isOvertaken = () => !sameId(store.audioPlayId, courseId)
  store.setPlayStatus(true)
  store.setAudioPlayId(courseId)
  try {
    if (placeOf(courseId) < 0) await loadList()
  } catch (failure) {
    if (isOvertaken()) return
    stayWithFormer()
    throw failure
  }
  if (isOvertaken()) return
  const index = placeOf(courseId)
  if (index >= 0) {
    become(listening.list![index]!, index)
    if (store.playStatus) playOrPause(true)
    return
  }
  stayWithFormer()
  store.setAudioPlayId(store.curPlayAudioObj?.courseId ?? '')
  void toast(FAILED)
}

/** Goes back to the former entry, since no button could stop a sound without an entry. */
function stayWithFormer(): void {
  const { audioContext: player, curPlayAudioObj: entry } = useAppStore()
  if (!sameId(loaded, entry?.courseId)) player.pause()
  setPlaying(!player.paused)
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
  if (entry) become(entry, curPlayIndex)
  if (loaded !== undefined) player.play()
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

function switchTo(index: number): void {
  report(false)
  const entry = listening.list?.[index]
  if (entry && index !== useAppStore().curPlayIndex) become(entry, index)
}

/** Counts what the user has chosen to hear. An article that is still on its way to the list gives way to a later choice. */
let choices = 0
export function onSwitchAudio(index: number): void {
  choices += 1
  switchTo(index)
}
const switchBy = (step: number) => onSwitchAudio(useAppStore().curPlayIndex + step)

/** Takes an entry out of the list; when it is the current one, the next one goes on. */
export function removeEntry({ id }: AudioListItem): void {
  const store = useAppStore()
  const list = listening.list ?? []
  const gone = list.findIndex((entry) => sameId(entry.id, id))
  if (gone < 0) return
  const left = list.filter((_, place) => place !== gone)
  tellRemoval(delAudio({ id }))
  if (!left.length) return forgetList()
  const index = indexAfterRemoval(store.curPlayIndex, gone, left.length)
  keepList(left)
  if (gone !== store.curPlayIndex) return keepIndex(index)
  loaded = undefined
  store.setCurAutioPlayTime(0)
  become(left[index]!, index)
}

/** Goes on with the next entry, for which the list has to be there. */
async function finished(): Promise<void> {
  const store = useAppStore()
  const entry = store.curPlayAudioObj
  if (!entry || !sameId(loaded, entry.courseId)) return void (loaded = undefined)
  report(true)
  if (!listening.list && (await gapEnds())) await loadList().catch(() => {})
  if (!sameId(store.curPlayAudioObj?.courseId, entry.courseId)) return
  if (!listening.list) return giveUp()
  const [first] = listening.list
  const current = listening.list[store.curPlayIndex]
  if (current) removeEntry(current)
  else if (first) become(first, 0)
  else forgetEntry()
}

/** Forgets the current entry on this phone only. The backend keeps the list. */
function forgetEntry(): void {
  const store = useAppStore()
  loaded = undefined
  store.setCurPlayAudioObj(null)
  pauseAndHide()
  store.audioContext.stop()
  store.setCurAutioPlayTime(0)
  storage.remove('audioList')
  storage.remove('curAudioObj')
  storage.remove('curAudioIndex')
  resetTimer()
}

function forgetList(): void {
  listening.list = []
  forgetEntry()
}

export function clearAllAudio(): void {
  forgetList()
  tellRemoval(delAllAudio())
}

/** The sound keeps its place; the floating button goes until the next article is read. */
export function pauseAndHide(): void {
  const store = useAppStore()
  store.setAudioPlayId(store.curPlayAudioObj?.courseId ?? '')
  playOrPause(false)
  showButton(false)
  store.audioNotification.cancel()
  hasNotification = false
}

function showButton(shown: boolean): void {
  storage.set('audioBtnShow', shown)
  useAppStore().setAudioBtnShow(shown)
}

export const chooseSleepTime = (label: SleepChoice): void => changeTimer(label, () => playOrPause(false))

function goOn(): void {
  const { curPlayIndex } = useAppStore()
  if (isIos()) return giveUp()
  const isLast = curPlayIndex + 1 >= (listening.list?.length ?? 0)
  switchTo(curPlayIndex + 1)
  if (isLast) giveUp()
}

/** Runs when a sound can't be played: an iPhone tries it again, other phones go on with the next entry. */
function failed(): void {
  const { curPlayAudioObj: entry } = useAppStore()
  // An article that started before its entry had come is tried again with the entry's address.
  if (!entry || !sameId(loaded, entry.courseId)) return void (loaded = undefined)
  if (!isIos() || retries === TRIES) return goOn()
  retries += 1
  setTimeout(() => {
    if (sameId(loaded, entry.courseId) && useAppStore().playStatus) loadEntry(entry, encoded(entry.url))
  }, PAUSE)
}

/** Connects the player with the list, once per start of the app. */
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
      notification.on('close', pauseAndHide)
      notification.on('seek', seek)
    },
  }
  player.on('start', () => takeTurn(turn))
  player.on('play', () => {
    retries = 0
    if (!hasNotification) void notification.create()
    hasNotification = true
    setPlaying(true)
  })
  player.on('pause', () => setPlaying(false))
  player.on('ended', () => void finished())
  player.on('gap', () => void toast(FAILED))
  player.on('error', failed)
  player.on('time', () => {
    store.setCurAutioPlayTime(player.currentTime)
    lookAtTimer(() => playOrPause(false))
  })
  player.on('canplay', async () => {
    const { title, singer, coverImgUrl, duration } = player
    const track = { songName: title, artistsName: singer, picUrl: coverImgUrl, duration: 1000 * duration }
    if ((await notification.update(track)).code === -2) notification.openPermissionSetting()
  })
}

/** Another user has another list. */
watch(
  () => useAppStore().reader,
  () => {
    listening.list = null
    forgetEntry()
    useAppStore().setAudioPopupStatus(false)
  },
)

/** Each sheet of the player calls this when it opens: the sound goes on, and the list is read. */
export async function openSheet(): Promise<void> {
  const { audioPlayId, curPlayAudioObj: entry, playStatus } = useAppStore()
  const isFirst = !isReady
  prepare()
  if (audioPlayId && !sameId(entry?.courseId, audioPlayId)) await begin(audioPlayId)
  else if (entry && (isFirst || playStatus)) playOrPause(true)
  if (isOutdated()) await loadList()
}

/**
 * Reads an article aloud as soon as it stands in the user's list; the current one goes on where it was. Answers whether
 * the article is still the one that the user wants to hear.
 */
export async function listenTo(article: Sound & { url?: string }, isListed: Promise<boolean>): Promise<boolean> {
  const choice = ++choices
  if (!(await isListed) || choice !== choices) return false
  const store = useAppStore()
  prepare()
  showButton(true)
  if (sameId(store.curPlayAudioObj?.courseId, article.id)) {
    playOrPause(true)
    return true
  }
  const begun = begin(article.id)
  // The very first sound need not wait for the list.
  if (loaded === undefined && article.url) {
    store.setCurAutioPlayTime(0)
    loadSound(article, encoded(article.url))
  }
  await begun.catch(handleErrorMessage)
  return choice === choices
}
