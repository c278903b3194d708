/*
 * Plays the merchant's side of the shop in a browser against a sandbox backend: prices, shipping,
 * refunds, figures and redeeming a code. Each test signs in before it opens a page by its path,
 * works through the labels on screen, and then checks what the page shows or which request bodies
 * reached the sandbox. Steered answers, held requests and lost answers have to be arranged before
 * the tap that sends the request, or the request would slip past them.
 */
import { expect, holdBack, loseAnswer, test } from './support/app'
import { bodies, button, expectPage, field } from './support/forms'
import { USER } from './support/records'

test('the merchant changes a price, ships an order, and refunds a part of another', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // The failure is good for one request, so the first load of the figures breaks and brings up the
  // reload button, and the reload gets the usual answer.
  await sandbox.steer('answers', { path: '/tour/api/admin/order/statistics', status: 500, times: 1 })
  await sandbox.open(page, '/pages/orderAdmin/OrderIndex/index')
  await button(page, '重新加载').click()
  await page.getByRole('button', { name: /^2\s*待付款$/ }).click()
  await expectPage(page, 'orderAdmin/AdminOrderList/index?status=0')
  await button(page, '一键改价').first().click()
  // Three decimals are refused in the form. The comparison of bodies further down also proves that
  // 4.999 was never sent, since it allows 49.9 as the single entry.
  await field(page, '实际支付(¥)').fill('4.999')
  await button(page, '立即修改').click()
  await page.getByText('金额格式不正确').waitFor()
  await field(page, '实际支付(¥)').fill('49.9')
  await button(page, '立即修改').click()
  // A double tap on the confirmation must still change the price once; a second request would add
  // an entry to the list compared below.
  await button(page, '确定').dblclick()
  await page.getByText('￥49.9').waitFor()
  expect(await bodies(sandbox, '/tour/api/admin/order/price')).toEqual([{ uni: '100010012', payPrice: 49.9 }])

  await page.getByRole('tab', { name: '退款' }).click()
  await button(page, '立即退款').click()
  await field(page, '退款金额(¥)').fill('9999')
  await button(page, '确认退款').click()
  await page.getByText('退款金额不能超过实际支付').waitFor()
  await button(page, '关闭').click()

  await page.getByRole('tab', { name: '待发货' }).click()
  await button(page, '去发货').first().click()
  // The carriers are held so that the second tap falls while the list is still on its way. That
  // tap must not keep the merchant from choosing a carrier once the list arrives.
  const carriers = await holdBack(page, '/tour/logistics')
  await button(page, '选择').click()
  await carriers.asked()
  await button(page, '选择').click()
  await carriers.letCome()
  await button(page, '中通快递').click()
  await field(page, '快递单号').fill('ZT778')
  // The shipment reaches the sandbox but its answer does not reach the page. The page must still
  // go back to the list and must not send the shipment again, hence exactly one body below.
  await loseAnswer(page, '/delivery/keep')
  await button(page, '确认提交').click()
  await button(page, '确定').click()
  await expectPage(page, 'orderAdmin/AdminOrderList/index?status=0')
  await expect.poll(() => button(page, '去发货').count()).toBe(0)
  expect(await bodies(sandbox, '/tour/admin/order/delivery/keep')).toEqual([
    { uni: '100010009', delivery_type: 'express', delivery_name: '中通快递', delivery_id: 'ZT778' },
  ])
})

test('the figures and the table below them are new after a look at the orders', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/orderAdmin/OrderIndex/index')
  await page.getByRole('table').waitFor()
  await page.getByRole('button', { name: /待发货$/ }).click()
  await expectPage(page, 'orderAdmin/AdminOrderList/index?status=1')
  const data = [{ time: '2026-05-01', count: 7, price: 136 }]
  // Steered only after the first table has been seen, so the awaited row can only come from a
  // fresh request made after going back. A row's name joins its cells with spaces, which gives
  // "2026-05-01 7 136".
  await sandbox.steer('answers', { path: '/tour/api/admin/order/data', body: { status: 200, msg: '', data } })
  await page.goBack()
  await page.getByRole('row', { name: '2026-05-01 7 136' }).waitFor()
})

test('a hint about the carrier goes when the shop delivers by itself', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/orderAdmin/GoodsDeliver/index?oid=100010009')
  await button(page, '确认提交').click()
  await page.getByText('请填写快递公司').waitFor()
  await page.getByRole('tab', { name: '送货' }).click()
  // Waiting for the field of the new tab comes first because count() looks once and does not wait;
  // taken earlier, it could still see the old form.
  await field(page, '送货人').waitFor()
  expect(await page.getByRole('alert').count()).toBe(0)
})

test('a refund whose answer was lost is not offered again', async ({ page, sandbox }) => {
  await loseAnswer(page, '/order/refund')
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/orderAdmin/AdminOrderList/index?status=-3')
  await button(page, '立即退款').click()
  await button(page, '确认退款').click()
  await button(page, '确定').click()
  await page.getByText('请检查网络情况').waitFor()
  // The page can't know whether the refund went through, so after the network hint the button has
  // to vanish rather than invite a second refund.
  await button(page, '立即退款').waitFor({ state: 'detached' })
})

test('a code is looked up before the merchant marks its order as used', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/orderAdmin/AdminOrderList/index?status=1')
  await button(page, '立即核销').waitFor()
  // The code to redeem is read from the backend itself. The page's own recorded requests supply
  // the authorization header for that, so the page must have loaded its orders before, which the
  // wait above takes care of.
  const list = (await (await page.request.get(`${sandbox.url}_sandbox/requests?path=/tour/api/admin`)).json()) as {
    headers: Record<string, string>
  }[]
  const answer = await page.request.get(`${sandbox.url}tour/api/admin/order/list?type=1`, {
    headers: { authorization: list[0]!.headers.authorization! },
  })
  const orders = ((await answer.json()) as { data: { verifyCode?: string }[] }).data
  const { verifyCode } = orders.find((order) => order.verifyCode)!

  await sandbox.open(page, '/pages/orderAdmin/OrderCancellation/index')
  await page.getByRole('textbox', { name: '核销码' }).fill('1')
  await button(page, '立即核销').click()
  await page.getByText('核销码不正确').waitFor()
  await page.getByRole('textbox', { name: '核销码' }).fill(verifyCode!)
  await button(page, '立即核销').click()
  await button(page, '确定核销').waitFor()
  await loseAnswer(page, '/order_verific')
  // With the answer to the confirmation lost, the page turns to the order's details to learn the
  // outcome. Holding that request keeps the page in its busy state long enough to look at it.
  const order = await holdBack(page, '/order/detail/')
  await button(page, '确定核销').click()
  await order.asked()
  // The merchant can't go on to the next code before the answer about this one.
  expect(await page.getByText('处理中').isVisible()).toBe(true)
  await order.letCome()
  await page.getByText('核销成功').waitFor()
  // The first request carried the wrong code 1 and is cut off. The other two show the order of
  // steps: a look-up with isConfirm 0, then the marking with isConfirm 1.
  expect((await bodies(sandbox, '/tour/order/order_verific')).slice(1)).toEqual([
    { verifyCode, isConfirm: 0 },
    { verifyCode, isConfirm: 1 },
  ])
})
