// @vitest-environment node
import { beforeEach, expect, test } from 'vitest'
import { createWorld, type SandboxUser, type World } from '../index'
import { userByPhone } from '../users'
import { goods } from './goods'
import type { CartEntry } from './index'
import { variantsOf } from './offer'

let world: World
let user: SandboxUser
// Each test gets its own world, so stock, balance and points spent in one test don't change the
// numbers in the next.
beforeEach(() => {
  world = createWorld()
  user = userByPhone(world, '13912345678')
})

/**
 * Puts the first variant into the user's cart. The `!` holds because `variantsOf` returns one
 * variant even for an offer without choices.
 */
function entry(item: keyof typeof goods, count: number): CartEntry {
  const offer = goods[item]
  return world.shop.put(world.shop.of(user), 'product', { offer, variant: variantsOf(offer)[0]!, count })
}
const left = ({ choice }: CartEntry) => world.shop.left(choice.variant)

test('a cart entry becomes one order, and the balance pays it once', () => {
  const { info } = user
  const [money, cart] = [info.nowMoney!, entry('nightBook', 2)]
  // Read after the entry is in the cart and before the order, so the difference of 2 below comes
  // from ordering alone.
  const stock = left(cart)
  const made = world.shop.order(user, cart, { payType: 'yue' })
  expect(made).toMatchObject({ status: 'SUCCESS', result: { orderType: 'product' } })
  expect([info.nowMoney, left(cart)]).toEqual([money - 136, stock - 2])

  // Ordering the same entry again must return the existing order, and paying that order again must
  // leave the balance alone.
  const again = world.shop.order(user, cart, { payType: 'yue' })
  expect(again).toMatchObject({ status: 'EXTEND_ORDER', result: { orderId: made.result!.orderId } })
  expect(world.shop.pay(user, cart.order!, 'yue').status).toBe('PAY_ERROR')
  expect(info.nowMoney).toBe(money - 136)
})

test('an order that is not covered stays unpaid until its price is lower; the balance then has whole cents', () => {
  const cart = entry('binoculars', 1)
  expect(world.shop.order(user, cart, { payType: 'yue' }).status).toBe('PAY_DEFICIENCY')
  expect(cart.order).toMatchObject({ paid: 0, _status: { _type: '0' } })
  // The balance ends at 99.9, so it starts at 880. `toBe` compares exactly, so a leftover fraction
  // from the subtraction would fail the test.
  cart.order!.payPrice = 780.1
  expect(world.shop.pay(user, cart.order!, 'yue').status).toBe('SUCCESS')
  expect(user.info.nowMoney).toBe(99.9)
})

test('an order by WeChat is paid once WeChat tells so; points are taken at once, and come back with a refund', () => {
  const cart = entry('scarf', 1)
  const { status, result } = world.shop.order(user, cart, { payType: 'weixin' })
  expect([status, cart.order!.paid]).toEqual(['WECHAT_APP_PAY', 0])
  // The prepay id is all that links WeChat's message to the order here.
  world.shop.paidByWechat(world.users, result!.jsConfig!.prepayid)
  expect(cart.order!._status).toEqual({ _type: '1', _title: '未发货' })

  const points = user.info.integral!
  const mugs = entry('mug', 2)
  expect(world.shop.order(user, mugs, { payType: 'integral' }).status).toBe('SUCCESS')
  expect(user.info.integral).toBe(points - 1040)
  // The points history has to add up to the balance, also after the 1040 points for two mugs are
  // taken.
  expect(world.shop.of(user).points.reduce((sum, { number }) => sum + number, 0)).toBe(user.info.integral)
  world.shop.refund(world.users, mugs.order!, 0)
  expect(user.info.integral).toBe(points)
})
