import type { PushSwitches, UserInfo } from '../../src/api/records/account'
import type { RegisteredDevice } from '../../src/api/records/device'
import type { BlockedAuthor } from '../../src/api/records/people'
import { Collects } from './collects'
import { Comments } from './comments'
import type { groups } from './groups'
import { PostedMoments } from './postedMoments'
import { Shop } from './shop'
import { Messages } from './messages'
import { VerificationCodes } from './verificationCodes'

export interface SandboxUser {
  info: UserInfo & { uid: number; phone: string }
  token: string
  /** ms. */
  createdAt: number
  /** '' until one is set. */
  password: string
  /** Who the user is at WeChat and Apple. */
  partnerIds: Set<string>
}

/** A phone that the app runs on. */
interface SandboxDevice extends RegisteredDevice {
  /** Ids of the interests chosen at the first start. */
  interests: number[]
  activeDays: number
}

/** What the sandbox remembers until it stops. */
export interface World {
  users: SandboxUser[]
  codes: VerificationCodes
  /** Numbers that the carrier's look-up told, and when (ms): who logs in by number alone must have asked it lately. */
  lookedUpPhones: Map<string, number>
  /** Numbers that were proven with a code, and when (ms). */
  provenPhones: Map<string, number>
  devices: SandboxDevice[]
  /** By which identifier the phone told of itself, once for each start of the app. */
  starts: string[]
  collects: Collects
  /** Whose history has begun, by kind and user. */
  lookedAround: Set<string>
  comments: Comments
  messages: Messages
  posted: PostedMoments
  shop: Shop
  /** Sign-ins at WeChat or Apple that found their number taken, by number: logged in once it has moved. */
  waitingSignIns: Map<string, { person: string; token: string }>
  /** By user id. */
  pushSwitches: Map<number, PushSwitches>
  /** By user id: whether what they like decides what they see, and whom they don't want to see. */
  recommends: Map<number, { isRecommendMoment?: boolean; isRecommendCourse?: boolean }>
  blocked: Map<number, BlockedAuthor[]>
  /** The order of the reading under way: its further pages repeat nothing. */
  pastGroups: (typeof groups)[string][]
}

export const createWorld = (showCode?: (code: string) => void): World => ({
  users: [],
  codes: new VerificationCodes(showCode),
  lookedUpPhones: new Map(),
  provenPhones: new Map(),
  devices: [],
  starts: [],
  collects: new Collects(),
  lookedAround: new Set(),
  comments: new Comments(),
  messages: new Messages(),
  posted: new PostedMoments(),
  shop: new Shop(),
  waitingSignIns: new Map(),
  pushSwitches: new Map(),
  recommends: new Map(),
  blocked: new Map(),
  pastGroups: [],
})
