import { createPinia, defineStore, setActivePinia } from 'pinia'
import type { LoginRecord, UserInfo } from '@/api/records/account'
import type { Id } from '@/api/records/common'
import type { Course } from '@/api/records/courses'
import { getUserInfo } from '@/api/userApi'
import { createAudioPlayer, createMediaNotification } from '@/platform/audio'
import type { ContentKind } from '@/utils/contentKind'
import { parseDate } from '@/utils/dates'
import { withChanges } from '@/utils/withChanges'
import {
  audioState,
  commerceState,
  contentState,
  landmarkState,
  loginState,
  plannerState,
  publishingState,
} from './state'
import { onStoredElsewhere, storage } from './storage'
import { forgetExpiry, storageCache, watchStorageCache } from './storageCache'

export type * from './types'

/** The whole app shares one player, so that sound goes on when the page that started it closes. */
const audioContext = createAudioPlayer()
const audioNotification = createMediaNotification()

const LOGIN_KEY = 'login_status'
/** The entries that a logout removes from the phone. */
const OF_THE_USER = [
  LOGIN_KEY,
  'token',
  'expires_time',
  'uid',
  'userInfo',
  'audioList',
  'curAudioObj',
  'curAudioIndex',
  'audioBtnShow',
  'msgCount',
  'sysMsgCount',
] as const

const sharedState = () => ({
  ...loginState(),
  ...audioState(),
  ...contentState(),
  ...landmarkState(),
  ...plannerState(),
  ...publishingState(),
  ...commerceState(),
})
type SharedState = ReturnType<typeof sharedState>

type Setters<S> = { [K in keyof S & string as `set${Capitalize<K>}`]: (value: S[K]) => void }

/** `searchId` gets `setSearchId`, and so on for every shared field. */
function settersOf(state: SharedState): Omit<Setters<SharedState>, 'setUserInfo'> {
  const names = Object.keys(state) as (keyof SharedState)[]
  const setters = names.map((name) => [
    `set${name.charAt(0).toUpperCase()}${name.slice(1)}`,
    function (this: Record<string, unknown>, value: unknown) {
      this[name] = value
    },
  ])
  return Object.fromEntries(setters)
}

/**
 * The expiry in milliseconds; the login record holds a number or a date. When a new login seems to have run out
 * already, the phone's clock is wrong, and the login is kept without an expiry.
 */
function expiryOf({ expires_time }: LoginRecord): number {
  const expiry = Number(expires_time) || parseDate(expires_time ?? '').getTime() || 0
  return expiry > Date.now() ? expiry : 0
}

const storedUser = (): UserInfo => (storageCache.has(LOGIN_KEY) && storage.get('userInfo')) || {}

export const useAppStore = defineStore('app', {
  state: () => ({
    ...sharedState(),
    token: storageCache.get(LOGIN_KEY),
    /** Counts logins and logouts, so that whoever waits can tell whether the login has changed. */
    loginCount: 0,
    /** The landmarks that the user has collected, by id, as far as pages have learnt it. */
    landmarksCollected: {} as Record<string, boolean>,
    /** The user's points by the latest count of the backend; null until one is known. */
    countedPoints: null as number | null,
    userInfo: storedUser(),
    $deviceType: 'app' as 'app' | 'weixin' | 'weixinh5',
  }),

  getters: {
    isLogin: ({ token }) => Boolean(token),
    /**
     * The user whose likes and lists the pages show: '' for guests, and until it is known who has logged in. It is a text,
     * since the backend may write the same id as a number and as a text.
     */
    reader: ({ token, userInfo }): string => (token && userInfo.uid ? String(userInfo.uid) : ''),
    /** Also true for a user whose login has run out while the app was open. The settings still show. */
    hasUser: ({ token, userInfo }) => Boolean(token || userInfo.uid),
    isAuthorizationPage: ({ authorizationPage }) => authorizationPage,
    disLikeId: ({ disliked }): Id => disliked.id,
    audioListArr: ({ playList }) => playList,
    audioContext: () => audioContext,
    audioNotification: () => audioNotification,
  },

  actions: {
    ...settersOf(sharedState()),

    /** Takes the answer of a login endpoint, or the bare token. */
    login(payload: LoginRecord | string) {
      this.logout()
      this.renewLogin(typeof payload === 'string' ? { token: payload } : payload)
    },

    /** The same user goes on with a new token. */
    renewLogin(record: LoginRecord) {
      const expiry = expiryOf(record)
      this.token = record.token
      forgetExpiry(LOGIN_KEY)
      storage.remove('expires_time')
      storageCache.set(LOGIN_KEY, record.token, expiry)
      storage.set('token', record.token)
      if (expiry) storage.set('expires_time', expiry)
      // A login that had run out before this start left the user's record in the storage only.
      if (!this.userInfo.uid) this.userInfo = storage.get('userInfo') || {}
    },

    logout() {
      // Interests chosen while logged out are kept for the next login, but those of a user are not.
      const { interest } = storage.get('userInfo') || {}
      if (this.token || interest === storage.get('userInterest')) storage.remove('userInterest')
      this.loginCount += 1
      this.landmarksCollected = {}
      this.countedPoints = null
      this.userInfo = {}
      this.token = ''
      for (const key of OF_THE_USER) storage.remove(key)
      forgetExpiry(LOGIN_KEY)
    },

    /** Another window of the app has logged in or out. */
    followStoredLogin() {
      const user = storedUser()
      if (String(user.uid) !== String(this.userInfo.uid)) {
        this.loginCount += 1
        this.landmarksCollected = {}
        this.countedPoints = null
      }
      this.token = storageCache.get(LOGIN_KEY)
      this.userInfo = user
    },

    setToken(value: string | null) {
      this.token = value ?? ''
    },

    setUserInfo(record: UserInfo) {
      this.userInfo = record
    },

    /** Lays what has changed over the signed-in user's record. */
    updateUser(fields: UserInfo) {
      this.userInfo = { ...this.userInfo, ...fields }
      storage.set('userInfo', this.userInfo)
    },

    /** Reads the signed-in user's record again. What the user changes meanwhile stays. */
    async getUser() {
      const before = this.userInfo
      const { data } = await getUserInfo()
      this.userInfo = withChanges(data ?? {}, before, this.userInfo)
    },

    updateAuthorizationPage(flag: boolean) {
      this.authorizationPage = flag
    },

    setLandmarkCollected({ id, collected }: { id: Id; collected: boolean }) {
      this.landmarksCollected[id] = collected
    },

    setDisLikeId(id: Id, kind?: ContentKind) {
      this.disliked = { id, kind }
    },

    setCollectId(item: SharedState['selectCollectId']) {
      this.selectCollectId = item
    },

    setTimer(timer: SharedState['audioTimer']) {
      this.audioTimer = timer
    },

    init_AudioList(list: Course[]) {
      this.playList = list
    },

    get_to(from: string) {
      this.to = from
    },
  },
})

setActivePinia(createPinia())
// The store is made first, since `watchStorageCache` may find an expired login at once and needs the store then.
const store = useAppStore()
watchStorageCache({ expired: () => store.setToken(null), cleared: () => store.setAudioBtnShow(false) })
onStoredElsewhere([LOGIN_KEY, 'userInfo'], () => store.followStoredLogin())
