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
  sex?: number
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

/** A sign-in at WeChat ("wx") or Apple whose account here has no phone number yet. */
export type PendingSignIn = ({ type: 'wx'; record: WechatSignIn } | { type: 'iphone'; record: AppleSignIn }) & {
  /** What the backend answered when the number that was tried had a holder: a login for when the number is freed. */
  answer?: Partial<LoginRecord>
}

export interface NetworkStatus {
  networkType: string
  isConnected?: boolean
}

export type Id = number | string

export interface AudioItem {
  courseId?: Id
  imageInput?: string
  [field: string]: unknown
}

/** An item of a feed as it was when its like, collect or visibility changed. */
export interface ContentChange {
  id?: Id
  [field: string]: unknown
}

export interface NamedTag {
  id: Id
  name: string
}

export type PlayTimer = '不开启' | '当前单集结束后' | '30分钟' | '60分钟'
