/*
 * Keeps each user's shop account in memory and takes orders from cart to payment and refund. An
 * account is opened on first use, with a filled cart and a past of orders. A new order runs from
 * `put` through `order`, which prices and writes it, to `pay`. Payment by balance, or of nothing,
 * settles at once, while a WeChat payment settles later in `paidByWechat`. Balance and points live
 * on the user's `info`, whereas the counts of sold units are shared by all accounts.
 */
import { randomUUID } from 'node:crypto'
import type { FrequentTraveler, ShippingAddress } from '../../../src/api/records/account'
import type {
  Coupon,
  MerchantOrder,
  OrderPayResult,
  OrderPrice,
  OrderType,
  PayType,
} from '../../../src/api/records/orders'
import type { SandboxUser } from '../index'
import { idsFrom } from '../numbered'
import { firstAddresses, firstChanges, firstCoupons, firstTravellers, type PointsChange } from './firstAccount'
import { firstOrders } from './firstOrders'
import { goods } from './goods'
import { lines } from './lines'
import { wholeCents } from './money'
import { variantsOf, type Variant } from './offer'
import { costOf, orderRecord, setStatus, ship, typeOf, type Choice, type Offered } from './orderRecord'

/** An entry that is about to be ordered. It can be ordered only once. */
export interface CartEntry {
  /**
   * Unique only within one account, since it is the entry's position in the cart counted from 1.
   */
  id: number
  orderKey: string
  type: OrderType
  choice: Choice
  order?: MerchantOrder
}

export interface Account {
  addresses: ShippingAddress[]
  travellers: FrequentTraveler[]
  coupons: Coupon[]
  cart: CartEntry[]
  /** The orders, newest first, as are the points. */
  orders: MerchantOrder[]
  /**
   * The history behind `info.integral`; `changePoints` updates both, so change points through it.
   */
  points: PointsChange[]
}

/** The title of points that come back with a refund. */
export const RETURNED = '兑换退回'

/**
 * The two ids are `unknown` because they are converted with `Number` before the lookup: "1" finds
 * id 1, and a missing id becomes NaN and finds nothing.
 */
export interface OrderForm {
  payType: PayType
  couponId?: unknown
  addressId?: unknown
  mark?: string
}

/**
 * `place` must be a valid index into the variants; the `!` hides an `undefined` from the compiler.
 */
const firstOf = (offer: Offered, place: number, count: number): Choice => ({
  offer,
  variant: variantsOf(offer)[place]!,
  count,
})

/** The shop's accounts, one for each user, and its stock. */
export class Shop {
  private readonly accounts = new Map<number, Account>()
  /**
   * Units sold for each variant's `uniqueId`, across all users.
   */
  private readonly sold = new Map<string, number>()
  private readonly newOrderId = idsFrom(800_001)
  /** The ids of the addresses and travellers that users add. */
  readonly newId = idsFrom(101)

  of(user: SandboxUser): Account {
    const { uid } = user.info
    const account = this.accounts.get(uid) ?? this.open(user)
    this.accounts.set(uid, account)
    return account
  }

  /**
   * The account is not in the map yet, so nothing called from here may use `of`, which would open
   * another account without end. That rules out `settle` and `changePoints`; past orders get their
   * state from `setStatus` and do not count as sold.
   */
  private open(user: SandboxUser): Account {
    const account: Account = {
      addresses: firstAddresses(),
      travellers: firstTravellers(),
      coupons: firstCoupons(),
      cart: [],
      orders: [],
      points: firstChanges(),
    }
    this.put(account, 'product', firstOf(goods.nightBook, 0, 2))
    this.put(account, 'product', firstOf(goods.badge, 0, 1))
    this.put(account, 'line', firstOf(lines.rainforestNight, 0, 2))
    // `write` puts each order in front, so the oldest must be written first. The copy keeps
    // `reverse` from turning the shared list around for the next account.
    for (const { ago, code, goods: picked = [], line } of [...firstOrders].reverse()) {
      const choices = line
        ? [firstOf(lines[line[0]], line[1], line[2])]
        : picked.map(([key, place, count]) => firstOf(goods[key], place, count))
      const form: OrderForm = { payType: 'weixin', addressId: line ? undefined : 1 }
      const order = this.write(user, account, line ? 'line' : 'product', choices, form, Date.now() - ago)
      if (code > 1) ship(order)
      setStatus(order, code)
    }
    return account
  }

  allOrders(): MerchantOrder[] {
    const all = [...this.accounts.values()].flatMap(({ orders }) => orders)
    // Compares times as text, so `createTime` needs a format whose text order is its time order.
    return all.sort((one, other) => other.createTime.localeCompare(one.createTime))
  }

  left({ uniqueId, stock }: Variant): number {
    return Math.max(0, stock - (this.sold.get(uniqueId) ?? 0))
  }

  put(account: Account, type: OrderType, choice: Choice): CartEntry {
    const entry = { id: account.cart.length + 1, orderKey: randomUUID(), type, choice }
    account.cart.push(entry)
    return entry
  }

  priceOf({ choice }: CartEntry, { coupons }: Account, couponId?: unknown): OrderPrice {
    const cost = costOf([choice])
    // A coupon below its minimum is ignored without an error. With coupon 1, a total of 468
    // becomes 438, but a total of 299 stays 299.
    const coupon = coupons.find(({ id, useMinPrice }) => id === Number(couponId) && useMinPrice <= cost.totalPrice)
    return { ...cost, payPrice: wholeCents(cost.totalPrice - (coupon?.couponPrice ?? 0)) }
  }

  order(user: SandboxUser, entry: CartEntry, form: OrderForm): OrderPayResult {
    if (entry.order) {
      return {
        status: 'EXTEND_ORDER',
        msg: '订单已生成',
        result: { orderId: entry.order.orderId, orderType: entry.type },
      }
    }
    const account = this.of(user)
    const { choice, type } = entry
    const price = this.priceOf(entry, account, form.couponId)
    const order = this.write(user, account, type, [choice], form, Date.now(), price)
    // Must come before `pay`: `settle` finds the cart entry by this link, and without it the sold
    // units would not be counted.
    entry.order = order
    return this.pay(user, order, form.payType)
  }

  private write(
    { info }: SandboxUser,
    account: Account,
    type: OrderType,
    choices: Choice[],
    { payType, addressId, mark }: OrderForm,
    createdAt: number,
    price = costOf(choices),
  ): MerchantOrder {
    // The twelve first orders take 0001 to 0012, so the next order of user 42 is "420013".
    const place = String(account.orders.length + 1).padStart(4, '0')
    const order = orderRecord({
      id: this.newOrderId(),
      orderId: `${info.uid}${place}`,
      type,
      createdAt,
      choices,
      price,
      mark,
      payType: price.payIntegral ? 'integral' : payType,
      address: account.addresses.find(({ id }) => id === Number(addressId)),
      nickname: info.nickname,
    })
    account.orders.unshift(order)
    return order
  }

  /** Pays an order. WeChat takes the money itself, then the shop hears of it by `paidByWechat`. */
  pay(user: SandboxUser, order: MerchantOrder, payType: PayType): OrderPayResult {
    const { info } = user
    const { orderId, payPrice, payIntegral } = order
    const result = { orderId, orderType: typeOf(order) }
    if (order.paid) return { status: 'PAY_ERROR', msg: '该订单已支付', result }
    if ((info.integral ?? 0) < payIntegral) return { status: 'PAY_DEFICIENCY', msg: '积分不足', result }
    if (payType === 'yue' && (info.nowMoney ?? 0) < payPrice) {
      return { status: 'PAY_DEFICIENCY', msg: '余额不足', result }
    }
    order.payType = order.pay_type = payType
    // Money still has to arrive, so nothing is deducted or settled yet. A price of 0 skips this
    // for every way of paying.
    if (payPrice && payType !== 'yue') {
      const jsConfig = {
        appid: 'wx0000000000000000',
        noncestr: randomUUID(),
        package: 'Sign=WXPay',
        partnerid: '1900000109',
        prepayid: `wx${orderId}`,
        sign: 'sandbox-signature',
        timestamp: Math.floor(Date.now() / 1000),
      }
      return { status: 'WECHAT_APP_PAY', result: { ...result, jsConfig } }
    }
    info.nowMoney = wholeCents((info.nowMoney ?? 0) - payPrice)
    this.settle(user, order)
    return { status: 'SUCCESS', msg: payIntegral ? '兑换成功' : '支付成功', result }
  }

  /** Marks the order as paid that belongs to a WeChat payment. */
  paidByWechat(users: SandboxUser[], prepayId: string): void {
    for (const user of users) {
      // Reads the map directly, so that looking for a payment does not open accounts.
      const order = this.accounts.get(user.info.uid)?.orders.find(({ orderId }) => prepayId === `wx${orderId}`)
      if (order && !order.paid) this.settle(user, order)
    }
  }

  private settle(user: SandboxUser, order: MerchantOrder): void {
    const entry = this.of(user).cart.find((one) => one.order === order)
    if (entry) {
      const { variant, count } = entry.choice
      this.sold.set(variant.uniqueId, (this.sold.get(variant.uniqueId) ?? 0) + count)
    }
    if (order.payIntegral) this.changePoints(user, '兑换好物', -order.payIntegral)
    setStatus(order, 1)
  }

  /** Gives the points and the balance back. WeChat returns its payments itself. */
  refund(users: SandboxUser[], order: MerchantOrder, amount: number): void {
    // The order must belong to an opened account of one of `users`.
    const user = users.find(({ info }) => this.accounts.get(info.uid)?.orders.includes(order))!
    if (order.payIntegral) this.changePoints(user, RETURNED, order.payIntegral)
    if (order.payType === 'yue') user.info.nowMoney = wholeCents((user.info.nowMoney ?? 0) + amount)
    setStatus(order, -2)
  }

  changePoints(user: SandboxUser, title: string, number: number): void {
    const { points } = this.of(user)
    user.info.integral = (user.info.integral ?? 0) + number
    points.unshift({ title, number, at: Date.now() })
  }
}
