import type { WechatOrder } from '@/platform/payment'
import type { ShippingAddress } from './account'
import type { Id } from './common'

/** WeChat Pay, the account's balance, or points. */
export type PayType = 'weixin' | 'yue' | 'integral'
/** Goods or a travel line. */
export type OrderType = 'product' | 'line'

/** What was ordered, as it was then. */
interface OrderedGoods {
  image: string
  storeName: string
  price: number
  /** What it was offered for before. */
  otPrice?: number
  integral?: number
  /** 1 for goods of the points mall. */
  isIntegral?: number
  /** The chosen combination as a text, for the merchant. */
  sku?: string
  /** The chosen combination: its values as a text, and its price. */
  attrInfo?: { sku: string; price: number }
}

export interface OrderLine {
  /** As it was put into the cart. */
  type?: OrderType
  productId: Id
  cartNum: number
  productInfo: OrderedGoods
}

interface OrderStatus {
  /**
   * A number as text: 0 unpaid, 1 to be shipped, 2 to be received, 3 to be reviewed, 4 completed, -1 refund under way,
   * -2 refunded.
   */
  _type: string
  _title: string
}

export interface Order {
  /** The record's; only the tracking of a parcel asks for it. */
  id: number
  /** The order's number, which everything else knows it by. */
  orderId: string
  createTime: string
  _status: OrderStatus
  cartInfo: OrderLine[]
  totalNum: number
  payType: PayType
  payPrice: number
  payIntegral: number
  realName: string
  userPhone: string
  userAddress: string
  /** The carrier, its code, and the parcel's number. */
  deliveryName?: string
  deliverySn?: string
  deliveryId?: string
}

/** An order as the merchant sees it. */
export interface MerchantOrder extends Order {
  nickname: string
  addTime: string
  /** 1 once it is paid. */
  paid: number
  /** "offline": paid outside the app. */
  pay_type: string
  mark: string
  totalPrice: number
  couponPrice: number
  payPostage: number
  totalPostage: number
  delivery_type?: 'express' | 'send' | 'fictitious'
  /** The carrier or courier, and the parcel's or the courier's number. */
  delivery_name?: string
  delivery_id?: string
  /** 1 once the buyer has asked for a refund. */
  refundStatus: number
  verifyCode?: string
}

export interface Coupon {
  id: Id
  /** What it takes off, and from which amount on. */
  couponPrice: number
  useMinPrice: number
  couponTitle: string
  /** 0: no end. */
  endTime: string | number
}

/** A cart entry that is about to be ordered. */
export interface OrderGroupInfo {
  orderKey: string
  cartInfo: OrderLine[]
  priceGroup?: { storePostage: number }
  /** False where points can be used. */
  deduction?: boolean
  /** What the backend proposes. */
  usableCoupon?: Coupon | null
  addressInfo?: ShippingAddress | null
  systemStore?: { id: Id } | null
  storeSelfMention?: boolean
  offline_pay_status?: number
  seckill_id?: Id
  combination_id?: Id
  bargain_id?: Id
}

export interface OrderPrice {
  payPrice: number
  payIntegral: number
  totalPrice: number
}

/** "EXTEND_ORDER": the cart entry has been ordered already. */
export type ComputedOrder =
  { status: 'EXTEND_ORDER'; result: { orderId: string } } | { status?: ''; result: OrderPrice }

export type PayStatus =
  | 'SUCCESS'
  | 'WECHAT_PAY'
  | 'WECHAT_APP_PAY'
  | 'WECHAT_H5_PAY'
  | 'PAY_DEFICIENCY'
  | 'PAY_ERROR'
  | 'ORDER_EXIST'
  | 'EXTEND_ORDER'

/** What WeChat Pay is called with; mobile browsers open a page of WeChat's. */
export interface JsConfig extends Omit<WechatOrder, 'timestamp'> {
  timestamp: number | string
  mweb_url?: string
}

/** What creating or paying an order answers. */
export interface OrderPayResult {
  status: PayStatus
  msg?: string
  payMsg?: string
  result?: { orderId: string; orderType: OrderType; jsConfig?: JsConfig }
}

export interface TrackingEvent {
  acceptStation: string
  acceptTime: string
}

/** What the merchant's statistics begin with. */
export interface Census {
  orderCount: Record<'unpaidCount' | 'unshippedCount' | 'receivedCount' | 'evaluatedCount' | 'refundCount', number>
  orderTimeCount: Record<'todayPrice' | 'proPrice' | 'monthPrice' | 'todayCount' | 'proCount' | 'monthCount', number>
}

/** What a day has brought. */
export interface DayTotals {
  time: string
  count: number
  price: number
}
