/*
 * Takes a buyer through orders: listing, receiving, paying elsewhere, tracking a parcel and asking
 * for a refund. The tests rely on orders that each user starts with, addressed by the fixed
 * numbers below. What counts is often the number of requests, so recorded bodies and list queries
 * are compared as whole arrays, where one request too many fails the test.
 */
import type { Page } from 'playwright-core'
import { expect, loseAnswer, test, type TestSandbox } from './support/app'
import { bodies, button, expectPage } from './support/forms'
import { USER } from './support/records'
import { swipe } from './support/touch'

/** Three of the orders that every user begins with: one is on its way, one is not paid yet, and one has cost points. */
const SHIPPED = '100010011'
const UNPAID = '100010012'
const FOR_POINTS = '100010007'

/**
 * Signs in before opening the page, so tests that steer an answer for the first load have to do it
 * before calling this.
 */
async function open(page: Page, sandbox: TestSandbox, path: string): Promise<void> {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/${path}`)
}
/**
 * Turns each recorded list request into its type and page: a query with type 2 and page 1 becomes
 * "2 1", and one without a type becomes "all 1".
 */
const listed = async (sandbox: TestSandbox) =>
  (await sandbox.requests('/tour/api/order/list')).map(({ query }) => `${query.type ?? 'all'} ${query.page}`)

test('orders are listed by state; a receipt is confirmed once, and every tab shows it', async ({ page, sandbox }) => {
  await open(page, sandbox, 'order/MyOrder/index')
  await page.getByText('未支付').first().waitFor()
  await page.getByRole('tab', { name: '待收货' }).click()
  const tab = page.getByRole('tabpanel', { name: '待收货' })
  await tab.getByRole('button', { name: '确认收货' }).dblclick()
  await button(page, '确定').click()
  await tab.getByText('交易完成').waitFor()
  // Hidden buttons count too, because the first tab has loaded this order as well and must not go
  // on offering the receipt behind the visible tab.
  expect(await page.getByRole('button', { name: '确认收货', includeHidden: true }).count()).toBe(0)
  await page.getByRole('tab', { name: '已完成' }).click()
  await page.getByRole('tabpanel', { name: '已完成' }).getByText('布氏鲸抱枕').waitFor()
  await page.getByRole('tab', { name: '待收货' }).click()
  expect(await bodies(sandbox, '/tour/api/order/take')).toEqual([{ uni: SHIPPED }])
  // Three tabs were opened and each asked for its first page once. Returning to the second tab
  // adds no entry, so it has to work with what it already holds.
  expect(await listed(sandbox)).toEqual(['all 1', '2 1', '4 1'])

  await tab.getByRole('button', { name: /手作粗陶茶壶/ }).click()
  await expectPage(page, `order/OrderDetails/index?id=${SHIPPED}`)
})

test('an order that is paid elsewhere shows that, and so does the list below it', async ({ page, sandbox }) => {
  await open(page, sandbox, 'order/MyOrder/index')
  await button(page, '查看订单').first().click()
  await page.getByText('待付款（含运费）').waitFor()
  // The login is borrowed from the page's latest request, so the payment is made as the same user
  // but without the page taking part.
  const { headers } = (await sandbox.requests('/tour/api/order/detail')).at(-1)!
  await fetch(`${sandbox.url}tour/api/order/pay`, {
    method: 'POST',
    headers: { authorization: headers.authorization!, 'content-type': 'application/json' },
    body: JSON.stringify({ uni: UNPAID, paytype: 'yue', from: 'app' }),
  })
  await page.getByText('等待发货').waitFor()
  await page.getByText('实付款（含运费）').waitFor()
  // The second "all 1" is the list under the open order fetching its first page again, although
  // the user has not gone back yet.
  await expect.poll(() => listed(sandbox)).toEqual(['all 1', 'all 1'])
  // The first swipe covers 10 across, the second 100 across and 10 down. The list is expected
  // after the two of them.
  await swipe(page, [100, 400], [110, 400])
  await swipe(page, [100, 400], [200, 410])
  await expectPage(page, 'order/MyOrder/index')
})

test('an order leads to its goods or to its trip', async ({ page, sandbox }) => {
  await open(page, sandbox, 'order/OrderDetails/index?id=100010010')
  await page.getByText('等待核销').waitFor()
  await page.getByText('奥森早鸟一日').click()
  await page.getByText('马上报名').waitFor()
  expect(page.url()).toContain('lineDetail')
})

test('a parcel shows its stops, newest first', async ({ page, sandbox }) => {
  await sandbox.steer('answers', { path: '/tour/api/order/express', status: 500, times: 1 })
  await open(page, sandbox, `order/Logistics/index?id=${SHIPPED}`)
  await page.getByText('暂无数据').waitFor()
  await button(page, '重新加载').click()
  const stops = page.getByRole('main').getByRole('listitem')
  await expect.poll(() => stops.count()).toBe(4)
  expect(await stops.first().textContent()).toContain('正在派送')
  // The first request met the steered failure, so the body of interest is that of the second, sent
  // by the reload button.
  const [, sent] = await bodies(sandbox, '/tour/api/order/express')
  expect(sent).toMatchObject({ shipperCode: 'SF', logisticCode: expect.stringMatching(/^SF/) })
})

test('a refund is asked for once and with a reason, even when the answer is lost; a second one is refused', async ({
  page,
  sandbox,
}) => {
  await open(page, sandbox, `order/GoodsReturn/index?id=${SHIPPED}`)
  await button(page, '申请退款').click()
  await page.getByText('请选择退款原因').waitFor()
  await page.getByText('请选择', { exact: true }).click()
  await button(page, '与描述不符').click()
  // Four characters repeated 40 times make 160, but the request below holds 25 repeats. The
  // explanation is thus limited to 100 characters.
  await page.getByRole('textbox').fill('壶盖碎了'.repeat(40))
  // The refund is recorded although its answer never arrives. The page has to move on to the list
  // of returns, and neither the lost answer nor the double tap may cause a second request.
  await loseAnswer(page, '/refund/verify')
  await button(page, '申请退款').dblclick()
  await button(page, '确定').click()
  await expectPage(page, 'order/ReturnList/index')
  await page.getByText(`订单号：${SHIPPED}`).waitFor()
  expect(await bodies(sandbox, '/tour/api/order/refund/verify')).toEqual([
    { uni: SHIPPED, reason: '与描述不符', refund_reason_wap_explain: '壶盖碎了'.repeat(25) },
  ])

  // This depends on the part above: the order already has a refund, so the backend refuses another
  // one and the page has to show why.
  await sandbox.open(page, `/pages/order/GoodsReturn/index?id=${SHIPPED}`)
  await page.getByText('请选择', { exact: true }).click()
  await button(page, '其它原因').click()
  await button(page, '申请退款').click()
  await button(page, '确定').click()
  await page.getByText('该订单不能申请退款').waitFor()
})

test('points that were paid are refunded as points', async ({ page, sandbox }) => {
  await open(page, sandbox, `order/GoodsReturn/index?id=${FOR_POINTS}`)
  await page.getByText('300积分').waitFor()
})
