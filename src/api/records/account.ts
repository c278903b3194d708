import type { Id, LoginRecord } from '@/store/types'

/** The account that already holds a phone number. */
export interface PhoneOwner {
  /** Only a partner's sign-in tells it. */
  id?: Id
  phone?: string
  avatar?: string
  nickname?: string
  createTime?: string
}

/**
 * What a WeChat or Apple sign-in answers. Without a phone number sent along, `state` 0 is logged in and any other needs
 * one; with it, 2 says that the number has an owner, whose fields follow, and any other is logged in.
 */
export interface PartnerSignIn extends Partial<LoginRecord>, Partial<PhoneOwner> {
  state: number
}

/** 0 lets pushes of that kind through, 1 does not. */
export interface PushSwitches {
  id: Id
  systemSwitch: number
  activitySwitch: number
  courseSwitch: number
  momentSwitch: number
  dailySwitch: number
  isHiddenFromFollowers: boolean
  isHiddenFromFans: boolean
}

/** Its HTML is shown under the title that it was asked for by. */
export interface Agreement {
  content?: string
}
