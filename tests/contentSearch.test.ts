/*
 * Follows a content search from typing a keyword to the results, an article and the way back out.
 * The first test passes a chain id in the address and finally filters the logged events by it, so
 * its order of taps is also the expected order of events. The other tests steer the search's
 * answer to see how the results page treats failures and empty kinds.
 */
import { expect, test } from './support/app'
import { button, field } from './support/forms'
import { WATERBIRDS } from './support/records'

/**
 * The JSON is encoded because its quotes and braces go into an address. Its id `s1` picks out this
 * journey's events at the end.
 */
const chainRef = encodeURIComponent('{"chainId":"s1"}')
const input = '/pages/newKnowledge/videoSearch/videoSearch'
const CENSOR = '/sys/tencent/textCensor'

test('a keyword is checked, finds five kinds of content, and starts one journey', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.open(page, `${input}?type=home&searchVal=${encodeURIComponent('鸟')}&chainRef=${chainRef}`)
  await field(page, '搜索内容').fill('卖广告')
  await field(page, '搜索内容').press('Enter')
  // The check of the first keyword has to be under way before the box is emptied, or that keyword
  // might never be asked about.
  await expect.poll(async () => (await sandbox.requests(CENSOR)).length).toBe(1)
  // With nothing in the box, the search has to take its keyword from elsewhere; the address
  // supplies 鸟.
  await field(page, '搜索内容').fill('')
  await field(page, '搜索内容').press('Enter')

  await expect
    .poll(() => page.getByRole('tab').allTextContents())
    .toEqual(
      ['全部', '相关物种', '自然指南', '目的地', '体验产品', '物种手册'].map((name) => expect.stringContaining(name)),
    )
  await page.getByRole('tab', { name: '自然指南' }).click()
  await page.getByRole('button', { name: /^漓江边的12种水鸟/ }).click()
  await expect.poll(() => page.url()).toContain(`courseArticle?id=${WATERBIRDS}`)
  await page.goBack()
  await button(page, '返回').click()
  await button(page, '鸟').waitFor()
  expect((await sandbox.requests('/tour/remote/landmark/getLandmarks')).map(({ query }) => query.toponym)).toEqual([
    '卖广告',
  ])
  await button(page, '返回').click()

  const steps = async () =>
    (await sandbox.logged(page, 'event'))
      .filter(({ chainId }) => chainId === 's1')
      .map(({ eventName }) => eventName)
      .filter((name) => /^home/.test(name ?? ''))
  // Comparing the whole list checks order and repetition together. Enter was pressed twice, yet
  // `homeSearchSubmit` may occur once only, so the keyword that failed the check counts as no
  // search.
  await expect
    .poll(steps)
    .toEqual([
      'homeSearchPageEnter',
      'homeSearchInputStart',
      'homeSearchSubmit',
      'homeSearchResultView',
      'homeSearchResultClick',
      'homeSearchResultExit',
      'homeSearchExit',
    ])
})

test('a failed search shows a message, and the next search works', async ({ page, sandbox }) => {
  const refusal = { path: '/tour/api/search', body: { status: 500, msg: '系统繁忙', data: null } }
  await sandbox.steer('answers', { ...refusal, times: 1 })
  await sandbox.open(page, `/pages/newKnowledge/sortDetail/sortDetail?key=${encodeURIComponent('湖')}`)
  await button(page, '重新加载').click()
  await page.getByText('青海湖', { exact: true }).first().waitFor()
  await sandbox.steer('answers', { ...refusal, times: 1 })
  await button(page, '搜索').click()
  await page.getByText('系统繁忙').waitFor()
  // The first failure met an empty page and offered a reload. This one comes on top of results,
  // which have to stay beside the message.
  expect(await page.getByText('青海湖', { exact: true }).count()).toBeGreaterThan(0)
})

test('a search whose kinds are all empty says so', async ({ page, sandbox }) => {
  // The answer does contain two kinds, but neither has results. The page has to look inside the
  // kinds instead of checking whether the list is empty.
  const data = ['species', 'course'].map((type) => ({ type, searchResults: [] }))
  await sandbox.steer('answers', { path: '/tour/api/search', body: { status: 200, data } })
  await sandbox.open(page, '/pages/newKnowledge/sortDetail/sortDetail?key=x')
  await page.getByText('没有匹配当前搜索的内容').waitFor()
})
