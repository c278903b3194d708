/*
 * Leads a buyer from the cart to the finished order. Adding to the cart gives a `cartId`;
 * confirming trades it for an `orderKey`; pricing and creating find the cart entry by that key.
 * Paying, taking and asking for a refund then name the order by its number. The lookups search
 * only the account of the signed-in user and refuse what they do not find there.
 */
import type { postCartAdd } from '../../src/api/goodsApi'
import type {
  createOrder,
  express,
  getOrderCoupon,
  getOrderList,
  getRefundReason,
  orderDetail,
  payOrder,
  postOrderComputed,
  postOrderConfirm,
  postOrderRefund,
  takeOrder,
} from '../../src/api/orderApi'
import type { OrderType, PayType } from '../../src/api/records/orders'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import { choiceOf, orderLine, setStatus } from '../world/shop/orderRecord'
import { journeyOf } from '../world/shop/parcels'
import { fieldsOf } from './signIn'

const accountOf = (call: Call) => call.world.shop.of(signedIn(call))

function orderOf(call: Call, number: unknown) {
  const order = accountOf(call).orders.find(({ orderId }) => orderId === String(number))
  if (!order) throw new Refusal('订单不存在')
  return order
}

/**
 * The key comes from the path and is the one that the confirm request returned.
 */
function entryOf(call: Call) {
  const entry = accountOf(call).cart.find(({ orderKey }) => orderKey === call.params.key)
  if (!entry) throw new Refusal('订单已失效，请重新下单')
  return entry
}

/** Type -3 stands for all orders with a refund, whose codes are below 0. */
export const hasStatus = (code: number, type = '') => !type || (Number(type) === -3 ? code < 0 : code === Number(type))

export const shopOrderRoutes: RouteTable = {
  'POST /tour/api/cart/add': answer<typeof postCartAdd>((call) => {
    const { type = 'product', productId, uniqueId = '', cartNum } = fieldsOf(call)
    // Gives nothing if the request does not lead to a choice, which is refused before the stock is
    // looked at.
    const choice = choiceOf(type as OrderType, Number(productId), uniqueId, Number(cartNum))
    if (!choice) throw new Refusal('请选择规格')
    const left = call.world.shop.left(choice.variant)
    // Written as a negation so that NaN is refused too, which is what Number makes of a missing
    // `cartNum`. A test for `count <= 0` would let it pass.
    if (!(choice.count > 0) || choice.count > left) throw new Refusal('库存不足')
    return { cartId: call.world.shop.put(accountOf(call), type as OrderType, choice).id }
  }),

  'POST /tour/api/order/confirm': answer<typeof postOrderConfirm>((call) => {
    // The reply proposes the default address, else the first one, else null.
    const { addresses, cart } = accountOf(call)
    const entry = cart.find(({ id }) => id === Number(fieldsOf(call).cartId))
    if (!entry) throw new Refusal('购物车中没有这件商品')
    return {
      orderKey: entry.orderKey,
      cartInfo: [orderLine(entry.choice)],
      priceGroup: { storePostage: 0 },
      deduction: false,
      usableCoupon: null,
      addressInfo: addresses.find(({ isDefault }) => isDefault) ?? addresses[0] ?? null,
      systemStore: { id: 1 },
      storeSelfMention: false,
      offline_pay_status: 2,
      seckill_id: 0,
      combination_id: 0,
      bargain_id: 0,
    }
  }),
  'POST /tour/api/order/computed/:key': answer<typeof postOrderComputed>((call) => {
    const entry = entryOf(call)
    // The entry has been ordered already, so the reply names that order instead of working out a
    // price again.
    if (entry.order) return { status: 'EXTEND_ORDER', result: { orderId: entry.order.orderId } }
    return { status: '', result: call.world.shop.priceOf(entry, accountOf(call), fieldsOf(call).couponId) }
  }),
  'POST /tour/api/order/create/:key': answer<typeof createOrder>((call) => {
    const { payType, couponId, addressId, mark } = fieldsOf(call)
    const entry = entryOf(call)
    // The stock may have fallen since the choice was put in the cart, so it is compared again. An
    // entry that already has its order skips this and is not held up by goods running out later.
    if (!entry.order && entry.choice.count > call.world.shop.left(entry.choice.variant)) throw new Refusal('库存不足')
    // For a trip, `addressId` holds the ids of its travellers.
    const address = entry.type === 'line' ? undefined : addressId
    // For a trip the address is undefined, which becomes NaN and matches nothing. This does no
    // harm, as only products need a known address.
    const isKnown = accountOf(call).addresses.some(({ id }) => id === Number(address))
    if (entry.type === 'product' && !isKnown) throw new Refusal('收货地址不存在')
    const form = { payType: payType as PayType, couponId, addressId: address, mark }
    return call.world.shop.order(signedIn(call), entry, form)
  }),
  'POST /tour/api/order/pay': answer<typeof payOrder>((call) => {
    // The field is spelled `paytype` here but `payType` when an order is created.
    const { uni, paytype } = fieldsOf(call)
    return call.world.shop.pay(signedIn(call), orderOf(call, uni), paytype as PayType)
  }),

  'GET /tour/api/order/list': answer<typeof getOrderList>((call) =>
    pageOf(
      accountOf(call).orders.filter(({ _status }) => hasStatus(Number(_status._type), call.query.type)),
      call.query,
    ),
  ),
  'GET /tour/api/order/detail/:id': answer<typeof orderDetail>((call) => orderOf(call, call.params.id)),
  'POST /tour/api/order/take': answer<typeof takeOrder>((call) => {
    const order = orderOf(call, fieldsOf(call).uni)
    // Only an order with status 2 can be taken. A second request finds status 4 and is refused.
    if (order._status._type !== '2') throw new Refusal('订单状态已更新，请刷新')
    setStatus(order, 4)
  }),
  'POST /tour/api/order/express': answer<typeof express>((call) => {
    const { orderCode } = fieldsOf(call)
    // This request names the order by its `id`, not by the `orderId` that the others use.
    const order = accountOf(call).orders.find(({ id }) => id === Number(orderCode))
    // An unknown order, or one without a delivery number, gives an empty list and no refusal.
    return { Traces: order?.deliveryId ? journeyOf(order) : [] }
  }),
  'GET /tour/api/order/refund/reason': answer<typeof getRefundReason>(() => [
    '收货地址填错了',
    '与描述不符',
    '信息填错了，重新拍',
    '收到商品损坏了',
    '未按预定时间发货',
    '其它原因',
  ]),
  'POST /tour/api/order/refund/verify': answer<typeof postOrderRefund>((call) => {
    const order = orderOf(call, fieldsOf(call).uni)
    // Codes below 0 belong to refunds, so an order that has one cannot ask again.
    if (!order.paid || Number(order._status._type) < 0) throw new Refusal('该订单不能申请退款')
    // The order now waits for the merchant, whose refund request accepts only -1.
    setStatus(order, -1)
    call.msg = '申请已提交'
  }),
  'GET /tour/coupons/order/:id': answer<typeof getOrderCoupon>((call) => accountOf(call).coupons),
}
