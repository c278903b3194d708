/*
 * Follows a line from the lists to the order: finding it, collecting it, choosing and booking it,
 * with and without a login. Repeated taps are checked by counting request bodies after `holdBack`
 * has kept the answer away for a while, and the lists by their entries and the queries that the
 * sandbox has recorded.
 */
import { lines } from '../sandbox/world/shop/lines'
import { expect, holdBack, test } from './support/app'
import { agree, bodies, button, expectPage } from './support/forms'
import { USER } from './support/records'

/** A camel trip with two choices, of which one combination is sold out. */
const CAMELS = '/pages/experience/lineDetail/lineDetail?id=75001'
/**
 * Taken from the sandbox's own data, so that the name follows it. The index 1 needs at least two
 * departure days there.
 */
const SECOND_DAY = Object.keys(lines.camelLakes.choices!.出发日期!)[1]!
const CART = '/tour/api/cart/add'
const COLLECT = '/tour/api/line/collect/add'
const HOT = '/tour/api/line/hot'
const LIST = '/tour/api/line/list'

test('a line is collected, chosen and booked, each once', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, CAMELS)
  const collect = await holdBack(page, COLLECT)
  // The answer is held back, so both taps of the double click fall before it. A single body then
  // proves that the second tap sent nothing.
  await button(page, '收藏').dblclick()
  await collect.asked()
  await collect.letCome()
  await page.getByText('收藏成功').waitFor()
  expect(await button(page, '收藏').getAttribute('aria-pressed')).toBe('true')
  expect(await bodies(sandbox, COLLECT)).toHaveLength(1)

  await button(page, '马上报名').click()
  const sheet = page.getByRole('dialog', { name: '选择商品' })
  await button(page, '+').click()
  await sheet.getByRole('button', { name: SECOND_DAY }).click()
  const cart = await holdBack(page, CART)
  await button(page, '马上报名').click()
  await sheet.waitFor({ state: 'hidden' })
  await cart.asked()
  // `force` skips Playwright's checks of whether the button can take a click, since the tap must
  // be tried while the cart request is still open.
  await page.getByRole('button', { name: '马上报名' }).click({ force: true })
  await cart.letCome()
  await expect.poll(() => page.url()).toContain('order/LineOrderSubmission/index?id=')
  // An array in `toMatchObject` must also agree in length, so this rules out a second request.
  // `cartNum` is 1 although + was tapped before the day was chosen.
  expect(await bodies(sandbox, CART)).toMatchObject([{ type: 'line', productId: 75_001, cartNum: 1, new: 1, merId: 1 }])
})

test('a user who is not signed in is led to the login and back to the line', async ({ page, sandbox }) => {
  await sandbox.open(page, CAMELS)
  await button(page, '收藏').click()
  await agree(page)
  await button(page, '本机号码一键登录').click()
  await expectPage(page, 'experience/lineDetail/lineDetail?id=75001')
  await button(page, '收藏').click()
  await page.getByText('收藏成功').waitFor()
})

test('a login shows what the user has collected, and the choice made before stays', async ({ page, sandbox }) => {
  // The user collects the line in the backend before the page opens without a login, so the
  // pressed button below has to come from the login.
  await sandbox.askElsewhere(USER, COLLECT, { id: 75_001 })
  await sandbox.open(page, CAMELS)
  await button(page, '马上报名').click()
  const day = page.getByRole('dialog', { name: '选择商品' }).getByRole('button', { name: SECOND_DAY })
  await day.click()
  await sandbox.signInElsewhere(page, USER)
  await expect.poll(() => page.locator('.collect').getAttribute('aria-pressed')).toBe('true')
  expect(await day.getAttribute('aria-pressed')).toBe('true')
})

test('the storefront of lines loads from page 2 on until it has more than 85 lines', async ({ page, sandbox }) => {
  await sandbox.steer('answers', { path: HOT, status: 500, times: 1 })
  await sandbox.open(page, '/pages/experience/experience')
  await page.getByRole('heading', { name: '开启浪漫之旅' }).waitFor()
  await button(page, '重新加载').click()
  const reachEnd = async () => {
    // Each poll scrolls to the last entry and beyond, which calls for the next page, until the
    // notice of the end appears.
    await page.getByText('浏览量').last().scrollIntoViewIfNeeded()
    await page.mouse.wheel(0, 1000)
    return page.getByText('已经到底了').count()
  }
  await page.mouse.move(200, 400)
  await expect.poll(reachEnd).toBe(1)
  // Page 2 stands twice because its first answer failed and was asked for again. With ten lines a
  // page, pages 2 to 9 give 80, which is not enough, and page 10 makes 90.
  expect((await sandbox.requests(HOT)).map(({ query }) => query.page).join()).toBe('2,2,3,4,5,6,7,8,9,10')
})

test('lines are listed by category, by word and by activity', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/experience/experience')
  await button(page, '海岛海洋').click()
  await expect.poll(() => page.url()).toContain('experience/sortDetail/sortDetail?title=')
  const first = page.getByRole('article').first()
  await first.getByText('涠洲岛寻鲸四日').waitFor()
  await button(page, '价格').click()
  await expect.poll(() => first.textContent()).toContain('蜈支洲岛')
  expect((await sandbox.requests(LIST)).at(-1)!.query).toEqual({
    page: '1',
    limit: '20',
    keyword: '',
    sid: '60103',
    news: '0',
    priceOrder: 'asc',
    salesOrder: '',
  })

  await sandbox.open(page, '/pages/experience/lineSearch/lineSearch?type=line')
  await page.getByRole('textbox').fill(' 骆驼 ')
  await button(page, '搜索').click()
  // The spaces typed around the word must be gone from the address.
  await expectPage(page, `experience/lineSearchResult/lineSearchResult?key=${encodeURIComponent('骆驼')}&type=line`)
  await page.getByRole('textbox').fill('双峰驼')
  await button(page, '搜索').click()
  await page.getByText('双峰驼与沙漠湖泊五日').click()
  await expectPage(page, 'experience/lineDetail/lineDetail?id=75001')

  await sandbox.open(page, '/pages/experience/sortDetail/sortDetail?id=9606&type=1')
  await first.getByText('双峰驼与沙漠湖泊五日').waitFor()
  expect(await button(page, '价格').count()).toBe(0)
})
