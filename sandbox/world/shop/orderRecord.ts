/*
 * Turns chosen variants of goods and trips into merchant orders, and keeps the fields that
 * describe an order's state in step. `choiceOf` finds the offer and variant, `costOf` prices the
 * choices, and `orderRecord` takes both results and returns an order that is still unpaid.
 * Refusing a refund and shipping then both go through `setStatus`, which writes code, title and
 * flags together. Whether an order is for a trip is read from its `verifyCode`, so that field has
 * to stay on it.
 */
import type { ShippingAddress } from '../../../src/api/records/account'
import type { MerchantOrder, OrderLine, OrderPrice, OrderType, PayType } from '../../../src/api/records/orders'
import { formatDateTime } from '../../../src/utils/dates'
import { plate } from '../../pictures'
import { picture } from '../pictures'
import { goods, type Goods } from './goods'
import { lines, type Trip } from './lines'
import { wholeCents } from './money'
import { variantsOf, type Variant } from './offer'

export type Offered = (Goods | Trip) & { id: number }

const shelves: Record<OrderType, Offered[]> = { product: Object.values(goods), line: Object.values(lines) }

/** A variant's picture, or the offer's own. */
export function pictureOf(offer: Offered, look = 0): string {
  if ('views' in offer) return picture(offer.views[look] ?? offer.views[0], offer.id)
  return plate({ subject: offer.subjects[0], seed: offer.id + look })
}

/**
 * No points and 0 points both give 0, which `costOf` reads as a price in money.
 */
export const pointsOf = (offer: Offered): number => ('points' in offer && offer.points) || 0

/** A number of pieces of one variant. */
export interface Choice {
  offer: Offered
  variant: Variant
  count: number
}

/**
 * Gives undefined when that type's shelf lacks the id, or the offer lacks the variant. The count
 * is passed on as it came.
 */
export function choiceOf(type: OrderType, id: number, uniqueId: string, count: number): Choice | undefined {
  const offer = shelves[type].find((one) => one.id === id)
  const variant = offer && variantsOf(offer).find((one) => one.uniqueId === uniqueId)
  return offer && variant && { offer, variant, count }
}

export const orderLine = ({ offer, variant, count }: Choice): OrderLine => ({
  type: 'views' in offer ? 'line' : 'product',
  productId: offer.id,
  cartNum: count,
  productInfo: {
    image: pictureOf(offer, variant.look),
    storeName: offer.name,
    price: variant.price,
    otPrice: offer.was,
    integral: pointsOf(offer),
    isIntegral: pointsOf(offer) ? 1 : 0,
    sku: variant.key,
    attrInfo: { sku: variant.key, price: variant.price },
  },
})

/** The price before any reduction. Goods of the points mall cost points only. */
export function costOf(choices: Choice[]): OrderPrice {
  // The cost is for one piece, so two pieces at 68 make 136.
  const sum = (cost: (choice: Choice) => number) => choices.reduce((total, one) => total + cost(one) * one.count, 0)
  const totalPrice = wholeCents(sum(({ offer, variant }) => (pointsOf(offer) ? 0 : variant.price)))
  return { totalPrice, payPrice: totalPrice, payIntegral: sum(({ offer }) => pointsOf(offer)) }
}

const titles: Record<string, string> = {
  '-2': '已退款',
  '-1': '退款中',
  0: '未支付',
  1: '未发货',
  2: '待收货',
  3: '待评价',
  4: '交易完成',
}

/**
 * The status code an order had when its refund was asked for. `refuseRefund` falls back to 1 if
 * there is no entry or the code was 0. The weak keys don't keep unused orders in memory.
 */
const beforeRefund = new WeakMap<MerchantOrder, number>()
/** The order goes on where the buyer asked for the refund. */
export const refuseRefund = (order: MerchantOrder): void => setStatus(order, beforeRefund.get(order) || 1)

export function setStatus(order: MerchantOrder, code: number): void {
  // Has to run before `_status` is replaced below, since it reads the old code.
  if (code === -1) beforeRefund.set(order, Number(order._status._type))
  const title = code === 1 && order.verifyCode ? '待核销' : (titles[code] ?? '')
  order._status = { _type: String(code), _title: title }
  // Every code but 0 counts as paid, so a refunded order (-2) keeps `paid` at 1, while
  // `refundStatus` is 1 only for code -1.
  order.paid = code === 0 ? 0 : 1
  order.refundStatus = code === -1 ? 1 : 0
}

/** Only trips have a code, since the travellers show one instead of getting a parcel. */
export const typeOf = ({ verifyCode }: MerchantOrder): OrderType => (verifyCode ? 'line' : 'product')

interface Facts {
  id: number
  type: OrderType
  orderId: string
  createdAt: number
  choices: Choice[]
  price: OrderPrice
  payType: PayType
  address?: ShippingAddress
  nickname?: string
  mark?: string
}

/**
 * The coupon amount is derived: a total of 100 with 90.5 to pay gives 9.5. Without an address, the
 * name, phone and address become empty strings.
 */
export function orderRecord(facts: Facts): MerchantOrder {
  const { id, type, orderId, choices, price, payType, address, nickname, mark } = facts
  const createTime = formatDateTime(facts.createdAt)
  const { province = '', city = '', district = '', detail = '' } = address ?? {}
  const order: MerchantOrder = {
    id,
    orderId,
    createTime,
    payType,
    ...price,
    addTime: createTime,
    _status: { _type: '0', _title: '' },
    cartInfo: choices.map(orderLine),
    totalNum: choices.reduce((sum, { count }) => sum + count, 0),
    realName: address?.realName ?? '',
    userPhone: address?.phone ?? '',
    userAddress: province + city + district + detail,
    nickname: nickname ?? '',
    paid: 0,
    pay_type: payType,
    mark: mark ?? '',
    couponPrice: wholeCents(price.totalPrice - price.payPrice),
    payPostage: 0,
    totalPostage: 0,
    refundStatus: 0,
    ...(type === 'line' && { verifyCode: String(id * 7) }),
  }
  // Replaces the empty title set above and brings the flags in line with code 0.
  setStatus(order, 0)
  return order
}

/** Sends the parcel off and gives it a tracking number. */
export function ship(order: MerchantOrder): void {
  // Order 12 gets the number `SF128806`. The name and the number are stored under both spellings,
  // camel case and snake case.
  const carrier = { deliveryName: '顺丰速运', deliverySn: 'SF', deliveryId: `SF${order.id}8806` }
  const { deliveryName: delivery_name, deliveryId: delivery_id } = carrier
  Object.assign(order, carrier, { delivery_type: 'express', delivery_name, delivery_id })
  setStatus(order, 2)
}
