import type { Id } from './common'

export interface UserInfo {
  uid?: number | string
  nickname?: string
  username?: string
  userName?: string
  avatar?: string
  phone?: string
  integral?: number
  background?: string
  description?: string
  /** 男, 女 or 不限. */
  sex?: string
  birthday?: string
  interest?: string
  pwdState?: number
  hasPassword?: boolean
  nowMoney?: number
}

/** What a login endpoint answers with. */
export interface LoginRecord {
  token: string
  expires_time?: number | string
}

export interface WechatSignIn {
  accessToken: string
  code: string
  openid: string
  phone: string
  /** The account that holds the phone number which was tried. */
  id?: Id
}

export interface AppleSignIn {
  identityToken: string
  phone?: string
  id?: Id
}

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

/** Whether others may open the user's lists. Despite their names, true shows the list. */
export interface ListVisibility {
  isHiddenFromFollowers: boolean
  isHiddenFromFans: boolean
}

/** 0 lets pushes of that kind through, 1 does not. */
export interface PushSwitches extends ListVisibility {
  id: Id
  systemSwitch: number
  activitySwitch: number
  courseSwitch: number
  momentSwitch: number
  dailySwitch: number
}

/** Its HTML is shown under the title that it was asked for by. */
export interface Agreement {
  content?: string
}

export interface ShippingAddress {
  id: Id
  realName: string
  phone: string
  province: string
  city: string
  district: string
  detail: string
  /** 1 for the default address. */
  isDefault: number
}

/** What the backend takes of an address: one with an `id` is changed, one without is new. */
export interface AddressForm {
  id?: Id
  real_name: string
  phone: string
  /** `city_id` only where the region was picked anew. */
  address: { province: string; city: string; district: string; city_id?: Id }
  detail: string
  is_default: boolean
  post_code: ''
}

/** A province, a city of it, or a district of that. */
export interface RegionItem {
  n: string
  v: string
  c?: RegionItem[]
}

/** Someone whom the user books travel lines for. */
export interface FrequentTraveler {
  id: Id
  name: string
  idCard: string
  phone: string
  /** The kind of the document: "身份证". */
  type: string
}

/** What a day in a row of sign-ins brings. */
export interface SignDay {
  day: string
  integral: number
}

/** How often somebody has signed in. */
export interface SignRecord {
  total: number
  /** Days in a row, up to today. */
  streak: number
  isSigned: boolean
}

/** A gain or spending of points, or a bill. */
export interface PointsRecord {
  title: string
  createTime: string
  number: number
}
