/*
 * Serves the merchant's side of the shop: lists and statistics of orders, and the steps that move
 * an order on. It works on the orders of all users, while shopOrders serves the buyer's own.
 * Requests that change an order go through changeOf, which finds it by the number in `uni`, or
 * find it by its code. Most of them check the current status or payment first, so a step that no
 * longer fits is refused and the order stays as it was.
 */
import type {
  getAdminOrderDetail,
  getAdminOrderList,
  getStatisticsInfo,
  getStatisticsMonth,
  getStatisticsTime,
  setAdminOrderDelivery,
  setAdminOrderPrice,
  setAdminOrderRemark,
  setOfflinePay,
  setOrderRefund,
} from '../../src/api/merchantOrderApi'
import type { orderVerific } from '../../src/api/orderApi'
import type { DayTotals, MerchantOrder } from '../../src/api/records/orders'
import type { getLogistics } from '../../src/api/shopApi'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import { beijingDay } from '../world/beijingDay'
import { wholeCents } from '../world/shop/money'
import { refuseRefund, setStatus, ship } from '../world/shop/orderRecord'
import { hasStatus } from './shopOrders'

/** Every user of the sandbox may act as the merchant. */
function ordersOf(call: Call): MerchantOrder[] {
  call.world.shop.of(signedIn(call))
  return call.world.shop.allOrders()
}

/**
 * Searches the orders of all users, unlike the function of the same name in shopOrders.
 */
function orderOf(call: Call, number: unknown): MerchantOrder {
  const order = ordersOf(call).find(({ orderId }) => orderId === String(number))
  if (!order) throw new Refusal('订单不存在')
  return order
}

type Change = Partial<MerchantOrder> & { uni?: string }
/** The order that a request names, and the fields that the request sends for it. */
function changeOf(call: Call): [MerchantOrder, Partial<MerchantOrder>] {
  // `uni` only names the order. It is split off so that it is not written to the order along with
  // the other fields.
  const { uni, ...change } = call.body as Change
  return [orderOf(call, uni), change]
}

/**
 * Only paid orders count, under the day on which they were created, not the day of payment. That
 * day is the first ten characters of `createTime`.
 */
function totals(orders: MerchantOrder[], time: string, isWithin: (day: string) => boolean): DayTotals {
  const paid = orders.filter(({ paid, createTime }) => paid && isWithin(createTime.slice(0, 10)))
  // Adding prices as floating-point numbers can leave a tiny rest, as in 0.1 + 0.2 =
  // 0.30000000000000004, so the sum goes through wholeCents.
  return { time, count: paid.length, price: wholeCents(paid.reduce((sum, { payPrice }) => sum + payPrice, 0)) }
}

/** Tells for each period of the statistics whether a day such as "2026-05-01" lies within it. */
const periods: Record<string, (day: string) => boolean> = {
  today: (one) => one === beijingDay(),
  yesterday: (one) => one === beijingDay(1),
  // Days written this way compare as text in the order of time. If today is 2026-05-08, the limit
  // is 2026-05-01, which is itself left out, so the 2nd to the 8th remain: seven days with today.
  seven: (one) => one > beijingDay(7),
  // The calendar month so far, not the last thirty days.
  month: (one) => one.slice(0, 7) === beijingDay().slice(0, 7),
}

export const shopMerchantRoutes: RouteTable = {
  'GET /tour/api/admin/order/list': answer<typeof getAdminOrderList>((call) =>
    pageOf(
      ordersOf(call).filter(({ _status }) => hasStatus(Number(_status._type), call.query.type)),
      call.query,
    ),
  ),
  'GET /tour/admin/order/detail/:id': answer<typeof getAdminOrderDetail>((call) => orderOf(call, call.params.id)),

  'GET /tour/api/admin/order/statistics': answer<typeof getStatisticsInfo>((call) => {
    const orders = ordersOf(call)
    // Unlike the totals, this counts unpaid orders too, and over all time. With -3 it takes in
    // every code below 0.
    const count = (type: string) => orders.filter(({ _status }) => hasStatus(Number(_status._type), type)).length
    // The results come in the order of the names, which must match the order of the variables.
    const [today, yesterday, month] = ['today', 'yesterday', 'month'].map((name) =>
      totals(orders, name, periods[name]!),
    )
    return {
      orderCount: {
        unpaidCount: count('0'),
        unshippedCount: count('1'),
        receivedCount: count('2'),
        evaluatedCount: count('3'),
        refundCount: count('-3'),
      },
      orderTimeCount: {
        todayPrice: today!.price,
        proPrice: yesterday!.price,
        monthPrice: month!.price,
        todayCount: today!.count,
        proCount: yesterday!.count,
        monthCount: month!.count,
      },
    }
  }),
  /** The totals of each day, newest first, within the period that the request may name. */
  'GET /tour/api/admin/order/data': answer<typeof getStatisticsMonth>((call) => {
    const orders = ordersOf(call)
    // A missing or unknown period lets every day through.
    const isWithin = periods[call.query.time ?? ''] ?? (() => true)
    // A Set keeps the order in which values were first added, so the days come in the order of
    // allOrders.
    const days = [...new Set(orders.map(({ createTime }) => createTime.slice(0, 10)))].filter(isWithin)
    return pageOf(days, call.query).map((time) => totals(orders, time, (one) => one === time))
  }),
  'GET /tour/api/admin/order/time': answer<typeof getStatisticsTime>((call) => {
    // Without a time this means today, while the request for daily totals then takes all days. An
    // unknown name adds up all orders.
    const { time = 'today' } = call.query
    return totals(ordersOf(call), time, periods[time] ?? (() => true))
  }),

  'POST /tour/admin/order/delivery/keep': answer<typeof setAdminOrderDelivery>((call) => {
    const [order, change] = changeOf(call)
    // Only an order with status 1 can be shipped.
    if (order._status._type !== '1') throw new Refusal('订单状态已更新，请刷新')
    ship(order)
    // The request's values win, and fields that it lacks come from the order. They are also stored
    // under the names in camel case, because the buyer's parcel request looks at `deliveryId`. The
    // assignment follows ship, so the request has the last word.
    const { delivery_name: deliveryName, delivery_id: deliveryId } = { ...order, ...change }
    Object.assign(order, change, { deliveryName, deliveryId })
  }),
  'POST /tour/api/admin/order/price': answer<typeof setAdminOrderPrice>((call) => {
    const [order, { payPrice }] = changeOf(call)
    // The price can change only until the order is paid.
    if (order.paid) throw new Refusal('订单已支付，不能改价')
    order.payPrice = wholeCents(Number(payPrice))
  }),
  'POST /tour/admin/order/remark': answer<typeof setAdminOrderRemark>((call) => void changeOf(call)),
  'POST /tour/admin/order/offline': answer<typeof setOfflinePay>((call) => setStatus(changeOf(call)[0], 1)),
  /** `refundStatus` 0 refuses the refund. */
  'POST /tour/admin/order/refund': answer<typeof setOrderRefund>((call) => {
    // Without an amount in the request, the full price of the order is refunded.
    const [order, { refundStatus, payPrice = order.payPrice }] = changeOf(call)
    // The buyer's refund request sets -1, and only such an order can be decided here.
    if (order._status._type !== '-1') throw new Refusal('订单状态已更新，请刷新')
    if (refundStatus === 0) refuseRefund(order)
    else call.world.shop.refund(call.world.users, order, Number(payPrice))
  }),
  /** The app first looks the order up, then sends the code again with `isConfirm`. */
  'POST /tour/order/order_verific': answer<typeof orderVerific>((call) => {
    const { verifyCode, isConfirm } = call.body as { verifyCode: string; isConfirm: number }
    const order = ordersOf(call).find((one) => one.verifyCode === String(verifyCode))
    if (!order) throw new Refusal('核销码不正确')
    if (order._status._type !== '1') throw new Refusal('该订单不能核销')
    // Without `isConfirm` the order is returned unchanged. Status 4 is also what the buyer sets by
    // confirming receipt, and the check above turns an order with it away.
    if (isConfirm) setStatus(order, 4)
    return order
  }),
  'GET /tour/logistics': answer<typeof getLogistics>(() =>
    ['顺丰速运', '中通快递', '圆通速递', '韵达快递', '邮政EMS'].map((name, place) => ({ id: place + 1, name })),
  ),
}
