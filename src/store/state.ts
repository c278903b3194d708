import type { UserInfo } from '@/api/records/account'
import type { AudioListItem } from '@/api/records/audio'
import type { Id, NamedTag } from '@/api/records/common'
import type { Course } from '@/api/records/courses'
import type { LevelThemes } from '@/api/records/keywords'
import type { ContentKind } from '@/utils/contentKind'
import type { ContentChange, NetworkStatus, PendingSignIn, PlayTimer, Postcard } from './types'

/**
 * What pages share while the app runs. Everything here starts empty at each start;
 * every field has a setter (`searchId`, `setSearchId`), made in `index.ts`.
 */
export const loginState = () => ({
  userInfo: {} as UserInfo,
  /** The login failure handling ran on another page than the login's. */
  authorizationPage: false,
  networkStatus: null as NetworkStatus | null,
  /** A sign-in that still needs a phone number: never in an address or a log. */
  pendingSignIn: null as PendingSignIn | null,
})

export const audioState = () => ({
  playStatus: false,
  curPlayAudioObj: null as AudioListItem | null,
  audioBtnShow: false,
  curAutioPlayTime: 0,
  audioPlayId: '' as Id,
  audioArticleId: '' as Id,
  playTimerVal: '不开启' as PlayTimer,
  audioTimedTime: 0,
  audioTimer: null as ReturnType<typeof setInterval> | null,
  curPlayIndex: 0,
  playList: [] as Course[],
  audioPopupStatus: false,
  curAudioIsPaused: false,
  audioCurTime: 0,
  refreshAudioList: false,
  isAtherSound: false,
})

/** Each holds the last change; lists watch it and update or hide the item. */
export const contentState = () => ({
  reportType: null as string | null,
  disLikeId: '' as Id,
  disLikeKind: undefined as ContentKind | undefined,
  likeCountArr: null as ContentChange | null,
  likeIdArr: [] as Id[],
  selectCollectId: null as ContentChange | null,
  collectCourseId: [] as Id[],
  delMyArr: null as { id: Id; index: number } | null,
  openPrivacyObj: null as { id: Id; isPublic: string } | null,
  isEjectComment: false,
  articleContent: null as object | null,
  imgAllShow: false,
  followId: null as { userId: Id; status: boolean } | null,
})

export const landmarkState = () => ({
  /** The landmark that the explore tab opens at its next show. */
  searchId: null as Id | null,
  enterType: null as 'home' | null,
  mapLikeId: null as Id | null,
  collectLandmarkId: [] as Id[],
})

export const plannerState = () => ({
  selectedThemeIdList: [] as Id[],
  selectedThemeNameList: [] as string[],
  levelThemeIds: [] as LevelThemes[],
  isAgainPlanner: 0,
})

export const publishingState = () => ({
  globalLandTagObj: null as NamedTag | null,
  activeTagObj: null as NamedTag | null,
  hotTagObj: null as { id: Id[]; name: string[] } | null,
})

export const commerceState = () => ({
  storeItems: null as { id: Id } | null,
  isRefreshOrder: false,
  postcardObj: null as Postcard | null,
  /** Sent with the detail requests of goods and lines; nothing fills it. */
  location: {} as { from?: string; href?: string },
  /** Where an order submission was opened from. */
  to: '',
})
