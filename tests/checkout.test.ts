/*
 * Drives the checkouts for goods, points and trips in a browser and checks what reaches the shop:
 * how many orders are made, with which fields, and when money is asked for. A checkout is entered
 * through open, and the sandbox's record of requests then shows what the taps have caused. Trouble
 * is arranged before the step that meets it: steer changes answers, loseAnswer makes one go
 * missing, and holdBack keeps one until letCome, so that a test can act while the page is still
 * waiting.
 */
import type { Page } from 'playwright-core'
import { expect, holdBack, loseAnswer, rest, test, type TestSandbox } from './support/app'
import { bodies, button, expectPage, field, fillIn } from './support/forms'
import { OTHER_USER, USER } from './support/records'
import { pressWhileItCloses } from './support/touch'

/** The entries that every user's cart begins with: two books, a badge for points, and a trip for two. */
const GOODS = 'order/OrderSubmission/index?id=1'
const POINTS = 'order/OrderSubmission/integralIndex?id=2'
const TRIP = 'order/LineOrderSubmission/index?id=3'
/** The first order of a test. Every user begins with twelve others. */
const ORDER = 'order/OrderDetails/index?id=100010013'
/**
 * Steered with times: 1, so the first payment ends as if the user had left it and a later one goes
 * through.
 */
const cancelled = { code: -2, message: 'requestPayment:fail [payment微信:-2]User canceled' }

/**
 * Signs in first, because the checkout shows its contents only to a user who is logged in.
 */
async function open(page: Page, sandbox: TestSandbox, checkout: string): Promise<void> {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/${checkout}`)
}
/** Sets the price that the shop asks from now on, whatever the order. */
const askPrice = (sandbox: TestSandbox, payPrice: number) =>
  sandbox.steer('answers', {
    path: '/tour/api/order/computed',
    body: { status: 200, data: { status: '', result: { payPrice, payIntegral: 0, totalPrice: payPrice } } },
  })
/**
 * Counts refused requests as well as successful ones, so a test about an expired login can expect
 * two creates for a single order.
 */
const count = async (sandbox: TestSandbox, path: string) => (await sandbox.requests(`/tour/api/order/${path}`)).length

test('goods become one order, which can be paid later when the user leaves the payment', async ({ page, sandbox }) => {
  await sandbox.steer('partners', { port: 'payment', method: 'payWithWechat', error: cancelled, times: 1 })
  await open(page, sandbox, GOODS)
  await page.getByText('￥136').waitFor()
  await page.getByText('布面精装,附红光手电').waitFor()
  expect([await count(sandbox, 'confirm'), await count(sandbox, 'computed')]).toEqual([1, 1])
  await page.getByRole('textbox').fill('请包好一点')
  // The double tap must still make one order: the rest of the create requests, collected in more,
  // has to be empty.
  await button(page, '去支付').dblclick()
  await page.getByText('已取消支付').waitFor()
  await expectPage(page, ORDER)
  const [sent, ...more] = await bodies(sandbox, '/tour/api/order/create')
  expect(more).toEqual([])
  // The whole body is compared, so a field too many fails the test just as a missing one does.
  expect(sent).toEqual({
    realName: '',
    phone: '',
    addressId: 1,
    useIntegral: 0,
    couponId: 0,
    payType: 'weixin',
    pinkId: 0,
    seckillId: 0,
    combinationId: 0,
    bargainId: 0,
    from: 'app',
    mark: '请包好一点',
    shippingType: 1,
    storeId: 1,
    type: 'product',
  })

  await button(page, '返回').click()
  await expectPage(page, GOODS)
  // The checkout remembers the order it has made. This tap pays order 100010013 through order/pay,
  // and the number of creates stays at 1.
  await button(page, '去支付').click()
  await button(page, '查看订单').click()
  await expectPage(page, ORDER)
  expect(await bodies(sandbox, '/tour/api/order/pay')).toEqual([{ uni: '100010013', paytype: 'weixin', from: 'app' }])
  expect(await count(sandbox, 'create')).toBe(1)
  // Going back from the order skips the checkout, so a finished purchase is not met again on the
  // way.
  await page.goBack()
  await expectPage(page, 'user/User/index')
})

test('an order that WeChat has charged counts as paid, though the shop hears of it late', async ({ page, sandbox }) => {
  // The shop keeps answering that the order is unpaid, although the payment itself has succeeded.
  // The page therefore has to rely on what it learned from the payment.
  await page.route('**/order/detail/**', async (route) => {
    const answer = (await (await route.fetch()).json()) as { data: object }
    await route.fulfill({ json: { ...answer, data: { ...answer.data, _status: { _type: '0', _title: '未支付' } } } })
  })
  await open(page, sandbox, GOODS)
  await page.getByText('￥136').waitFor()
  await button(page, '去支付').click()
  await page.getByText('实付款（含运费）').waitFor()
  await button(page, '返回').click()
  await expectPage(page, GOODS)
  await button(page, '查看订单').click()
  await expectPage(page, ORDER)
  expect(await count(sandbox, 'pay')).toBe(0)
  // The altered answer still applies after the reload, so the knowledge that the order is paid
  // must outlast the running page and not live in its memory alone.
  await page.reload()
  await page.getByText('实付款（含运费）').waitFor()
})

test('a user who has left the checkout is not asked for money on another page', async ({ page, sandbox }) => {
  await open(page, sandbox, GOODS)
  await page.getByText('￥136').waitFor()
  const order = await holdBack(page, '/order/create/')
  await button(page, '去支付').click()
  // The user must leave after the request has gone out. Leaving earlier would test a checkout that
  // has ordered nothing.
  await order.asked()
  await page.goBack()
  await expectPage(page, 'newHome/newHome')
  await order.letCome()
  // The order exists by now, so the user is told that it is unpaid, but the payment is not opened
  // over the page they have moved to.
  await page.getByText('订单还未支付').waitFor()
  await expectPage(page, 'newHome/newHome')
  expect(await sandbox.requests('/partners/payment')).toEqual([])
})

test('an order whose answer was lost is paid instead of being made again, another way only when the user says so', async ({
  page,
  sandbox,
}) => {
  // The shop still makes the order; only its answer fails to arrive. That is why a second create
  // would be a duplicate.
  await loseAnswer(page, '/order/create/')
  await open(page, sandbox, 'order/MyOrder/index')
  await page.getByText('未支付').first().waitFor()
  // Setting the hash moves to the checkout without loading the app afresh, so the list of orders
  // that was opened before stays part of the same session.
  await page.evaluate((checkout) => void (location.hash = checkout), `#/pages/${TRIP}`)
  await button(page, '立即结算').click()
  await page.getByText('请检查网络情况').waitFor()
  // The first request came from the page of orders, the second follows the lost answer. Waiting
  // for it lets the app find the order before the next tap.
  await expect.poll(() => count(sandbox, 'list')).toBe(2)
  await page.getByRole('radio', { name: /微信支付/ }).click()
  await button(page, '立即结算').click()
  // The order was made with another way to pay than the one now chosen, so paying could charge
  // twice. Nothing is sent to order/pay until the user confirms.
  await page.getByText('可能会重复付款').waitFor()
  expect(await count(sandbox, 'pay')).toBe(0)
  await button(page, '确定').click()
  await button(page, '查看订单').click()
  await expectPage(page, ORDER)
  expect([await count(sandbox, 'create'), await count(sandbox, 'pay')]).toEqual([1, 1])
})

test('a user whose points were taken hears that the order is paid, although the answer was lost', async ({
  page,
  sandbox,
}) => {
  await open(page, sandbox, POINTS)
  await page.getByText('积分 +').waitFor()
  // Set up only after the checkout has loaded, right before the tap whose answer is to go missing.
  await loseAnswer(page, '/order/create/')
  await button(page, '去支付').click()
  // An order for points is paid as it is made. The app has to find that out by itself and lead to
  // the order instead of offering a payment.
  await page.getByText('订单已支付').waitFor()
  await button(page, '查看订单').click()
  await expectPage(page, ORDER)
})

/** The login has expired when the user taps. They come back from the new login. */
async function loseLogin(page: Page, sandbox: TestSandbox, tap: () => Promise<void>): Promise<void> {
  // From here on the shop refuses whatever is asked under /tour/, so the tap is what discovers the
  // expired login.
  await sandbox.steer('answers', { path: '/tour/', status: 401 })
  await tap()
  await button(page, '确定').click()
  await expectPage(page, 'user/newLogin/newLogin')
  // Steering the same path without a status ends the refusals. It has to happen before the user
  // comes back, or the new login would be refused as well.
  await sandbox.steer('answers', { path: '/tour/' })
  await page.goBack()
  // The user is back but still logged out, so the page offers the login in place of its contents.
  // Callers sign in again after this.
  await button(page, '去登录').waitFor()
}

test('a checkout hides while its user is logged out; then all that they have chosen is there, and the order too', async ({
  page,
  sandbox,
}) => {
  await sandbox.steer('partners', { port: 'payment', method: 'payWithWechat', error: cancelled, times: 1 })
  await open(page, sandbox, GOODS)
  await page.getByRole('textbox').fill('请包好一点')
  await page.getByText('收货地址').click()
  await page.getByRole('button', { name: /林小满/ }).click()
  const pay = () => button(page, '去支付').click()
  await loseLogin(page, sandbox, pay)
  // The name belongs to the user's private data and must not stay readable while nobody is logged
  // in.
  expect(await page.getByText('林小满').count()).toBe(0)
  await sandbox.signInElsewhere(page, USER)
  await pay()
  await expectPage(page, ORDER)
  // Entry 0 is the create that was refused with 401. Entry 1 was sent after the new login and must
  // still carry the address and the remark chosen before it.
  expect((await bodies(sandbox, '/tour/api/order/create'))[1]).toMatchObject({ addressId: 2, mark: '请包好一点' })

  await button(page, '返回').click()
  // The checkout asks for its order by itself too. Then the question about the login already covers the button.
  await loseLogin(page, sandbox, () => button(page, '去支付').dispatchEvent('click'))
  await sandbox.signInElsewhere(page, USER)
  await pay()
  await button(page, '查看订单').waitFor()
  // The two creates are the refused one and the one that made the order. The second lost login
  // adds none, because the checkout still knows its order and pays it.
  expect([await count(sandbox, 'create'), await count(sandbox, 'pay')]).toEqual([2, 1])
})

test('an order whose user was logged out before its answer came is paid after the next login', async ({
  page,
  sandbox,
}) => {
  await open(page, sandbox, GOODS)
  await page.getByText('￥136').waitFor()
  const order = await holdBack(page, '/order/create/')
  await button(page, '去支付').click()
  await order.asked()
  // A storage event reaches the other pages of an origin, not the one that made the change. So a
  // second page of the same context removes the entry, and it opens just the icon so that no
  // second copy of the app runs.
  const other = await page.context().newPage()
  await other.goto(`${sandbox.url}favicon.ico`)
  await other.evaluate(() => localStorage.removeItem('login_status'))
  await button(page, '去登录').waitFor()
  // The answer arrives while the user is logged out. The checkout must keep the order it brings,
  // or the tap after the login would make another.
  await order.letCome()
  await sandbox.signInElsewhere(page, USER)
  await button(page, '去支付').click()
  await button(page, '查看订单').waitFor()
  expect([await count(sandbox, 'create'), await count(sandbox, 'pay')]).toEqual([1, 1])
})

test('the chosen travellers and the open form outlast a new login of the same user', async ({ page, sandbox }) => {
  await open(page, sandbox, TRIP)
  // Travellers 1 and 2 are chosen at first, and the trip is for two. Adding 周豆豆, who is 3, pushes
  // out the one chosen first, so the order below carries '2,3'.
  await button(page, '周豆豆').click()
  await button(page, '编辑').first().click()
  await field(page, '姓名').fill('何夕')
  await loseLogin(page, sandbox, () => button(page, '保存').click())
  // The form shows a traveller's papers, so it disappears with the login, but its text is kept: 何夕
  // is back in the field once the same user has signed in.
  expect(await page.getByRole('dialog').count()).toBe(0)
  await sandbox.signInElsewhere(page, USER)
  await expect.poll(() => field(page, '姓名').inputValue()).toBe('何夕')
  await button(page, '关闭').click()
  await button(page, '立即结算').click()
  // The order is made before the balance is found too small, so this message also tells that the
  // create request can be read.
  await page.getByText('余额不足').waitFor()
  expect(await bodies(sandbox, '/tour/api/order/create')).toMatchObject([{ userVisitor: '2,3' }])
})

test('what is gone tells so instead of blaming the network', async ({ page, sandbox }) => {
  // No entry or topic has the id 999. The shop does answer, so the message must name what is
  // missing and not speak of the connection.
  await open(page, sandbox, 'order/OrderSubmission/index?id=999')
  await page.getByText('购物车中没有这件商品').waitFor()
  await sandbox.open(page, '/pages/specialDetail/specialDetail?id=999')
  await page.getByText('没有这个专题').waitFor()
})

test('a tap before the total has come orders nothing and asks the user to look at the total', async ({
  page,
  sandbox,
}) => {
  // Must come before open, because the checkout asks for its total while it loads.
  const price = await holdBack(page, '/order/computed')
  await open(page, sandbox, GOODS)
  await price.asked()
  await button(page, '去支付').click()
  await price.letCome()
  await page.getByText('订单信息有变化，请确认后再提交').waitFor()
  // Although the total has arrived since the tap, the user had not seen it when they tapped, so
  // the tap may not count as consent.
  expect(await count(sandbox, 'create')).toBe(0)
})

test('a tap right after the total has changed counts for nothing', async ({ page, sandbox }) => {
  await open(page, sandbox, TRIP)
  const total = page.getByText('合计:')
  await total.getByText('￥').waitFor()
  // Set after the first load, so it catches the confirm request that the return to the app causes.
  const confirmed = await holdBack(page, '/order/confirm')
  await askPrice(sandbox, 999)
  // Hiding and showing the app makes the checkout load its order again, now with the price 999.
  await sandbox.steer('app', { state: 'hidden' })
  await sandbox.steer('app', { state: 'shown' })
  await confirmed.asked()
  // The spot beside the total is measured beforehand and tapped as soon as the text of the total
  // changes. An observer's callback runs before the browser paints, so this is a tap by someone
  // who cannot have seen the new price. elementFromPoint hits whatever lies on top there, as a
  // finger would.
  await total.evaluate((element) => {
    const { x, y, width, height } = element.nextElementSibling!.getBoundingClientRect()
    const tap = () => (document.elementFromPoint(x + width / 2, y + height / 2) as HTMLElement).click()
    new MutationObserver(tap).observe(element, { subtree: true, childList: true, characterData: true })
  })
  await confirmed.letCome()
  await total.getByText('￥999').waitFor()
  // Gives a wrongly accepted tap time to send its order; without the pause a count of 0 would
  // prove little.
  await rest(page)
  expect(await count(sandbox, 'create')).toBe(0)
  // The same button works once the new total has been on show, so the block is only a short one.
  await button(page, '立即结算').click()
  await expect.poll(() => count(sandbox, 'create')).toBe(1)
})

test('the price is loaded again for another or an edited address before the order is made', async ({
  page,
  sandbox,
}) => {
  await open(page, sandbox, GOODS)
  await page.getByText('￥136').waitFor()
  // Stays in force until askPrice replaces it, so the price for the next address cannot be loaded
  // at first.
  await sandbox.steer('answers', { path: '/tour/api/order/computed', body: { status: 500, msg: '系统繁忙' } })
  await page.getByText('收货地址').click()
  await page.getByRole('button', { name: /林小满/ }).waitFor()
  // The list has brought the first address once more, which does not count as another one.
  await page.getByText('快递费用').waitFor()
  await page.getByRole('button', { name: /林小满/ }).click()
  // The price for the new address is missing, so the tap asks for it again, and its failure is
  // shown instead of an order being made at the old price.
  await button(page, '去支付').click()
  await page.getByText('系统繁忙').waitFor()
  await askPrice(sandbox, 144)
  // This time the price comes, 144 instead of 136. The tap still orders nothing, because the user
  // has to see the new amount first.
  await button(page, '去支付').click()
  await page.getByText('￥144').waitFor()
  await page.getByText('订单信息有变化').waitFor()
  // The shop has told the postage for the first address only.
  expect(await page.getByText('快递费用').count()).toBe(0)

  await page.getByText('收货地址').click()
  // The last address is the chosen one with id 2. Editing leaves its id as it was, so comparing
  // ids alone would not reveal that the price may have changed.
  await button(page, '编辑').last().click()
  await field(page, '详细地址：').fill('人民路9号')
  await askPrice(sandbox, 151)
  const confirmed = await holdBack(page, '/order/confirm')
  await button(page, '立即保存').click()
  await expectPage(page, GOODS)
  await confirmed.asked()
  // Tapped while the checkout is loading again after the edit. The tap must not order at 144 when
  // 151 is on its way.
  await button(page, '去支付').click()
  await confirmed.letCome()
  await page.getByText('￥151').waitFor()
  await page.getByText('人民路9号').waitFor()
  expect(await count(sandbox, 'create')).toBe(0)
  await button(page, '去支付').click()
  await expectPage(page, ORDER)
  expect(await bodies(sandbox, '/tour/api/order/create')).toMatchObject([{ addressId: 2 }])
})

test('points pay for goods; an address that was deleted leaves the checkout', async ({ page, sandbox }) => {
  // The backend writes the ids of this list as texts, and those in its other answers as numbers.
  await page.route('**/tour/address/list', async (route) => {
    // Turns "id":2 into "id":"2". The quotation mark before id keeps longer keys such as "userId"
    // untouched. The page must treat both forms as the same address.
    const text = await (await route.fetch()).text()
    await route.fulfill({ contentType: 'application/json', body: text.replace(/"id":(\d+)/g, '"id":"$1"') })
  })
  await open(page, sandbox, POINTS)
  await page.getByText('积分 +').waitFor()
  await page.getByRole('button', { name: /x 1$/ }).click()
  await expect.poll(() => page.url()).toContain('goodExchange/integralGoodsDetail')
  await page.goBack()
  await page.getByText('收货地址').click()
  await button(page, '编辑').first().click()
  await button(page, '删除地址').click()
  const addresses = await holdBack(page, '/tour/address/list')
  await button(page, '确定').click()
  await addresses.asked()
  // The address is already deleted, but the list that shows this is still held back. The tap must
  // wait for it instead of ordering for the old address.
  await button(page, '去支付').click()
  await addresses.letCome()
  await expect.poll(() => page.getByText('请填写收货地址').count()).toBe(2)
  expect([await count(sandbox, 'confirm'), await count(sandbox, 'create')]).toEqual([1, 0])
  // The words 请填写收货地址 contain this text too, and Playwright refuses to click when several elements
  // match, hence first.
  await page.getByText('收货地址').first().click()
  await page.getByRole('button', { name: /林小满/ }).click()
  await button(page, '去支付').click()
  await page.getByText('兑换成功').waitFor()
  await expectPage(page, ORDER)
  // Paying with points differs from the order for goods in two fields: payType is integral instead
  // of weixin, and useIntegral is 1 instead of 0.
  expect(await bodies(sandbox, '/tour/api/order/create')).toMatchObject([
    { addressId: 2, payType: 'integral', useIntegral: 1 },
  ])
})

test.for([GOODS, POINTS])(
  "nothing is ordered without an address, and one that is added on the way becomes the order's: %s",
  async (checkout, { page, sandbox }) => {
    // The user does have addresses, but the answer names none for this order. The checkout must
    // not pick one by itself.
    await page.route('**/order/confirm**', async (route) => {
      const answer = (await (await route.fetch()).json()) as { data: object }
      await route.fulfill({ json: { ...answer, data: { ...answer.data, addressInfo: null } } })
    })
    await open(page, sandbox, checkout)
    await page.getByText('合计:').getByText('￥').waitFor()
    await button(page, '去支付').click()
    await expect.poll(() => page.getByText('请填写收货地址').count()).toBe(2)
    expect(await count(sandbox, 'create')).toBe(0)

    await page.getByText('收货地址').first().click()
    await page.getByRole('button', { name: /林小满/ }).waitFor()
    await button(page, '新加地址').click()
    await fillIn(page, { '收货人：': '沈青', '联系电话：': '16912345678', '详细地址：': '湖滨路1号' })
    await page.getByRole('combobox').click()
    // The region is chosen level by level, province, city and district, so the order of the names
    // matters.
    for (const name of ['青海省', '西宁市', '湟中区']) await page.getByRole('menuitemradio', { name }).click()
    await button(page, '立即保存').click()
    await page.getByText('青海省西宁市湟中区湖滨路1号').waitFor()
    await button(page, '去支付').click()
    await expectPage(page, ORDER)
    // 101 is the id of the address just added. It was never picked from the list: saving it was
    // enough to make it the order's.
    expect(await bodies(sandbox, '/tour/api/order/create')).toMatchObject([{ addressId: 101 }])
  },
)

test('an address that was deleted on another phone leaves the checkout once the shop has refused it', async ({
  page,
  sandbox,
}) => {
  await open(page, sandbox, GOODS)
  await page.getByText('￥136').waitFor()
  // The page hears nothing of this deletion, so its first tap still sends address 1 and only the
  // shop's refusal reveals the change.
  await sandbox.askElsewhere(USER, '/tour/address/del?id=1')
  await button(page, '去支付').click()
  await page.getByText('收货地址不存在').waitFor()
  await button(page, '去支付').click()
  await expect.poll(() => page.getByText('请填写收货地址').count()).toBe(2)
  // The one create is the refused request. The second tap stops in the page, which has dropped the
  // address by then.
  expect(await count(sandbox, 'create')).toBe(1)
})

test('a trip is booked for its travellers, and paid another way when the balance is too small', async ({
  page,
  sandbox,
}) => {
  await open(page, sandbox, TRIP)
  // Matches the button only while its traveller is chosen, so waiting for it also waits for the
  // choice to be loaded.
  const traveller = (name: string) => page.getByRole('button', { name, exact: true, pressed: true })
  await traveller('林小满').waitFor()
  // Takes 2 out of the chosen travellers 1 and 2. One person for two places is refused; with 周豆豆
  // the choice becomes '1,3'.
  await button(page, '林小满').click()
  await button(page, '立即结算').click()
  await page.getByText('选择的游客数量与购票数量不匹配').waitFor()
  await button(page, '周豆豆').click()
  await button(page, '立即结算').dblclick()
  await page.getByText('余额不足').waitFor()

  await page.getByRole('radio', { name: /微信支付/ }).click()
  await button(page, '立即结算').click()
  await button(page, '查看订单').click()
  await expectPage(page, ORDER)
  // The array must have one entry, so neither the double tap nor the change to WeChat has made a
  // second order. payType is still yue, since the order was made for the balance. A trip sends its
  // travellers' ids as addressId too.
  expect(await bodies(sandbox, '/tour/api/order/create')).toMatchObject([
    { addressId: '1,3', userVisitor: '1,3', shippingType: 2, type: 'line', payType: 'yue' },
  ])
})

/**
 * The list of travellers, which the tests below let fail or arrive late.
 */
const TRAVELLERS = '/tour/admin/frequentTraveler/getFrequentTraveler'

test('nobody travels whom the buyer has not seen; who was chosen stays when a traveller changes', async ({
  page,
  sandbox,
}) => {
  await sandbox.steer('answers', { path: TRAVELLERS, status: 500, times: 1 })
  await open(page, sandbox, TRIP)
  await button(page, '重新加载').waitFor()
  // The shop has chosen travellers whose names could not be shown. The tap loads the list and then
  // asks the user to look, as the names are new to them.
  await button(page, '立即结算').click()
  await page.getByText('订单信息有变化').waitFor()
  expect(await count(sandbox, 'create')).toBe(0)

  await button(page, '周豆豆').click()
  await button(page, '编辑').last().click()
  await field(page, '手机号').fill('13812345678')
  const travellers = await holdBack(page, TRAVELLERS)
  await button(page, '保存').click()
  await travellers.asked()
  // Unlike a tap before a new price, this one is not lost: it waits for the list, and the order
  // follows without another tap. The choice '2,3' survives the reload.
  await button(page, '立即结算').click()
  await travellers.letCome()
  await page.getByText('余额不足').waitFor()
  await page.getByText('手机号 13812345678').waitFor()
  expect(await bodies(sandbox, '/tour/api/order/create')).toMatchObject([{ userVisitor: '2,3' }])
})

test('a trip is not booked for a traveller who was deleted on another phone', async ({ page, sandbox }) => {
  await open(page, sandbox, TRIP)
  await page.getByRole('button', { name: '林小满', pressed: true }).waitFor()
  await sandbox.askElsewhere(USER, '/tour/admin/frequentTraveler/del?id=2')
  // The page still shows the deleted traveller, so the list has to be checked between the tap and
  // the order.
  await button(page, '立即结算').click()
  await page.getByText('订单信息有变化').waitFor()
  expect(await page.getByText('林小满').count()).toBe(0)
  expect(await count(sandbox, 'create')).toBe(0)
})

test('a picker whose list failed to load keeps the choice', async ({ page, sandbox }) => {
  await open(page, sandbox, TRIP)
  const chosen = page.getByRole('button', { pressed: true })
  await expect.poll(() => chosen.count()).toBe(2)
  await sandbox.steer('answers', { path: TRAVELLERS, status: 500, times: 1 })
  await button(page, '新增更换').click()
  await button(page, '重新加载').waitFor()
  // A list that failed to load is not an empty choice. Confirming it must leave both travellers
  // chosen.
  await button(page, '完成').click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  expect(await chosen.count()).toBe(2)
})

test('a traveller is added once over the picker, whose choice counts only after 完成', async ({ page, sandbox }) => {
  await open(page, sandbox, TRIP)
  await button(page, '新增更换').click()
  await page.getByRole('checkbox', { name: /周豆豆/ }).check()
  // Closing without 完成 drops the tick, so 周豆豆 is still not chosen in the checkout.
  await button(page, '关闭').click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  expect(await page.getByRole('button', { name: '周豆豆', pressed: false }).count()).toBe(1)

  await button(page, '新增更换').click()
  await button(page, '+新增常用旅客').click()
  // The form lies over the picker and both are dialogs, so its fields are looked up inside the
  // form by its name.
  const form = page.getByRole('dialog', { name: '新增游客信息' })
  await form.getByRole('textbox', { name: '姓名' }).fill('何夕')
  // These 16 digits are refused. The number filled in later has 17 digits and a final x, 18
  // characters, and a small x is accepted.
  await form.getByRole('textbox', { name: '证件号' }).fill('1234567890123456')
  await form.getByRole('textbox', { name: '手机号' }).fill('13812345678')
  await form.getByRole('button', { name: '保存' }).click()
  await form.getByText('请输入正确的证件号').waitFor()
  await form.getByRole('textbox', { name: '证件号' }).fill('12345678901234567x')
  await loseAnswer(page, '/frequentTraveler/add')
  await form.getByRole('button', { name: '保存' }).dblclick()
  await page.getByText('请检查网络情况').waitFor()
  // Comes before the tap that closes the form, so that a further press can fall into the closing.
  // It must not send another request.
  await pressWhileItCloses(form.getByRole('button', { name: '保存' }))
  await form.getByRole('button', { name: '保存' }).click()
  await page.getByRole('checkbox', { name: /何夕/ }).check()
  await button(page, '完成').click()
  await page.getByRole('button', { name: '何夕', pressed: true }).waitFor()
  await expect.poll(() => page.getByRole('button', { pressed: true }).count()).toBe(2)
  // The first body belongs to the request whose answer was lost. The next one carries id 101, so
  // it changes the traveller already added instead of adding a twin, and nothing may follow it.
  const [, again, ...more] = await bodies(sandbox, '/tour/admin/frequentTraveler/add')
  expect([again, more]).toEqual([expect.objectContaining({ id: 101, name: '何夕' }), []])
})

test('a remark is handed over only when it is confirmed; a coupon can be left', async ({ page, sandbox }) => {
  // Puts one window on the stage, opened through value: true; the test's own props are added to
  // that or replace it.
  const stage = (name: string, props: object) =>
    sandbox.open(
      page,
      `/pages/stage?name=${name}&props=${encodeURIComponent(JSON.stringify({ value: true, ...props }))}`,
    )
  const log = page.getByRole('log')
  await stage('orderRemark', { remarks: '轻放' })
  await button(page, '关闭').click()
  // The anchors make this the entire log, so closing the window hands over no remark.
  await expect.poll(() => log.innerText()).toMatch(/^input \[false\]\s+close \[\]$/)
  await button(page, '确定').click()
  // The log keeps its earlier lines, so only the end is compared here. The remark comes after the
  // window has closed.
  await expect.poll(() => log.innerText()).toMatch(/input \[false\]\s+close \[\]\s+des \["轻放"\]$/)

  // An endTime of 0 is shown as 不限时, a coupon without an end.
  const coupon = { id: 1, couponPrice: 30, useMinPrice: 300, couponTitle: '自然好物券', endTime: 0 }
  await stage('couponListWindow', { couponList: [coupon], checked: 1 })
  await page.getByText('不限时').waitFor()
  await button(page, '不使用优惠券').click()
  // Leaving the coupon is reported as null, although coupon 1 was the checked one.
  await expect.poll(() => log.innerText()).toMatch(/^choose \[null\]\s+input \[false\]$/)
})

test("a checkout closes with the login that it belongs to, and so do its travellers' papers", async ({
  page,
  sandbox,
}) => {
  await open(page, sandbox, TRIP)
  await button(page, '编辑').first().click()
  await page.getByRole('textbox', { name: '证件号' }).waitFor()
  // Another user signs in while the form with the first user's papers is open. Both the form and
  // the checkout have to go, since neither belongs to the new user.
  await sandbox.signInElsewhere(page, OTHER_USER)
  await expectPage(page, 'newHome/newHome')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
})
