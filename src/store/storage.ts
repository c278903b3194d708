import type { UserInfo } from '@/api/records/account'
import type { AudioListItem } from '@/api/records/audio'
import type { Id } from '@/api/records/common'
import type { Course } from '@/api/records/courses'
import type { LocalPath } from '@/platform/files'
import { onOtherWindow, storage as phoneStorage } from '@/platform/storage'
import type { KnownPayment, PlayTimer } from './types'

/** All entries that the app keeps on the phone between starts, by key. An absent entry reads ''. */
interface Kept {
  login_status: string
  /** The token once more, for the renewal of a login whose entry above has expired. */
  token: string
  expires_time: number
  uid: Id | undefined
  userInfo: UserInfo
  userInterest: string
  /** The page on which the user was when the login was lost. */
  redirect: string
  /** The user whose shared link was opened last. Sign-ins carry it. */
  spread: number
  isSupportOneClickLogin: boolean

  deviceUniqueId: Id
  /** As JSON. */
  addDeviceInfo: string
  deviceClientId: string
  deviceActiveTime: string
  deviceActiveCount: number
  queryDeviceActiveCountDate: number
  cid: string
  push_clientid: string
  /** The id of the message that was tapped last, and its kind. */
  pushData: Id | undefined
  pushKind: string | undefined
  msgCount: number
  /** Unread system notices. */
  sysMsgCount: number
  /** The day of the last sign-in for points, of this device. */
  signInTime: string
  oaid: string
  networkType: string
  clientIp: string
  longitude: number
  latitude: number

  session_Id: string
  source: 'miniProgram' | 'push' | 'desk'
  isDefaultBoot: boolean
  isSilentUpdate: 'true' | 'false'
  /** The last version that has begun an update. */
  updatedVersion: string
  /** When the user was last asked for a review. */
  pinglunData: string | number
  APP_LAST_TABBAR_INFO: { pagePath: string; tabName: string; tabTitle: string }

  /** The landmarks that were searched for lately, as JSON. */
  mapHistorySearchTerms: string
  /** The words that were searched for lately, joined with commas. */
  historySearchTerms: string

  /** The articles whose reading was rewarded, each with its day, joined with commas. */
  viewArticle: string
  /** The day from which the user may be asked for feedback again. */
  feedbackTime: string

  /** The payments that the shop may not know of yet, by the order's number. */
  paidOrders: Record<string, KnownPayment>

  /** The profile has earned its points on this phone. */
  isImprovePersonal: boolean

  interestFlag: boolean
  /** The launch page was seen; it shows the poster of `startPostData` when `startPost` is set. */
  isFirstEnter: boolean
  startPost: boolean
  startPostData: { pic: string; uniappUrl?: string; isLogin?: boolean }
  /** Headings as the backend words them, as JSON. */
  setAllTitle: string | Record<string, string>
  pastIssuesSpecialSubjectTitle: string
  /** The topic and the landmark that the next moment is about, as the page before the editor names them. */
  activeId: Id
  globalLandId: Id
  /** The editor of a moment and the tag picker hand the chosen tags over here. Several are joined with commas. */
  activeTagId: Id
  activeTagName: string | undefined
  globalLandTagId: Id
  globalLandTagName: string
  hotTagId: string
  hotTagName: string
  /** The activities chosen for the next moment. */
  selectActive: { id: Id; index: number; activityName: string }[]

  /** The user's listening list, its current entry and that one's place. */
  audioList: AudioListItem[]
  audioBtnShow: boolean
  audioPlayState: boolean
  curAudioObj: AudioListItem | string
  curAudioIndex: number
  /** The episode that an audio collection plays. */
  curPlayAudioObj: Course | string
  playTimerVal: PlayTimer
  audioCurPlayMode: '1' | '2'
  setIsCreateNotification: boolean

  [picture: `img_cache_${string}`]: LocalPath
  [expiry: `${string}_expire_time`]: number
}

export type StorageKey = keyof Kept

interface TypedStorage {
  get<K extends StorageKey>(key: K): Kept[K] | ''
  set<K extends StorageKey>(key: K, value: Kept[K]): void
  remove(key: StorageKey): void
  info(): { keys: StorageKey[]; currentSize: number; limitSize: number }
}

export const storage = phoneStorage as TypedStorage

/** Runs when another window of the app has changed one of these entries. */
export const onStoredElsewhere = (keys: StorageKey[], run: () => void): void =>
  onOtherWindow((key) => (key === null || keys.includes(key as StorageKey)) && run())
