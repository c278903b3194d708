import type { UserInfo } from '@/api/records/account'
import type { AudioListItem } from '@/api/records/audio'
import type { Id, NamedTag } from '@/api/records/common'
import type { Course } from '@/api/records/courses'
import type { LevelThemes } from '@/api/records/keywords'
import type { ContentKind } from '@/utils/contentKind'
import type { ContentChange, NetworkStatus, PendingSignIn, PlayTimer, Postcard } from './types'

/**
 * The state that pages share while the app runs. It is empty at each start. Every field has a setter that `index.ts`
 * makes: `searchId` has `setSearchId`.
 */
export const loginState = () => ({
  userInfo: {} as UserInfo,
  /** True when the login was lost on any other page than the login itself. */
  authorizationPage: false,
  networkStatus: null as NetworkStatus | null,
  /** A sign-in that still needs a phone number. It is secret, so it never stands in an address or a log. */
  pendingSignIn: null as PendingSignIn | null,
})

export const audioState = () => ({
  /** Whether a voice plays. */
  playStatus: false,
  curPlayAudioObj: null as AudioListItem | null,
  /** Whether the floating player shows. */
  audioBtnShow: false,
  /** In seconds. */
  curAutioPlayTime: 0,
  /** The course whose sound plays. */
  audioPlayId: '' as Id,
  /** The article that was asked to read itself aloud. */
  audioArticleId: '' as Id,
  /** The choice of the sleep timer, then the seconds that it has left and its interval. */
  playTimerVal: '不开启' as PlayTimer,
  audioTimedTime: 0,
  audioTimer: null as ReturnType<typeof setInterval> | null,
  curPlayIndex: 0,
  playList: [] as Course[],
  /** Whether the sheet of the floating player is open. */
  audioPopupStatus: false,
  curAudioIsPaused: false,
})

/** Most fields hold the last change of a content; lists watch them and update or hide the item. */
export const contentState = () => ({
  /** What the user chose in a sheet with more actions, or as the reason of a report. */
  reportType: null as string | null,
  /** The content that the user no longer wants to see. Each dislike is a new record, so that lists hear of it. */
  disliked: { id: '' } as { id: Id; kind?: ContentKind },
  /** One record, despite its name: the content that was liked last, or no longer. */
  likeCountArr: null as ContentChange | null,
  /** Always empty. */
  likeIdArr: [] as Id[],
  /** The content that was collected last, or no longer. */
  selectCollectId: null as ContentChange | null,
  /** The courses collected since the app started. */
  collectCourseId: [] as Id[],
  /** Always null, since the lists remove a deleted item by themselves. */
  delMyArr: null as { id: Id; index: number } | null,
  /** The content whose visibility was changed last. */
  openPrivacyObj: null as { id: Id; isPublic: string } | null,
  /** Whether an iPhone's user should be asked for a review in the store. */
  isEjectComment: false,
  /** The article of which a poster is made. */
  articleContent: null as object | null,
})

export const landmarkState = () => ({
  /** The landmark that the explore tab opens at its next show. */
  searchId: null as Id | null,
  /** Set by links of the home tab: the map starts afresh. */
  enterType: null as 'home' | null,
  /** The landmark that was collected last. */
  mapLikeId: null as Id | null,
  /** The landmarks collected since the app started. */
  collectLandmarkId: [] as Id[],
})

/** The themes chosen for a trip. */
export const plannerState = () => ({
  selectedThemeIdList: [] as Id[],
  selectedThemeNameList: [] as string[],
  levelThemeIds: [] as LevelThemes[],
  /** When the user last asked for another plan. */
  isAgainPlanner: 0,
})

/** Landmark, topic and tags of the moment that is being written. */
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
