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

/** The answer of a login endpoint. */
export interface LoginRecord {
  token: string
  expires_time?: number | string
}

export interface WechatSignIn {
  accessToken: string
  code: string
  openid: string
  phone: string
  /** The account that already has the phone number which the user tried. */
  id?: Id
}

export interface AppleSignIn {
  identityToken: string
  phone?: string
  id?: Id
}

/** The account that already has a phone number. */
export interface PhoneOwner {
  /** Only the sign-in with WeChat or Apple tells the id. */
  id?: Id
  phone?: string
  avatar?: string
  nickname?: string
  createTime?: string
}

/**
 * The answer of a sign-in with WeChat or Apple.
 * Without a phone number in the request, `state` 0 means logged in, and any other value that a number is needed.
 * With a phone number, 2 means that another account has the number (its fields follow), and any other value logged in.
 */
export interface PartnerSignIn extends Partial<LoginRecord>, Partial<PhoneOwner> {
  state: number
}

/** Whether others may open the user's lists. Despite their names, true shows the list. */
export interface ListVisibility {
  isHiddenFromFollowers?: boolean
  isHiddenFromFans?: boolean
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

/** An agreement's text in HTML. The app shows it under the title that it asked for. */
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
  /** 1 for the default address, else 0. */
  isDefault: number
}

/** An address as the backend takes it. With an `id` it changes that address, without one it adds a new one. */
export interface AddressForm {
  id?: Id
  real_name: string
  phone: string
  /** `city_id` is only there when the user has picked the region anew. */
  address: { province: string; city: string; district: string; city_id?: Id }
  detail: string
  is_default: boolean
  post_code: ''
}

/** A province, one of its cities, or a district of a city. */
export interface RegionItem {
  n: string
  v: string
  c?: RegionItem[]
}

/** A person for whom the user books travel lines. */
export interface FrequentTraveler {
  id: Id
  name: string
  idCard: string
  phone: string
  /** The kind of identity document, such as "身份证". */
  type: string
}

/** The points for one day of a row of sign-ins. */
export interface SignDay {
  day: string
  integral: number
}

/** How often the user has signed in for points. */
export interface SignRecord {
  total: number
  /** The days in a row, up to today. */
  streak: number
  isSigned: boolean
}

/** One change of the user's points or money. */
export interface PointsRecord {
  title: string
  createTime: string
  number: number
}
