import type { AppleSignIn, PartnerSignIn, WechatSignIn } from '@/api/records/account'
import type { Marked } from '@/api/records/marks'
import type { ContentKind } from '@/utils/contentKind'

/** A sign-in at WeChat ("wx") or Apple whose account here has no phone number yet. */
export type PendingSignIn = ({ type: 'wx'; record: WechatSignIn } | { type: 'iphone'; record: AppleSignIn }) & {
  /** What the backend answered when the number that was tried had a holder: a login for when the number is freed. */
  answer?: PartnerSignIn
}

export interface NetworkStatus {
  networkType: string
  isConnected?: boolean
}

/** An item of a feed as it was when its like, collect or visibility changed. */
export interface ContentChange extends Partial<Marked> {
  kind?: ContentKind
  collectIds?: string | null
  /** Where the card stood that led to it. */
  rowType?: string | null
  imgHeight?: string | number
}

export type PlayTimer = '不开启' | '当前单集结束后' | '30分钟' | '60分钟'

/** Being written: the day's picture with its description, and the letter. */
export interface Postcard {
  src: string
  des: string
  filename: string
  toName: string
  content: string
  name: string
}
