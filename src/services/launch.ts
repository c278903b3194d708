import { watch } from 'vue'
import { startApiClient } from '@/api/apiClient'
import { verifyToken } from '@/api/homeApi'
import { publicIpUrl } from '@/config/settings'
import { resetBehaviorLog } from '@/log/alilog'
import { registerPageStayTracker } from '@/log/pageStay'
import { splitUrl } from '@/platform/address'
import { closeSplash, onOpenRequest, quitApp, restartApp, takeLaunchArguments } from '@/platform/app'
import { isSounding } from '@/platform/audio'
import { device, isIos, readIdfa } from '@/platform/device'
import { request } from '@/platform/http'
import {
  firstScreenShown,
  isAppShown,
  onAppHide,
  onAppLaunch,
  onAppShow,
  onEveryPage,
  type LaunchOptions,
} from '@/platform/lifecycle'
import { openPage, pagesUser, pageStack } from '@/platform/navigation'
import { networkStatus, onNetworkChange } from '@/platform/network'
import { clearNotifications, openWaitingTap, pushClientId, setBadge } from '@/platform/push'
import { lockOrientation } from '@/platform/screen'
import { isWatching, onFilmSound } from '@/platform/sound'
import { useAppStore } from '@/store'
import { forgetMomentChoices } from '@/store/momentTags'
import { plannerState } from '@/store/state'
import { storage } from '@/store/storage'
import { storageCache } from '@/store/storageCache'
import { until } from '@/utils/until'
import { setBhvLog, syncInterests } from './deviceRegistration'
import { isUserKnown } from './forUser'
import { addUser, handleGetUserInfo, isLoggingIn } from './loginCompletion'
import { openMessageDatabase } from './messageDatabase'
import { messageDot } from './messageDot'
import { initPush } from './push'
import { _router, parseRoute } from './router'
import { session } from './session'
import { answerShareRequests } from './sharing'
import { takeTurn } from './soundTurn'
import { getServerNo } from './updateCheck'
import { isWriting } from './writing'

const LONG_AWAY = 3_600_000

/**
 * Nothing here waits for an answer, and no failure stops the steps that follow.
 * The servers are asked, in this order too, once the first screen shows.
 */
function launch({ launcher }: LaunchOptions): void {
  registerPageStayTracker()
  void startApiClient(session)
  void learnNetwork()
  void firstScreenShown.then(checkStoredLogin)
  lockOrientation('portrait-primary')
  void firstScreenShown.then(() => getServerNo())
  initPush()
  // This start runs the build for which the last one waited.
  storage.remove('isSilentUpdate')
  storage.remove('audioList')
  storage.remove('setIsCreateNotification')
  storage.set('audioPlayState', true)
  void firstScreenShown.then(syncInterests)
  void openMessageDatabase()
  void startSession()
  storage.set('playTimerVal', '不开启')
  storage.set('cid', pushClientId())
  storage.remove('curPlayAudioObj')
  forgetMomentChoices()

  const source = launcher === 'miniProgram' || launcher === 'push' ? launcher : 'desk'
  storage.set('isDefaultBoot', source === 'desk')
  storage.set('source', source)
  void setBhvLog(source)
}

async function learnNetwork(): Promise<void> {
  const { setNetworkStatus } = useAppStore()
  onNetworkChange((change) => {
    setNetworkStatus(change)
    if (change.isConnected) closeSplash()
  })
  void firstScreenShown.then(learnPublicAddress)
  const status = await networkStatus()
  setNetworkStatus(status)
  storage.set('networkType', status.networkType)
  if (status.networkType !== 'none') closeSplash()
}

async function learnPublicAddress(): Promise<void> {
  try {
    const asked = { method: 'GET', url: publicIpUrl, query: { format: 'json' } } as const
    const { data } = await request<{ ip?: string } | null>(asked)
    if (data?.ip) storage.set('clientIp', data.ip)
  } catch {
    console.warn('The public address is not known')
  }
}

async function checkStoredLogin(): Promise<void> {
  const store = useAppStore()
  await until(() => store.networkStatus?.networkType !== 'none')
  const token = storageCache.get('login_status')
  if (!token) return
  const user = storage.get('userInfo')
  // The app was closed in the middle of the login, before the user's record had come.
  if (!user) return void handleGetUserInfo()
  const { data: isKnown } = await verifyToken({ token: `Bearer ${token}` }).catch(() => ({ data: false }))
  if (isKnown) addUser(user)
}

async function startSession(): Promise<void> {
  const { deviceId, oaid } = device()
  const now = Date.now()
  storage.set('oaid', isIos() ? deviceId : oaid)
  const suffix = isIos() ? await readIdfa().catch(() => deviceId) : oaid
  storage.set('session_Id', `${now}${suffix}`)
}

/** The app may end by itself only when the user is in the middle of nothing: no sound, no film, no form. */
const mayEnd = () => !isSounding() && !isWatching() && !isWriting()

let hiddenAt = 0

/** Whether the app was in the background for so long that it should start afresh. */
function wasLongAway(): boolean {
  if (!hiddenAt || !mayEnd()) return false
  if (!storage.get('audioPlayState') && storage.get('playTimerVal') === '不开启') return false
  return Math.abs(Date.now() - hiddenAt) > LONG_AWAY
}

function show(): void {
  if (Number(storage.get('msgCount')) > 0) messageDot.show()
  clearNotifications()
  void firstScreenShown.then(() => setBadge(0))
  if (wasLongAway()) restartApp()
  else setTimeout(enterPage)
}

/**
 * Opens an address that came from outside, then a tapped notification. Both wait while a login is open, which would cover
 * their page or close it with itself.
 */
async function enterPage(): Promise<void> {
  await until(() => !isLoggingIn())
  // An app that has left the screen meanwhile opens them when it is back.
  if (!isAppShown()) return
  const address = takeLaunchArguments()
  if (!address) return openWaitingTap()
  // A page in front stays as it is.
  if (splitUrl(address).path !== `/${pageStack().at(-1)?.route}`) await openPage(address)
  return enterPage()
}

function hide(): void {
  hiddenAt = Date.now()
  if (storage.get('isSilentUpdate') !== 'true' || !mayEnd()) return
  storage.set('isSilentUpdate', 'false')
  quitApp()
}

/** Makes the personal pages anew after a logout and for another user. A logout waits until the user writes nothing. */
function followUser(): void {
  if (!isUserKnown()) return
  const user = String(useAppStore().userInfo.uid || '')
  if (user || !isWriting()) pagesUser.value = user
}

export function prepareApp(): void {
  // The shared record was made before the device was known.
  resetBehaviorLog()
  onAppLaunch(launch)
  onAppShow(show)
  onAppHide(hide)
  onOpenRequest(() => void enterPage())
  onEveryPage({
    show(page) {
      _router.app = page
      _router.currentRoute = parseRoute(page)
    },
  })
  answerShareRequests()
  onFilmSound(takeTurn)
  watch([isUserKnown, () => useAppStore().userInfo.uid], followUser, { immediate: true })
  // A form that has kept the pages as they were may have closed.
  watch(pageStack, followUser, { flush: 'post' })
  // The themes of a trip stay for the next plan, but not for another user.
  watch(pagesUser, (_, before) => void (before && useAppStore().$patch(plannerState())))
}
