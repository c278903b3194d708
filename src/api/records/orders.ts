import type { WechatOrder } from '@/platform/phoneShell'
import type { ShippingAddress } from './account'
import type { Id } from './common'

/** WeChat Pay, the account's balance, or points. */
export type PayType = 'weixin' | 'yue' | 'integral'
/** Goods or a travel line. */
export type OrderType = 'product' | 'line'

/** The goods as they were when they were ordered. */
interface OrderedGoods {
  image: string
  storeName: string
  price: number
  /** The earlier, higher price. */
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
  /** The type that the goods had when they went into the cart. */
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
  /** The id of the record. Only the tracking of a parcel asks for it. */
  id: number
  /** The order number. All other endpoints take this one. */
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
  /** The carrier's name, the carrier's code and the parcel's number. */
  deliveryName?: string
  deliverySn?: string
  deliveryId?: string
}

/** An order with the fields that only the merchant sees. */
export interface MerchantOrder extends Order {
  nickname: string
  addTime: string
  /** 1 once the order is paid. */
  paid: number
  /** "offline" when the buyer paid outside the app. */
  pay_type: string
  mark: string
  totalPrice: number
  couponPrice: number
  payPostage: number
  totalPostage: number
  delivery_type?: 'express' | 'send' | 'fictitious'
  /** The carrier and the parcel's number, or the courier's name and number. */
  delivery_name?: string
  delivery_id?: string
  /** 1 once the buyer has asked for a refund. */
  refundStatus: number
  verifyCode?: string
}

export interface Coupon {
  id: Id
  /** The coupon takes off `couponPrice` when the order costs at least `useMinPrice`. */
  couponPrice: number
  useMinPrice: number
  couponTitle: string
  /** 0 when the coupon never ends. */
  endTime: string | number
}

/** The cart entries that the user is about to order. */
export interface OrderGroupInfo {
  orderKey: string
  cartInfo: OrderLine[]
  priceGroup?: { storePostage: number }
  /** False when the user can pay with points. */
  deduction?: boolean
  /** The coupon and the address that the backend proposes. */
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

/** "EXTEND_ORDER" means that the cart entry was ordered before. */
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

/** The parameters for WeChat Pay. Mobile browsers open the page `mweb_url` instead. */
export interface JsConfig extends Omit<WechatOrder, 'timestamp'> {
  timestamp: number | string
  mweb_url?: string
}

/** The answer to a new order or to a payment. */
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

/** The numbers at the top of the merchant's statistics. */
export interface Census {
  orderCount: Record<'unpaidCount' | 'unshippedCount' | 'receivedCount' | 'evaluatedCount' | 'refundCount', number>
  orderTimeCount: Record<'todayPrice' | 'proPrice' | 'monthPrice' | 'todayCount' | 'proCount' | 'monthCount', number>
}

/** The orders and the revenue of one day. */
export interface DayTotals {
  time: string
  count: number
  price: number
}
