/*
 * Drives the map's search page in a browser and checks that a picked suggestion opens its dialog
 * and goes to the front of the stored history, that the suggestions follow the newest text, and
 * that the history can be reused and emptied. The last test starts on a list of results instead
 * and follows the buttons of one card. Stored data and steered answers are set before the page
 * opens, since the app may read them while it starts. Logged steps are polled, because they reach
 * the sandbox in their own time.
 */
import type { Page } from 'playwright-core'
import { expect, holdBack, test, type TestSandbox } from './support/app'
import { button, expectPage } from './support/forms'

const LANDMARKS = '/tour/remote/landmark/getLandmarks'
const HISTORY = 'mapHistorySearchTerms'
const lake = { value: 1, label: '青海湖' }
const CRANES = 6501

const input = (page: Page) => page.getByRole('textbox', { name: '搜索目的地' })
const suggestions = (page: Page) => page.getByRole('list', { name: '搜索建议' }).getByRole('button')
const chips = (page: Page) => page.locator('section', { hasText: '最近搜索' }).getByRole('listitem')

/** The logged steps in order. Each is sent in its own request, so steps may overtake each other. */
async function steps(sandbox: TestSandbox, page: Page, events: string): Promise<Record<string, string>[]> {
  const logged = await sandbox.logged(page, 'event')
  // An entry without an eventName gives undefined here and is dropped.
  const own = logged.filter(({ eventName }) => eventName?.startsWith(events))
  // The indexes arrive as text, so they are compared as numbers: as text, 10 would come before 2.
  return own.sort((one, next) => Number(one.stepIndex) - Number(next.stepIndex))
}

test('a landmark is found by name, shown on the map and remembered', async ({ page, sandbox }) => {
  await page.clock.install()
  // Ten entries, 900 to 909, fill the history, so that one more has to push the oldest out.
  const older = Array.from({ length: 10 }, (_, place) => ({ value: 900 + place, label: `旧地${place}` }))
  await sandbox.keep(page, { interestFlag: true, [HISTORY]: JSON.stringify(older) })
  // The search has to work although this request fails. The relation noted further down then
  // carries an empty deviceId.
  await sandbox.steer('answers', { path: '/tour/remote/device/addOrUpdate', status: 500 })
  await sandbox.open(page, '/pages/explore/search')
  // The field has to take the focus by itself, without a tap.
  await expect.poll(() => input(page).evaluate((field) => field === document.activeElement)).toBe(true)
  await input(page).fill('Lake')
  await suggestions(page).filter({ hasText: lake.label }).click()
  await page.getByRole('dialog', { name: lake.label }).waitFor()

  // The stored text is a JSON string that in turn holds the JSON of the list, hence two parses.
  // One alone would give a string.
  const kept = await page.evaluate((key) => JSON.parse(JSON.parse(localStorage[key])), HISTORY)
  // The new entry stands first and 900 to 908 follow, so the list stays at ten and 909 is gone.
  expect(kept).toEqual([lake, ...older.slice(0, 9)])
  const noted = await sandbox.sent('/tour/api/searchRelation/add')
  expect(noted.map(({ query }) => query)).toEqual([{ deviceId: '', name: lake.label, entrance: 'explore' }])
  const journey = async () => (await steps(sandbox, page, 'exploreSearch')).map(({ step }) => step)
  await expect.poll(journey).toEqual(['enter', 'input', 'select', 'exit'])
})

test('suggestions follow the last text, and a blank one asks nothing', async ({ page, sandbox }) => {
  await sandbox.open(page, '/pages/explore/search')
  // This answer is held until letCome, so that it arrives after the answer for the later text.
  // Left to chance, the older one would usually come first and prove nothing.
  const lakes = await holdBack(page, `${LANDMARKS}?id=&toponym=${encodeURIComponent('湖')}`)
  await input(page).fill('湖')
  // The first request has to be out before the text changes. Otherwise the new text could replace
  // it unasked, and there would be no late answer.
  await lakes.asked()
  await input(page).fill('涠洲')
  await expect.poll(() => suggestions(page).allTextContents()).toEqual(['涠洲岛'])
  await lakes.letCome()
  expect(await suggestions(page).allTextContents()).toEqual(['涠洲岛'])

  await input(page).fill('  ')
  await page.getByText('请输入搜索内容').waitFor()
  await input(page).fill('涠洲')
  expect(await suggestions(page).allTextContents()).toEqual(['涠洲岛'])
  // The two requests are those for 湖 and 涠洲. Neither the blank text nor the return to 涠洲 added
  // one.
  expect(await sandbox.requests(LANDMARKS)).toHaveLength(2)

  await input(page).fill('湖')
  // Moves down the list first, so that the check for scrollTop 0 shows a return to the top.
  await suggestions(page).filter({ hasText: '兴凯湖' }).scrollIntoViewIfNeeded()
  await input(page).fill('湿地')
  await suggestions(page).filter({ hasText: '西溪湿地' }).waitFor()
  expect(await page.getByRole('list', { name: '搜索建议' }).evaluate(({ scrollTop }) => scrollTop)).toBe(0)

  await input(page).fill('没有的地方')
  await page.getByText('暂无相关搜索内容').waitFor()
  expect(await suggestions(page).count()).toBe(0)
  await input(page).fill(' ')
  await expect.poll(() => page.getByText('暂无相关搜索内容').count()).toBe(0)
})

test('a remembered landmark keeps its place in the list, and the list can be cleared', async ({ page, sandbox }) => {
  // The lake stands second. Picked from the history it has to stay there, whereas a picked
  // suggestion moves to the front.
  const kept = [{ value: 5, label: '涠洲岛' }, lake]
  await sandbox.keep(page, { interestFlag: true, [HISTORY]: JSON.stringify(kept) })
  await sandbox.open(page, '/pages/explore/search')
  await chips(page).getByText(lake.label).click()
  await page.getByRole('dialog', { name: lake.label }).waitFor()
  await sandbox.open(page, '/pages/explore/search')
  await expect.poll(() => chips(page).allTextContents()).toEqual(['涠洲岛', lake.label])
  await button(page, '清空').click()
  await expect.poll(() => page.getByText('最近搜索').count()).toBe(0)
  // Null means that the key itself is gone. A stored empty list would still give a text.
  expect(await page.evaluate((key) => localStorage.getItem(key), HISTORY)).toBeNull()
})

test('each part of a destination’s card leads to the page that it names', async ({ page, sandbox }) => {
  await page.clock.install()
  const chainRef = encodeURIComponent(JSON.stringify({ chainId: 'travel-1', chainKey: 'travel-plan' }))
  await sandbox.open(page, `/pages/explore/filterResults?type=4&KeywordIds=${CRANES}&toponym=鹤&chainRef=${chainRef}`)
  await page.getByText('建议规划：4–6天').waitFor()
  const card = page
    .getByRole('listitem')
    .filter({ has: page.getByText('扎龙湿地') })
    .first()
  const ways = [
    ['扎龙湿地', 'explore/exploreDetail?id=13'],
    ['行程规划', `explore/exploreDetail?id=13&activeTab=${encodeURIComponent('行程规划')}`],
    ['查看地图', 'explore/childExplore?id=13'],
  ] as const
  for (const [name, target] of ways) {
    await card.getByRole('button', { name, exact: true }).click()
    await expectPage(page, target)
    await page.goBack()
    // The list has to stand again before the next button of the card is pressed.
    await page.getByText('建议规划：4–6天').waitFor()
  }
  const taps = async () => {
    const told = await steps(sandbox, page, 'travelPlan')
    // Absent fields become empty between the commas, so a click with a tab but no index reads
    // "travel-1,click,,行程规划". Sorting the lines as text makes their order of arrival irrelevant.
    return told.map(({ chainId, step, itemIndex, activeTab }) => [chainId, step, itemIndex, activeTab].join()).sort()
  }
  // One enter is expected although the list is shown again after each way back.
  await expect.poll(taps).toEqual(['travel-1,click,,行程规划', 'travel-1,click,0,', 'travel-1,enter,,'])
})
