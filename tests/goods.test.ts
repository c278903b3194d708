/*
 * Drives the goods pages, the poster and the row of reading in a browser, with a sandbox that
 * answers for the backend and the device. Answers are steered before the step that asks for them,
 * and holdBack keeps one waiting so that a test can act in the gap. Pages are worked through
 * visible names and texts, then checked against both the screen and the requests that the sandbox
 * recorded. The poster and the row run alone through show, and told gives back what the poster
 * reported.
 */
import { expect, holdBack, test } from './support/app'
import { bodies, button, expectPage } from './support/forms'
import { FIELD_DAYS, USER, WATERBIRDS } from './support/records'
import { show, told } from './support/stage'

const GOODS = '/pages/user/goodExchange/goodsDetail?id=70001'
/** A mug for 520 points. */
const MUG = '/pages/user/goodExchange/integralGoodsDetail?id=70029'
const CART = '/tour/api/cart/add'

test('goods are chosen in a sheet above the button that buys them, once', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, GOODS)
  await page.getByText('已选择：布面精装,附红光手电').waitFor()
  // The second tap of the pair must not buy anything: the cart check at the end allows a single
  // request in all.
  await button(page, '去购买').dblclick()
  const sheet = page.getByRole('dialog', { name: '选择商品' })
  await sheet.getByRole('button', { name: '平装' }).click()
  await sheet.getByText('￥48').waitFor()
  // The number goes from 1 to 2 to 3 and back to 2, which is the cartNum expected below.
  for (const name of ['+', '+', '-']) await button(page, name).click()

  // The hold has to be in place before the tap, or the answer could arrive before the second tap
  // is made.
  const cart = await holdBack(page, CART)
  await button(page, '去购买').click()
  await sheet.waitFor({ state: 'hidden' })
  await cart.asked()
  // The order is still on its way here. Forcing the click skips Playwright's wait for a button
  // that can be clicked, so the tap lands at once; the single cart body below shows that it
  // ordered nothing.
  await page.getByRole('button', { name: '去购买' }).click({ force: true })
  await cart.letCome()
  await expectPage(page, 'order/OrderSubmission/index?id=4&isIntegral=0')
  expect(await bodies(sandbox, CART)).toEqual([
    { type: 'product', productId: '70001', cartNum: 2, new: 1, uniqueId: '70001-3', merId: 1, merName: '自然好物铺' },
  ])
  // Going back must show the variety picked in the sheet, not the one the page first opened with.
  await page.goBack()
  await page.getByText('已选择：平装,附红光手电').waitFor()
})

test('goods for points tell whether the points are enough, and load again under an open sheet', async ({
  page,
  sandbox,
}) => {
  await sandbox.open(page, MUG)
  await button(page, '兑换').click()
  await expect.poll(() => page.url()).toContain('newLogin')
  await sandbox.signIn(page, USER)
  // A blank page unloads the app, so the next open starts it afresh with the session in place.
  await page.goto('about:blank')
  await sandbox.open(page, MUG)
  await button(page, '兑换').click()
  await button(page, '松林').click()
  await button(page, '+').click()
  const asked = () => sandbox.requests('/tour/api/products/detail').then(({ length }) => length)
  // Earlier openings have asked for the detail too, so the check compares with this count instead
  // of a fixed number.
  const before = await asked()
  await sandbox.steer('app', { state: 'hidden' })
  await sandbox.steer('app', { state: 'shown' })
  await expect.poll(asked).toBeGreaterThan(before)
  // The reload must keep both choices: the pressed variety, and the number that one tap on +
  // raised from 1 to 2.
  expect(await button(page, '松林').getAttribute('aria-pressed')).toBe('true')
  expect(await page.getByRole('group', { name: '数量' }).getByRole('status').textContent()).toBe('2')
})

test('goods that the shop refuses for lack of stock are loaded again with the stock that is left', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  // With times at 1, a single cart request is refused.
  await sandbox.steer('answers', { path: CART, body: { status: 400, msg: '库存不足' }, times: 1 })
  await sandbox.open(page, GOODS)
  await page.getByText('已选择：布面精装,附红光手电').waitFor()
  await button(page, '去购买').dblclick()
  await button(page, '+').waitFor()
  await button(page, '去购买').click()
  await page.getByText('库存不足').waitFor()
  // One request comes from opening the page, the second from the refusal.
  await sandbox.sent('/tour/api/products/detail', 2)
})

test('goods that failed to load without a connection can be loaded again', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.steer('answers', { path: '/tour/api/products/detail', drop: true, times: 1 })
  await sandbox.open(page, GOODS)
  await button(page, '重新加载').click()
  await page.getByText('已选择：布面精装,附红光手电').waitFor()
})

test('a page of goods that no longer exist leads back', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // Opening the home tab first gives the page of missing goods something to lead back to.
  await sandbox.open(page)
  await sandbox.open(page, '/pages/user/goodExchange/goodsDetail?id=1')
  await page.getByText('该商品已下架！').waitFor()
  await expect.poll(() => page.url()).toContain('newHome')
})

test('the poster of goods is drawn for the user, and closes when the backend has none', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const path = '/tour/api/product/poster/70001'
  const poster = { goodId: 70_001, posterImageStatus: true }
  await show(sandbox, page, 'storePoster', poster)
  await page.getByText('长按图片可以保存到手机').waitFor()
  expect((await sandbox.requests(path))[0]!.headers.authorization).toMatch(/^Bearer /)
  await button(page, '关闭').click()
  await expect.poll(() => told(page)).toEqual(['setPosterImageStatus []'])

  await sandbox.steer('answers', { path, body: { status: 500, msg: '海报还没画好' } })
  // The component starts anew, so one report is expected again and not two.
  await page.reload({ waitUntil: 'domcontentloaded' })
  await page.getByText('海报还没画好').waitFor()
  await expect.poll(() => told(page)).toEqual(['setPosterImageStatus []'])
})

test('a row of reading keeps its entries when more come, shows each once, and opens them', async ({
  page,
  sandbox,
}) => {
  const item = (id: number | string, type: string, title: string) => ({ id, type, title, imageInput: '' })
  // The last two entries share an id, once as a number and once as text. They count as the same
  // entry, and the first title stays.
  const dataInfo = [
    item(FIELD_DAYS, 'video', '数天鹅'),
    item(WATERBIRDS, 'article', '认水鸟'),
    item(String(WATERBIRDS), 'article', '又一次'),
  ]
  await show(sandbox, page, 'videoScroll', { dataInfo })
  // The new list holds only 夜, yet the row must then show three entries: the two distinct earlier
  // ones, followed by this one.
  await page.getByRole('textbox', { name: '属性' }).fill(JSON.stringify({ dataInfo: [item(1002, 'picture', '夜')] }))
  await button(page, '更新').click()
  await button(page, '夜').waitFor()
  const shown = page.getByRole('button', { name: /数天鹅|认水鸟|又一次|夜/ })
  expect(await shown.allTextContents()).toEqual(['数天鹅', '认水鸟', '夜'])
  await button(page, '认水鸟').click()
  await expectPage(page, `newKnowledge/article/courseArticle?id=${WATERBIRDS}`)
  await page.goBack()
  await button(page, '数天鹅').click()
  await expectPage(page, `newKnowledge/courseDetail/newCourseDetail?videoid=${FIELD_DAYS}`)
})
