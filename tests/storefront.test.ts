/*
 * Checks the shop from its storefront through categories, specials and word searches to the page
 * of a single offer. The tests press the buttons for order and search as a user would, then
 * compare what is shown with the query of the request behind it. Choices add up from one press to
 * the next, so the order of the presses decides what the last request contains. Requests are read
 * only after the page shows their result, since before that the last one recorded might be an
 * earlier one.
 */
import { expect, test } from './support/app'
import { button, expectPage } from './support/forms'
import { USER } from './support/records'

const HOT = '/tour/api/product/hot'
const LIST = '/tour/api/product/list'

test('the storefront of goods leads to a category, whose goods are sorted and searched', async ({ page, sandbox }) => {
  await sandbox.open(page, '/pages/perimeter/perimeter')
  await page.getByRole('heading', { name: '专属福利' }).waitFor()
  // Scrolls to the last goods and reports whether the note about the end is there. Polling repeats
  // both, so each round can load a further page until the count is 1.
  const reachEnd = async () => {
    await page.getByText('浏览量').last().scrollIntoViewIfNeeded()
    return page.getByText('没有更多').count()
  }
  await expect.poll(reachEnd).toBe(1)
  // Each page is asked for once and in order, however often the poll scrolled.
  expect((await sandbox.requests(HOT)).map(({ query }) => query.page)).toEqual(['1', '2', '3'])

  await button(page, '户外装备').click()
  await expect.poll(() => page.url()).toContain('perimeter/sortDetail/sortDetail?title=')
  const first = page.locator('.offer').first()
  await expect.poll(() => button(page, '默认').getAttribute('aria-pressed')).toBe('true')
  await button(page, '新品').click()
  await button(page, '价格').click()
  await expect.poll(() => first.textContent()).toContain('红白双光头灯')
  expect(await button(page, '默认').getAttribute('aria-pressed')).toBe('false')
  await page.getByRole('textbox').fill('帐篷')
  await button(page, '搜索').click()
  await expect.poll(() => first.textContent()).toContain('两人三季帐篷')
  // The search keeps the choices made before it: news and the price order stay, while the unused
  // sales order is empty. All values are text, as they come from a query.
  expect((await sandbox.requests(LIST)).at(-1)!.query).toMatchObject({
    page: '1',
    limit: '30',
    sid: '60002',
    keyword: '帐篷',
    news: '1',
    priceOrder: 'asc',
    salesOrder: '',
    isIntegral: '0',
  })
})

test('the storefront works without its specials, and loads them when it shows again', async ({ page, sandbox }) => {
  // One failure is enough for the first showing. The way back then asks again and gets the
  // specials.
  await sandbox.steer('answers', { path: '/tour/api/activitys', status: 500, times: 1 })
  await sandbox.open(page, '/pages/perimeter/perimeter')
  await button(page, '户外装备').waitFor()
  expect(await page.getByRole('heading', { name: '专属福利' }).count()).toBe(0)
  await button(page, '户外装备').click()
  await expect.poll(() => page.url()).toContain('sortDetail')
  await page.goBack()
  await page.getByRole('heading', { name: '专属福利' }).waitFor()
})

test('a special opens with its own goods, and sorts at most eight of its category', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/specialDetail/specialDetail?id=9609&title=楼下的鸟')
  await page.getByText('城市常见鸟一百种卡片').waitFor()
  await button(page, '销量').click()
  await page.getByText('为你推荐').waitFor()
  // The id of the special serves as the category, and the limit is 8 where a category page asks
  // for 30.
  expect((await sandbox.requests(LIST)).at(-1)!.query).toMatchObject({ sid: '9609', limit: '8', salesOrder: 'asc' })
  // The button with the special's title leads back from the sorted goods to its own.
  await button(page, '楼下的鸟').click()
  await page.getByText('城市常见鸟一百种卡片').click()
  await expectPage(page, 'user/goodExchange/goodsDetail?id=70007')
})

test('a word typed in the shop finds goods or travel lines', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/shop/GoodSearch/index?type=goods')
  const word = encodeURIComponent('观鸟')
  // A blank word must not leave the page, or the next fill would not reach this field.
  await page.getByRole('textbox').fill('  ')
  await button(page, '搜索').click()
  // The spaces around the word are cut off, since the address below holds the bare word.
  await page.getByRole('textbox').fill(' 观鸟 ')
  await button(page, '搜索').click()
  await expectPage(page, `perimeter/sortDetail/sortDetail?key=${word}`)

  await sandbox.open(page, '/pages/shop/GoodSearch/index?type=line')
  await button(page, '观鸟').click()
  await expectPage(page, `searchResult/searchResult?key=${word}&type=line`)
  // In the results an empty word is allowed and asks for the lines without a keyword.
  await page.getByRole('textbox').fill('')
  await page.getByRole('textbox').press('Enter')
  await page.getByText('祁连山寻找岩羊四日').waitFor()
  await button(page, '价格').click()
  await button(page, '大图').click()
  await page.getByText('奥森早鸟一日').click()
  await expect.poll(() => page.url()).toContain('experience/lineDetail/lineDetail?id=')
  // An unset order is an empty text and counts as false, so this skips the requests made before
  // the price was chosen.
  const { query } = (await sandbox.requests('/tour/api/line/list')).find((asked) => asked.query.priceOrder)!
  expect(query).toEqual({ page: '1', limit: '8', keyword: '', sid: '0', priceOrder: 'asc', salesOrder: '' })
})
