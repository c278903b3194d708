/*
 * Drives the page of a landmark: its tabs and scroll places, answers that come late or fail, and
 * the lists after an author is blocked. The address picks the landmark, and in some tests the tab
 * and a guide label. `holdBack` is set up before the step that sends the request; `asked` then
 * waits for that request and `letCome` releases the answer, so that a test can act in between.
 * Scroll places are read from the page's own `main`, not from the window.
 */
import type { Page } from 'playwright-core'
import { expect, holdBack, rest, test, type TestSandbox } from './support/app'
import { button, expectPage } from './support/forms'
import { USER } from './support/records'

const detail = '/pages/explore/exploreDetail'
const EXPERIENCES = '/experience/app/experience/getExperienceByLandmarkId'
/**
 * Both values return in the log: `journey` keeps the events with chainId j1, and the exit is
 * expected with the type home, the same word as the scene.
 */
const chainRef = encodeURIComponent('{"chainId":"j1","scene":"home"}')
const tab = (page: Page, name: string) => page.getByRole('tab', { name })
const scroller = (page: Page) => page.locator(`[data-route="pages/explore/exploreDetail"] > main`)
const scrolled = (page: Page) => scroller(page).evaluate(({ scrollTop }) => scrollTop)
/** The distance from the top of the window to the top of the tab bar. */
const barTop = (page: Page) => page.getByRole('tablist').evaluate((bar) => Math.round(bar.getBoundingClientRect().top))
/**
 * The refusal sits in the body's own `status`, and `times: 1` lets the next request through, so
 * that a second try can succeed.
 */
const refuse = (sandbox: TestSandbox, path: string) =>
  sandbox.steer('answers', { path, body: { status: 500, msg: '系统繁忙', data: null }, times: 1 })

test('a landmark shows its content in tabs, and each tap continues the journey', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `${detail}?id=1&chainRef=${chainRef}`)
  await page.getByRole('heading', { name: '青海湖', exact: true }).waitFor()

  const heart = button(page, '收藏')
  await refuse(sandbox, '/tour/remote/landmark/collect/add')
  await heart.click()
  await page.getByText('系统繁忙').waitFor()
  // The installed clock lets a second pass for the app at once between the two taps. The refused
  // tap is logged too, which is why the collect event stands twice in the expected journey.
  await page.clock.fastForward(1000)
  await heart.click()
  await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('true')

  await button(page, '最佳季节').click()
  await expect.poll(() => button(page, '最佳季节').getAttribute('aria-current')).toBe('true')
  await tab(page, '自然指南').click()
  await page.getByText('阅读全文 →').first().click()
  await expect.poll(() => page.url()).toContain('newKnowledge/article/courseArticle?id=')
  await page.goBack()
  await button(page, '返回').click()

  const journey = async () =>
    (await sandbox.logged(page, 'event'))
      .filter(({ chainId, chainKey }) => chainId === 'j1' && chainKey === 'sort-detail-landmark')
      .sort((one, next) => Number(one.stepIndex) - Number(next.stepIndex))
      .map(({ eventName, type }) => `${eventName} ${type}`)
  await expect
    .poll(journey)
    .toEqual([
      'sortDetailLandmarkEnter landmark',
      'sortDetailLandmarkCollect landmark',
      'sortDetailLandmarkCollect landmark',
      'landmarkTripMenuTabClick landmark',
      'sortDetailLandmarkTabClick landmark',
      'landmarkGuideTopicClick landmark',
      'sortDetailLandmarkExit home',
    ])
})

test('the tab bar sticks, and each tab keeps its own place', async ({ page, sandbox }) => {
  // A page that opens for a tab brings it up within 1.6 seconds or not at all. On a slow machine they would be too short.
  await page.addInitScript(() => {
    const { setTimeout: wait } = window
    // A delay of exactly 1600 ms is stretched to a minute, and other delays pass unchanged.
    // Calling the native function through `wait` keeps the wrapper from calling itself.
    window.setTimeout = ((run: () => void, ms?: number) => wait(run, ms === 1600 ? 60_000 : ms)) as typeof setTimeout
  })
  await sandbox.open(page, `${detail}?id=1&activeTab=${encodeURIComponent('自然指南')}`)
  await expect.poll(() => barTop(page)).toBeLessThan(60)
  await page.getByText('阅读全文 →').first().waitFor()
  await page.getByRole('heading', { name: '精选体验' }).waitFor()
  await rest(page)
  const stuck = await barTop(page)
  // The target is the present place plus the way of the wheel. With the page at 900 it is 1500:
  // the other tab must then stand below 1000, and coming back must give 1500 again.
  const place = (await scrolled(page)) + 600
  await page.mouse.move(200, 600)
  await page.mouse.wheel(0, 600)
  await expect.poll(() => scrolled(page)).toBe(place)
  await tab(page, '行程规划').click()
  await expect.poll(() => scrolled(page)).toBeLessThan(place - 500)
  expect(await barTop(page)).toBe(stuck)
  await tab(page, '自然指南').click()
  await expect.poll(() => scrolled(page)).toBe(place)
  await button(page, '回到顶部').click()
  await expect.poll(() => scrolled(page)).toBe(0)
})

test('an experience that comes late shows at once, but moves nothing that the user is reading', async ({
  page,
  sandbox,
}) => {
  const late = await holdBack(page, EXPERIENCES)
  await sandbox.open(page, `${detail}?id=1`)
  const text = page.getByRole('heading', { name: '典型行程' })
  const experience = page.getByRole('heading', { name: '精选体验' })
  await text.waitFor()
  await late.asked()
  await late.letCome()
  await experience.waitFor()

  const later = await holdBack(page, EXPERIENCES)
  await page.reload()
  // The click stands for a user who has begun to read. From here on the late answer may not shift
  // the heading, whereas in the first half, without a click, the experience appeared at once.
  await text.click()
  const place = () => text.evaluate((element) => element.getBoundingClientRect().top)
  const before = await place()
  await later.asked()
  await later.letCome()
  expect(await place()).toBe(before)

  await page.mouse.move(200, 600)
  await page.mouse.wheel(0, 400)
  await experience.waitFor()
  // The wheel lets the experience in, yet the heading may move by the wheel's 400 alone: from 500
  // it must end at 100, give or take less than a pixel. Height added above it has to be made up
  // for.
  await expect.poll(async () => Math.abs((await place()) - (before - 400))).toBeLessThan(1)
})

test('a guide label leads to its group, however far down', async ({ page, sandbox }) => {
  // The label has a space that the heading lacks, and must still find its group.
  const query = `id=1&activeTab=${encodeURIComponent('自然指南')}&courseLabelName=${encodeURIComponent('湿地 生态')}`
  await refuse(sandbox, '/tour/api/landmarkContentRelation')
  await sandbox.open(page, `${detail}?${query}`)
  const heading = page.getByRole('heading', { name: '湿地生态' })
  await heading.waitFor()
  const top = () => heading.evaluate((element) => element.getBoundingClientRect().top)
  await expect.poll(top).toBeLessThan(200)
  // The upper limit shows that the page scrolled to the group, this lower one that it did not run
  // past the heading.
  expect(await top()).toBeGreaterThan(0)
})

test('a guide label still scrolls to its group when answers are late, but only in its tab', async ({
  page,
  sandbox,
}) => {
  const record = await holdBack(page, 'getLandmarkOne')
  const guide = await holdBack(page, 'landmarkContentRelation')
  await sandbox.steer('answers', { path: EXPERIENCES, spoil: 'empty' })
  const query = `id=1&activeTab=${encodeURIComponent('自然指南')}&courseLabelName=${encodeURIComponent('湿地生态')}`
  await sandbox.open(page, `${detail}?${query}`)
  await page.getByRole('status', { name: '加载中' }).waitFor({ state: 'detached' })
  await record.asked()
  await record.letCome()

  await guide.asked()
  await tab(page, '行程规划').click()
  await scroller(page).evaluate((element) => {
    // The app keeps the tab in its place until the user scrolls.
    element.dispatchEvent(new WheelEvent('wheel'))
    element.scrollTo(0, 300)
  })
  await guide.letCome()
  // The guide arrives while another tab is open and must leave that tab at 300. The scroll to the
  // label is still owed, and happens when the guide tab is opened.
  expect(await scrolled(page)).toBe(300)

  await tab(page, '自然指南').click()
  const heading = page.getByRole('heading', { name: '湿地生态' })
  await expect.poll(() => heading.evaluate((element) => element.getBoundingClientRect().top)).toBeLessThan(200)
})

test('whoever blocks an author comes back to moments without that author', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `${detail}?id=7`)
  await tab(page, '影像动态').click()
  const author = page.getByText('阿布', { exact: true }).filter({ visible: true })
  // Waiting for entries of the author first keeps the later count of 0 from passing on a list that
  // never loaded.
  await expect.poll(() => author.count()).toBeGreaterThan(1)
  await page.getByText('数到两千就放弃').click()
  await button(page, '更多').click()
  const block = await holdBack(page, '/tour/api/dislike/add')
  await button(page, '不喜欢作者').click()
  await block.asked()
  await sandbox.tapNotification({ kind: 'topic', id: 9001 })
  await expectPage(page, 'active/active?id=9001')
  await block.letCome()
  // The answer to the block may not close or replace the page that a notification has put on top.
  // One step back then leads straight to the landmark, past the moment where the author was
  // blocked.
  await expectPage(page, 'active/active?id=9001')
  await page.goBack()
  await expectPage(page, 'explore/exploreDetail?id=7')
  await expect.poll(() => author.count()).toBe(0)
})

test('a blocked author also leaves the lists when the film was closed before the backend knew', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `${detail}?id=7`)
  await tab(page, '影像动态').click()
  const author = page.getByText('陈默', { exact: true }).filter({ visible: true })
  await expect.poll(() => author.count()).toBeGreaterThan(1)
  await page.getByText('雾里先听见翅膀').click()
  await button(page, '更多').click()
  const block = await holdBack(page, '/tour/api/dislike/add')
  await button(page, '不喜欢作者').click()
  await block.asked()
  await page.goBack()
  await expectPage(page, 'explore/exploreDetail?id=7')
  // Here the landmark is already back in view when the block succeeds, so its lists must drop the
  // author without being opened again.
  await block.letCome()
  await expect.poll(() => author.count()).toBe(0)
})

test('a landmark that failed to load can be loaded again; an unknown one leads to the map', async ({
  page,
  sandbox,
}) => {
  await refuse(sandbox, '/tour/remote/landmark/getLandmarkOne')
  await sandbox.open(page, `${detail}?id=1`)
  await page.getByRole('heading', { name: '青海湖', exact: true }).waitFor()
  await button(page, '重新加载').click()
  await tab(page, '行程规划').waitFor()

  await sandbox.open(page, `${detail}?name=${encodeURIComponent('没有这里')}`)
  await page.getByText('当前地标不存在').waitFor()
  await expectPage(page, 'explore/explore')
})
