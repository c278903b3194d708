import type { PushSwitches, UserInfo } from '../../src/api/records/account'
import type { RegisteredDevice } from '../../src/api/records/device'
import { Collects } from './collects'
import { Comments } from './comments'
import type { groups } from './groups'
import { idsFrom } from './numbered'
import { PostedMoments } from './postedMoments'
import { Shop } from './shop'
import { Messages } from './messages'
import { VerificationCodes } from './verificationCodes'

export interface SandboxUser {
  info: UserInfo & { uid: number; phone: string }
  token: string
  /** In ms. */
  createdAt: number
  /** '' until the user sets a password. */
  password: string
  /** The user's ids at WeChat and Apple. */
  partnerIds: Set<string>
}

/** A phone that the app runs on. */
interface SandboxDevice extends RegisteredDevice {
  /** Ids of the interests chosen at the first start. */
  interests: number[]
  activeDays: number
}

/** Everything that the sandbox remembers until it stops. */
export interface World {
  users: SandboxUser[]
  newUid: () => number
  codes: VerificationCodes
  /** Numbers that the carrier's look-up told, with the time in ms. A login by number alone needs a recent look-up. */
  lookedUpPhones: Map<string, number>
  /** Numbers that were proven with a code, with the time in ms. */
  provenPhones: Map<string, number>
  devices: SandboxDevice[]
  /** The identifier of the phone, once for each start of the app. */
  starts: string[]
  collects: Collects
  /** The ids of the courses and collections that have been opened. They are no longer new. */
  opened: Set<number>
  /** The histories that have got their first entries, by kind and user. */
  lookedAround: Set<string>
  comments: Comments
  messages: Messages
  posted: PostedMoments
  shop: Shop
  /** Sign-ins at WeChat or Apple whose number is taken, by number. They succeed once the number has moved. */
  waitingSignIns: Map<string, { person: string; token: string }>
  /** The push and privacy settings by user id. */
  pushSwitches: Map<number, PushSwitches>
  /** By user id, whether the user wants recommendations. */
  recommends: Map<number, { isRecommendMoment?: boolean; isRecommendCourse?: boolean }>
  /** The past groups in the order in which the app reads them now, so that further pages repeat nothing. */
  pastGroups: (typeof groups)[string][]
}

export const createWorld = (showCode?: (code: string) => void): World => ({
  users: [],
  newUid: idsFrom(10_001),
  codes: new VerificationCodes(showCode),
  lookedUpPhones: new Map(),
  provenPhones: new Map(),
  devices: [],
  starts: [],
  collects: new Collects(),
  opened: new Set(),
  lookedAround: new Set(),
  comments: new Comments(),
  messages: new Messages(),
  posted: new PostedMoments(),
  shop: new Shop(),
  waitingSignIns: new Map(),
  pushSwitches: new Map(),
  recommends: new Map(),
  pastGroups: [],
})
