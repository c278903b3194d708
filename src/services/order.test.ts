/*
 * Drives the payment of an order with the order API, the navigation and the WeChat payment mocked,
 * and reads the outcome from toasts, questions, opened pages and the store. handleOrderPayResults
 * is handed an answer directly, while payOrderHandle first fetches one from the mocked payOrder.
 * The tests that pay one order repeatedly check whether a further attempt is sent, dropped or
 * first put to the user.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { payOrder } from '@/api/orderApi'
import type { OrderPayResult, PayStatus, PayType } from '@/api/records/orders'
import { feedback, questions } from '@/platform/feedback'
import { openPage } from '@/platform/navigation'
import { PAYMENT_CANCELLED, PAYMENT_UNTOLD, payWithWechat } from '@/platform/payment'
import { PlatformError } from '@/platform/port'
import { useAppStore } from '@/store'
import { OVER } from '@/utils/errors'
import { handleOrderPayResults, payOrderHandle } from './order'

vi.mock('@/api/orderApi')
vi.mock('@/platform/navigation')
// Only payWithWechat is replaced; the PAYMENT_ constants stay real, so the errors built below
// carry the genuine messages.
vi.mock('@/platform/payment', async (original) => ({ ...(await original<object>()), payWithWechat: vi.fn() }))

/** The app remembers paid orders while it runs, so each test has an order of its own. */
let orderId = 'o0'

const jsConfig = { appid: 'a', noncestr: 'n', package: 'p', partnerid: '1', prepayid: '2', sign: 's', timestamp: 17 }
/**
 * The fields are spread last, so a case can replace the whole result, as the trip below does.
 */
const answer = (status: PayStatus | 'OTHER', fields: object = {}) =>
  ({ status, result: { orderId, orderType: 'product', jsConfig }, ...fields }) as OrderPayResult
const opened = () => vi.mocked(openPage).mock.calls.map(([path, query]) => [path, query])
const detail = () => ['/pages/order/OrderDetails/index', { id: orderId }]

beforeEach(() => {
  orderId = `o${Number(orderId.slice(1)) + 1}`
  // This forgets the recorded calls but not the implementations.
  vi.clearAllMocks()
  feedback.toast = null
  useAppStore().setIsRefreshOrder(false)
})

test.each<[PayStatus | 'OTHER', object, string | undefined, boolean]>([
  ['SUCCESS', { msg: '', payMsg: '支付成功' }, '支付成功', true],
  ['EXTEND_ORDER', { msg: '订单已生成' }, '订单已生成', true],
  ['PAY_DEFICIENCY', {}, '余额不足', false],
  ['ORDER_EXIST', { msg: '订单已存在' }, undefined, false],
  ['WECHAT_H5_PAY', {}, undefined, true],
  ['WECHAT_APP_PAY', {}, undefined, true],
  ['OTHER', { msg: 'x' }, undefined, false],
])('%s %o says %s', async (status, fields, said, opens) => {
  await handleOrderPayResults(answer(status, fields), 'create')
  expect(feedback.toast?.text).toBe(said)
  expect(opened()).toEqual(opens ? [detail()] : [])
  // The order lists have to refresh whatever the status, even where nothing is said and no page
  // opens.
  expect(useAppStore().isRefreshOrder).toBe(true)
})

test('a payment that fails rejects, and is told once', async () => {
  // The request itself succeeds with 200; the failure sits in the inner status and still has to
  // become a rejection.
  vi.mocked(payOrder).mockResolvedValue({ status: 200, msg: '', data: answer('PAY_ERROR', { msg: '支付未完成' }) })
  await expect(payOrderHandle(orderId, 'yue', 'app')).rejects.toMatchObject({ status: 'PAY_ERROR' })
  expect(feedback.toast?.text).toBe('支付未完成')
  expect(opened()).toEqual([])
})

test.each([
  [{ msg: '', response: { data: { message: '系统繁忙' } } }, true, '系统繁忙'],
  [{}, true, '订单支付失败'],
  [{ msg: '请检查网络情况', code: 0 }, true, '请检查网络情况'],
  [{ msg: '请检查网络情况', code: 0 }, false, '没有收到订单结果，请在我的订单中查看'],
])('a request that fails says why: %o to a user who waits: %s', async (failure, isWaiting, said) => {
  vi.mocked(payOrder).mockRejectedValue(failure)
  // The last two rows share one failure: only the callback's answer decides between its own
  // message and the hint to look into the orders.
  await expect(payOrderHandle(orderId, 'yue', 'app', () => isWaiting)).rejects.toBe(failure)
  expect(feedback.toast?.text).toBe(said)
})

test('a cancelled payment leaves the order, whose page opens; a trip stays where it is', async () => {
  vi.mocked(payWithWechat).mockRejectedValue(new PlatformError(PAYMENT_CANCELLED))
  await handleOrderPayResults(answer('WECHAT_PAY'), 'create')
  expect(feedback.toast?.text).toBe('已取消支付')
  // The number 17 from the shop has to reach WeChat as a string.
  expect(vi.mocked(payWithWechat).mock.calls[0]![0]).toEqual({ ...jsConfig, timestamp: '17' })
  await handleOrderPayResults(answer('SUCCESS', { result: { orderId: 'trip', orderType: 'line' } }), 'create')
  // This covers both calls: the cancelled product order opened its page, the trip added none.
  expect(opened()).toEqual([detail()])
})

test('what WeChat has taken, however late it tells, is not paid again', async () => {
  let tell = () => {}
  // Keeps the callback before failing, so that the test can report the payment after the
  // rejection.
  vi.mocked(payWithWechat).mockImplementation(async (_, taken) => {
    tell = taken
    throw new PlatformError(PAYMENT_UNTOLD)
  })
  vi.mocked(payOrder).mockResolvedValue({ status: 200, msg: '', data: answer('WECHAT_APP_PAY') })
  await payOrderHandle(orderId, 'weixin', 'app')
  // Not awaited, because tell() has to run while this second attempt is under way.
  const again = payOrderHandle(orderId, 'weixin', 'app')
  tell()
  await again
  await payOrderHandle(orderId, 'yue', 'app')
  // Three attempts make two requests to the shop and one WeChat payment; even another pay type
  // doesn't charge the order again.
  expect(payOrder).toHaveBeenCalledTimes(2)
  expect(payWithWechat).toHaveBeenCalledTimes(1)
})

/**
 * These return functions because the table is built before the tests run, and a one-time failure
 * has to be queued inside its own test.
 */
const refused = (failure: object) => () => vi.mocked(payOrder).mockRejectedValueOnce(failure)
const failed = (message: string) => () => vi.mocked(payWithWechat).mockRejectedValueOnce(new PlatformError(message))

// The user is asked wherever the first payment may still have gone through. Only a cancellation
// and a refusal in the shop's own format count as certain; a 502 with an HTML body does not.
test.each<[string, PayType, () => void, boolean]>([
  ['WeChat has not told how it ended', 'weixin', failed(PAYMENT_UNTOLD), true],
  ['WeChat has reported a failure', 'weixin', failed('requestPayment:fail [payment微信:-1]'), true],
  ['the user has cancelled in WeChat', 'weixin', failed(PAYMENT_CANCELLED), false],
  ['the answer of the shop was lost', 'yue', refused({ code: 0 }), true],
  ['a gateway has answered', 'yue', refused({ response: { status: 502, data: '<h1>Bad Gateway</h1>' } }), true],
  [
    'the shop has refused',
    'yue',
    refused({ response: { status: 500, data: { status: 500, msg: '余额不足' } } }),
    false,
  ],
  ['the shop is about to answer', 'yue', () => vi.mocked(payOrder).mockReturnValueOnce(new Promise(() => {})), true],
])('when %s, another way of paying needs the user to agree: %s', async (_, payType, prepare, asks) => {
  vi.mocked(payOrder).mockResolvedValue({ status: 200, msg: '', data: answer('WECHAT_APP_PAY') })
  prepare()
  // Another window may pay meanwhile, so nothing waits for the first payment to end.
  void payOrderHandle(orderId, payType, 'app').catch(() => {})
  // Lets the pending promise callbacks of the first attempt run, so its outcome is known before
  // the second starts.
  await new Promise((resolve) => setTimeout(resolve))
  const paying = payOrderHandle(orderId, payType === 'yue' ? 'weixin' : 'yue', 'app')
  // Nothing is awaited since the call, so the question has to be up at once.
  expect(questions).toHaveLength(asks ? 1 : 0)
  questions[0]?.answer(false)
  await paying
  // Declining keeps the count at 1; without a question the second request goes out.
  expect(payOrder).toHaveBeenCalledTimes(asks ? 1 : 2)
})

test('whoever logs in during a WeChat payment is not led to the order of the former user', async () => {
  const logIn = (uid: number) => {
    useAppStore().login(`token ${uid}`)
    useAppStore().setUserInfo({ uid })
  }
  logIn(1)
  // The payment succeeds, but user 2 has logged in before it resolves.
  vi.mocked(payWithWechat).mockImplementation(() => Promise.resolve().then(() => logIn(2)))
  await expect(handleOrderPayResults(answer('WECHAT_APP_PAY'), 'create')).rejects.toBe(OVER)
  expect(opened()).toEqual([])
})
