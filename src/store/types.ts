import type { AppleSignIn, PartnerSignIn, WechatSignIn } from '@/api/records/account'
import type { Marked } from '@/api/records/marks'
import type { PayType } from '@/api/records/orders'
import type { ContentKind } from '@/utils/contentKind'

/** A sign-in at WeChat ("wx") or Apple whose account here has no phone number yet. */
export type PendingSignIn = ({ type: 'wx'; record: WechatSignIn } | { type: 'iphone'; record: AppleSignIn }) & {
  /** The backend's answer when another user holds the phone number. It is a login as soon as that number is free. */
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
  /** The column of the card that the user has opened. */
  rowType?: string | null
  imgHeight?: string | number
}

export type PlayTimer = '不开启' | '当前单集结束后' | '30分钟' | '60分钟'

/** A postcard that is being written: the day's picture with its description, and the letter. */
export interface Postcard {
  src: string
  des: string
  filename: string
  toName: string
  content: string
  name: string
}

/** The time of a payment that went through, or a payment of which nobody has told yet whether it did. */
export type KnownPayment = number | { at: number; payType: PayType }
