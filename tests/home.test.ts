/*
 * Checks the home tab and the pages around it, from the first start to the launch page and the
 * preview, in a browser served by a sandbox. Tests shape the situation through kept entries,
 * steered answers and device states, then act by tap, swipe, wheel or key. Counts of recorded
 * requests show whether something was loaded again or only once, and logged records show what was
 * reported about the user. Where an order of events matters, holdBack stops an answer until the
 * test lets it come, and a paused page clock makes times exact.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, holdBack, HOME, test, type TestSandbox } from './support/app'
import { expectPage, fillIn, haveAccount } from './support/forms'
import { USER } from './support/records'
import { swipe } from './support/touch'

const TITLES = '/tour/api/getTitle'
const HOME_DATA = '/tour/api/indexFind'
const PICKS = '/tour/remote/landmark/getRandomSeasonHotForHome'
const PAST_GROUPS = '/tour/api/getPastHomeGroupRandom'
const ACTIVITY_COUNT = '/tour/remote/activity/device/getActivityCount'

/**
 * A name given as text matches any button that contains it, so a longer label is found too.
 * Headings are matched exactly, and tabs are sought only inside the navigation, apart from buttons
 * of the same name in the content.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name })
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
const tab = (page: Page, name: string) => page.getByRole('navigation').getByRole('button', { name })

/**
 * Moves 300 pixels down the screen. The optional callback goes on to the swipe, so a test can
 * change the page during the gesture.
 */
const pullDown = (page: Page, meanwhile?: () => Promise<void>) => swipe(page, [200, 300], [200, 600], meanwhile)

test('the first start asks for interests, once, and sends them in the order chosen', async ({ page, sandbox }) => {
  // With nothing kept on the phone the app takes this for a first start and asks for interests.
  await sandbox.keep(page, {})
  await page.setViewportSize({ width: 390, height: 630 })
  await sandbox.open(page)
  // The second tap on 自然文化体验 takes it back, so two of the four taps count: 经典游猎之旅, then 儿童博物教育.
  // They are sent as 1,5.
  for (const name of ['自然文化体验', '经典游猎之旅', '自然文化体验', '儿童博物教育']) await button(page, name).click()
  // While the interests show, neither the tabs nor the home data may have been started.
  expect(await tab(page, '探索').count()).toBe(0)
  expect(await sandbox.requests(HOME_DATA)).toEqual([])
  const start = await button(page, '开始探索').boundingBox()
  // The lower edge of the button must lie inside the 630 pixels of the window, so that a small
  // phone shows it without scrolling.
  expect(start!.y + start!.height).toBeLessThan(630)

  await button(page, '开始探索').dblclick()
  await heading(page, '此刻正当季').waitFor()
  await tab(page, '探索').waitFor()
  const sent = await sandbox.sent('/tour/init/setInterestWeight')
  expect(sent.map(({ query }) => query.interests)).toEqual(['1,5'])
  // As many different keys as requests means that no heading was asked for twice.
  const keys = (await sandbox.requests(TITLES)).map(({ query }) => query.key)
  expect(keys).toHaveLength(new Set(keys).size)

  await page.reload()
  await heading(page, '此刻正当季').waitFor()
  expect(await button(page, '开始探索').count()).toBe(0)
  expect(await sandbox.sent(ACTIVITY_COUNT)).toHaveLength(1)
})

test('a tap begins a journey that has the same id on the next page and in the log', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.open(page)
  const pick = page
    .getByRole('listitem')
    .filter({ has: page.getByRole('strong') })
    .first()
  const name = (await pick.getByRole('strong').textContent())!
  await pick.getByRole('button').first().click()
  await page.waitForURL('**/childExplore?id=*')

  // The chain travels in the history state as JSON text, so it is parsed before its id can be
  // compared with the log.
  const { chainRef } = await page.evaluate(() => history.state.query)
  const { chainId, meta } = JSON.parse(chainRef)
  expect(meta).toMatchObject({ homeModuleCode: 'week-global-top-ten', homeModuleTitle: '此刻正当季' })
  // Records are searched as whole JSON texts, so the check does not depend on which field holds
  // the event name, the id or the title. Comparing with a list of one also proves that the tap was
  // logged once.
  const taps = async () =>
    (await sandbox.logged(page, 'event'))
      .map((record) => JSON.stringify(record))
      .filter((record) => record.includes('home_week-global-top-ten_click'))
  await expect.poll(taps).toEqual([expect.stringContaining(chainId)])
  expect(await taps()).toEqual([expect.stringContaining(name)])
})

test('home data that failed to load is loaded again when the tab shows, at the start and after a refresh', async ({
  page,
  sandbox,
}) => {
  // The good answer is restored after leaving and before returning. Restored earlier, it could
  // serve a request made while still on the home tab, and the test would not show that the return
  // itself loads.
  const leaveAndReturn = async () => {
    await tab(page, '我的').click()
    await expectPage(page, 'user/User/index')
    await sandbox.steer('answers', { path: HOME_DATA })
    await tab(page, '首页').click()
  }
  await sandbox.steer('answers', { path: HOME_DATA, status: 500 })
  await sandbox.open(page)
  await button(page, '重新加载').waitFor()
  await leaveAndReturn()
  await heading(page, '此刻正当季').waitFor()

  await sandbox.steer('answers', { path: HOME_DATA, status: 500 })
  await pullDown(page)
  // The same text may also stand in hidden elements, so only visible ones count.
  await page.getByText('很抱歉，加载失败').filter({ visible: true }).first().waitFor()
  await heading(page, '此刻正当季').waitFor()
  await leaveAndReturn()
  // The four are the failed start, the load on the first return, the failed refresh and the load
  // on the second return.
  await expect.poll(() => sandbox.requests(HOME_DATA)).toHaveLength(4)
})

test('sections that failed load when the tab shows again, and keep their content if a refresh fails', async ({
  page,
  sandbox,
}) => {
  await sandbox.steer('answers', { path: PICKS, status: 500 })
  // Holding the failure tells the test when the request was made. Without that, the good answer
  // could be restored too soon and the first load might succeed.
  const failure = await holdBack(page, PICKS)
  await sandbox.open(page)
  await failure.asked()
  await failure.letCome()
  await sandbox.steer('answers', { path: PICKS })
  await tab(page, '我的').click()
  await expectPage(page, 'user/User/index')
  await tab(page, '首页').click()
  await expect.poll(() => page.locator('.picks li').count()).toBe(3)

  await sandbox.steer('answers', { path: '/tour/api/homeGroupTag/random', status: 500 })
  await button(page, '换一批').click()
  await page.getByText('服务暂时不可用').waitFor()
  // The section must still be there with its button after the failed refresh, instead of giving
  // way to an error.
  expect(await button(page, '换一批').count()).toBe(1)
})

test('headings that failed while the interests showed are asked for again after them', async ({ page, sandbox }) => {
  await sandbox.keep(page, {})
  await sandbox.steer('answers', { path: TITLES, status: 500 })
  await sandbox.open(page)
  await button(page, '开始探索').waitFor()
  // Four heading requests are awaited while the answer is still a failure. The heading at the end
  // must then come from a later request.
  await sandbox.sent(TITLES, 4)
  await sandbox.steer('answers', { path: TITLES })
  await button(page, '开始探索').click()
  await heading(page, '此刻正当季').waitFor()
})

test('headings that come late show on the tabs that are already open', async ({ page, sandbox }) => {
  // The headings stay out until the travel tab is open, so that tab has to take them in after it
  // was drawn.
  const titles = await holdBack(page, TITLES)
  await sandbox.open(page)
  await titles.asked()
  await tab(page, '旅行').click()
  await button(page, '开始规划').waitFor()
  await titles.letCome()
  await heading(page, '现成的路线').waitFor()
})

// Runs once with nothing kept and once with the interests already settled. With test.for the entry
// comes as the first argument and the fixtures as the second.
test.for([{}, { interestFlag: true }])(
  'after a start without a network the other tabs get their headings when it is back, with %o on the phone',
  async (entries, { page, sandbox }) => {
    await sandbox.keep(page, entries)
    await sandbox.steer('device', { networkType: 'none' })
    await sandbox.steer('answers', { path: '/tour', drop: true })
    await sandbox.open(page)
    await tab(page, '旅行').click()
    await expectPage(page, 'explore/plan/index')
    // Requests must work again before the device reports its network. That report is what sets off
    // the new load, which would fail if the order were reversed.
    await sandbox.steer('answers', { path: '/tour' })
    await sandbox.steer('device', { networkType: 'wifi' })
    await heading(page, '现成的路线').waitFor()
  },
)

test('a pull while the tab still loads ends with that load; sticky parts of a list stay in place', async ({
  page,
  sandbox,
}) => {
  // With the first load held open, the pull has to join it. The count of one request below shows
  // that no second load was started.
  const data = await holdBack(page, HOME_DATA)
  await sandbox.open(page)
  await data.asked()
  await page.getByRole('status').first().waitFor()
  await pullDown(page)
  const refreshing = page.getByText('正在刷新...')
  await refreshing.waitFor()
  await data.letCome()
  await heading(page, '往期专题').waitFor()
  await refreshing.waitFor({ state: 'detached' })
  expect(await sandbox.requests(HOME_DATA)).toHaveLength(1)

  // Makes the heading sticky, scrolls to the end and measures how far it stands from the top of
  // the scroller. The result is 0 only if it sticks there; an element in between with its own
  // overflow would let it scroll away.
  const distance = () =>
    heading(page, '往期专题').evaluate((sticky) => {
      const scroller = sticky.closest('[data-scroller]')!
      sticky.setAttribute('style', 'position: sticky; top: 0')
      scroller.scrollTo(0, scroller.scrollHeight)
      return Math.round(sticky.getBoundingClientRect().top - scroller.getBoundingClientRect().top)
    })
  await expect.poll(distance).toBe(0)
})

test('after a failed start, what stands below the picks keeps its place when they come', async ({ page, sandbox }) => {
  for (const path of [HOME_DATA, PICKS]) await sandbox.steer('answers', { path, status: 500 })
  await sandbox.open(page)
  await button(page, '重新加载').waitFor()
  for (const path of [HOME_DATA, PICKS]) await sandbox.steer('answers', { path })
  // Both answers are good by now, but the picks are held so that the page can be measured before
  // and after they arrive.
  const picks = await holdBack(page, PICKS)
  await button(page, '重新加载').click()
  await picks.asked()
  const top = async () => (await heading(page, '按兴趣找').boundingBox())!.y
  const before = await top()
  await picks.letCome()
  await page.locator('.picks li').first().waitFor()
  // A shift below two pixels is let pass, which leaves room for rounding in the layout.
  expect(Math.abs((await top()) - before)).toBeLessThan(2)
})

test('a pull goes on when the content under the finger is replaced', async ({ page, sandbox }) => {
  const picks = await holdBack(page, PICKS)
  await sandbox.open(page)
  await picks.asked()
  await page.locator('.cards.coming').waitFor()
  // The placeholder cards lie where the finger starts, and letting the picks come in mid-swipe
  // replaces them. A browser keeps sending touch events to the element where the touch began, even
  // once it has left the page, so the pull must not depend on those events rising through the
  // document.
  await pullDown(page, picks.letCome)
  // One request belongs to the start, the second proves that the pull was completed.
  await expect.poll(() => sandbox.requests(HOME_DATA)).toHaveLength(2)
})

test('the past groups load page by page to their end, also when their code was lost at first', async ({
  page,
  sandbox,
}) => {
  // The first three requests for this code are cut off; later ones go through, so the app has to
  // try again by itself.
  await page.route('**/assets/belowFirstScreen*', (route) => route.abort(), { times: 3 })
  await sandbox.open(page)
  await heading(page, '往期专题').waitFor()
  // The wheel acts on what lies under the pointer, so the pointer is put over the list first.
  await page.mouse.move(200, 500)
  const end = page.getByText('KNOW BEFORE YOU GO')
  // Turns the wheel again at each attempt, since the list grows while it loads, until the closing
  // text exists.
  await expect.poll(() => page.mouse.wheel(0, 4000).then(() => end.count()), { interval: 50 }).toBe(1)
  const pages = (await sandbox.requests(PAST_GROUPS)).map(({ query }) => Number(query.page))
  // The pages must run 1, 2, 3 and so on, without a gap or a repeat, however many there are.
  expect(pages).toEqual(pages.map((_, index) => index + 1))
})

test('a login brings new content and leaves the list where it is', async ({ page, sandbox }) => {
  await sandbox.open(page)
  await heading(page, '往期专题').waitFor()
  const pagesAsked = async () => (await sandbox.requests(PAST_GROUPS)).map(({ query }) => query.page)
  // Without an argument it only reads the position. A place of 0 counts as none, so this cannot
  // scroll to the very top.
  const top = (to?: number) =>
    heading(page, '往期专题').evaluate((inList, place) => {
      const scroller = inList.closest('[data-scroller]')!
      if (place) scroller.scrollTop = place
      return scroller.scrollTop
    }, to)
  // The browser cuts this down to the greatest possible position, the end of the list, which makes
  // page 2 load.
  await top(1e6)
  await expect.poll(pagesAsked).toEqual(['1', '2'])
  await page.getByText('正在加载...').waitFor({ state: 'detached' })
  await top(1500)

  // The user signs in in another window of the browser.
  const entries = await sandbox.steer('session', { phone: '13900000000' })
  // The wait starts before the session is written, or a quick answer could be missed.
  const renewed = page.waitForResponse(/getPastHomeGroupRandom.*page=2/)
  // Pages of one context share their local storage. A write is announced to the other windows of
  // the same origin and not to the one that wrote, hence the second page and its sandbox address.
  const other = await page.context().newPage()
  await other.goto(`${sandbox.url}_sandbox/device`)
  await other.evaluate((given) => {
    for (const [name, value] of Object.entries(given)) localStorage.setItem(name, JSON.stringify(value))
  }, entries as object)
  await renewed
  await page.getByText('正在加载...').waitFor({ state: 'detached' })
  // The new groups have other heights, so the list may have moved a little.
  expect(await top()).toBeGreaterThan(1000)
})

test('the banner that the keyboard reaches comes into sight', async ({ page, sandbox }) => {
  await sandbox.open(page)
  // Measures from the left edge of the carousel, so equal numbers mean that the focused banner
  // stands in the same place as the first one.
  const places = () =>
    page.locator('button:focus').evaluate((focused) => {
      const carousel = focused.closest('.van-swipe')!
      return Math.round(focused.getBoundingClientRect().left - carousel.getBoundingClientRect().left)
    })
  await heading(page, '此刻正当季').waitFor()
  await button(page, '搜索').focus()
  await page.keyboard.press('Tab')
  const first = await places()
  // Goes two banners on and one back, as both directions have to bring the focused banner into
  // sight.
  for (const key of ['Tab', 'Tab', 'Shift+Tab']) {
    await page.keyboard.press(key)
    await expect.poll(places).toBe(first)
  }
})

test('a web address opens outside the app, and each leave logs how long the user stayed', async ({ page, sandbox }) => {
  await page.clock.install()
  const banner = { title: '观鸟节', url: 'http://localhost/festival?year=2026', pic: '' }
  await sandbox.steer('answers', { path: HOME_DATA, body: { status: 200, data: { bannerList: [banner] } } })
  await sandbox.open(page)
  await button(page, banner.title).click()
  const frame = page.locator('iframe')
  const src = (await frame.getAttribute('src'))!
  expect(src).toMatch(/^http:\/\/localhost\/festival\?year=2026\?flag=\d{13}$/)
  // Without this permission a page inside the frame cannot send the whole window elsewhere.
  expect(await frame.getAttribute('sandbox')).not.toContain('allow-top-navigation')

  // From here time moves only when the test says so, which lets the stays be compared to the
  // millisecond.
  await page.clock.pauseAt(Date.now() + 60_000)
  // The last 13 digits of the address are the flag, the time in milliseconds at which the frame
  // was opened.
  const openedAt = Number(src.slice(-13))
  const hiddenAfter = (await page.evaluate(() => Date.now())) - openedAt
  await sandbox.steer('app', { state: 'hidden' })
  await page.clock.runFor(2000)
  await sandbox.steer('app', { state: 'shown' })
  await button(page, '返回').click()
  // Timers have to run again for the frame to go away.
  await page.clock.resume()
  await frame.waitFor({ state: 'detached' })
  const stays = async () =>
    (await sandbox.logged(page, 'behavior'))
      .filter(({ bhv_type, page_title }) => bhv_type === 'stay' && page_title === '轮播图H5页面')
      .map(({ bhv_value }) => JSON.parse(bhv_value!).stay_time)
  // Both stays count from the opening, and the time in the background is included. If the app was
  // hidden 60000 ms after opening, the log must hold 60000 and then 62000.
  await expect.poll(stays).toEqual([hiddenAfter, hiddenAfter + 2000])
})

test('a known picture comes from the phone, and is loaded and kept again when its file has gone', async ({
  page,
  sandbox,
}) => {
  const first = page.getByRole('button', { name: '天鹅湖', exact: true }).locator('img')
  const banner = { title: '天鹅湖', url: '', pic: `${sandbox.url}content/plate/swan-1.png` }
  await sandbox.steer('answers', { path: HOME_DATA, body: { status: 200, data: { bannerList: [banner] } } })
  // Runs inside the page, so it sees the page's own local storage and can use nothing from the
  // test around it.
  const isKept = () => Object.keys(localStorage).some((key) => key.startsWith('img_cache_') && key.includes('swan-1'))
  // A picture that has not loaded gives false, which matches no address, so the poll goes on until
  // a picture is really drawn from the expected source.
  const isShown = (from: string) =>
    expect
      .poll(() => first.evaluate((img: HTMLImageElement) => img.naturalWidth > 0 && img.src))
      .toMatch(new RegExp(`^${from}`))

  await sandbox.open(page)
  await isShown('http:')
  await page.waitForFunction(isKept)
  await page.reload()
  await isShown('blob:')

  // The copy may also go while the page is open.
  await first.evaluate((img: HTMLImageElement) => {
    // Revoking the address does not disturb a picture already drawn. Setting the same source again
    // makes the browser load it anew, and that fails now.
    URL.revokeObjectURL(img.src)
    img.src += ''
  })
  await isShown('http:')
  await page.waitForFunction(isKept)
  // Here the stored files go while the entries in local storage stay, so the app finds a picture
  // listed whose file is missing.
  await page.evaluate(() => indexedDB.deleteDatabase('morvatell-files'))
  await page.reload()
  await isShown('http:')
  await page.waitForFunction(isKept)
  await page.reload()
  await isShown('blob:')
})

/** Winds the page's clock on until the element is there. */
const comes = (page: Page, what: Locator) =>
  expect.poll(() => page.clock.runFor(50).then(() => what.count())).toBeGreaterThan(0)

/**
 * Opens the launch page on a paused clock and returns its skip button. The clock is stopped before
 * the page loads, so the countdown moves only as far as the test winds it. Callers have to go on
 * winding the clock, because a plain wait does not make the page's timers run.
 */
async function openLaunchPage(page: Page, sandbox: TestSandbox): Promise<Locator> {
  await page.clock.install()
  await page.clock.pauseAt(Date.now() + 60_000)
  await page.goto(`${sandbox.url}#/pages/firstPage/index`)
  const skip = button(page, '跳过')
  await comes(page, skip)
  // A page takes no taps while it comes in.
  await page.clock.runFor(400)
  return skip
}

test('the launch page counts down to the home tab, which waits for a page that was opened meanwhile', async ({
  page,
  sandbox,
}) => {
  const skip = await openLaunchPage(page, sandbox)
  expect(await skip.innerText()).toBe('2s 跳过')
  await page.clock.runFor(1000)
  expect(await skip.innerText()).toBe('1s 跳过')
  await sandbox.steer('app', { state: 'hidden' })
  // Coming back with launch arguments opens another page on top while the count is still going.
  await sandbox.steer('app', { state: 'shown', launchArguments: '/pages/ceshi/ceshi' })
  await comes(page, page.getByText('PC 不支持下拉刷新'))
  // Five seconds are more than the count had left, so the home tab would have taken over by now if
  // it did not wait.
  await page.clock.runFor(5000)
  await expectPage(page, 'ceshi/ceshi')
  await button(page, '返回').click()
  await expectPage(page, 'newHome/newHome')
})

test('a tap on the launch poster stops the count for good', async ({ page, sandbox }) => {
  const startPostData = { pic: '/content/plate/swan-1.png', uniappUrl: '/pages/ceshi/ceshi', isLogin: false }
  await sandbox.keep(page, { interestFlag: true, startPost: true, startPostData })
  const skip = await openLaunchPage(page, sandbox)
  await button(page, '查看详情').click()
  await comes(page, button(page, '返回'))
  // The count would run out during these five seconds on the opened page, and again during the
  // five after the return. The launch page must outlast both and leave only by the skip button.
  await page.clock.runFor(5000)
  await button(page, '返回').click()
  await expectPage(page, 'firstPage/index')
  await page.clock.runFor(5000)
  await skip.click()
  await expectPage(page, 'newHome/newHome')
})

test("the preview's topics go in a circle, and taps on them are logged as the home tab's", async ({
  page,
  sandbox,
}) => {
  await page.clock.install()
  await sandbox.steer('device', { permissions: { ACCESS_FINE_LOCATION: 'denied' } })
  await sandbox.open(page, '/pages/newHome/newHomePreview')
  await page.getByRole('tab', { name: '动态' }).click()
  const topics = page.getByRole('group', { name: '话题活动' })
  await topics.getByRole('button', { name: '今天遇见的第一只鸟' }).waitFor()
  // A focused tab would receive the arrow key itself. Without focus there, the key can turn the
  // topics.
  await page.getByRole('tab', { name: '动态' }).evaluate((tapped: HTMLElement) => tapped.blur())
  // One step back from the first topic must reach the last, which is logged with index 4.
  await page.keyboard.press('ArrowLeft')
  await topics.getByRole('button', { name: '屋顶上的邻居' }).click()
  await page.waitForURL(/active\/active\?id=\d+$/)
  const taps = async () =>
    (await sandbox.logged(page, 'behavior'))
      .filter(({ module_code }) => module_code === 'activity-lunbo')
      .map(({ page_code, args }) => [page_code, JSON.parse(args!).index])
  // The page code is that of the home tab although the preview was open; args is kept as JSON text
  // and parsed for the index.
  await expect.poll(taps).toEqual([[HOME, 4]])
})

test('news on the preview may ask for a login', async ({ page, sandbox }) => {
  await sandbox.steer('device', { permissions: { ACCESS_FINE_LOCATION: 'denied' } })
  // Nobody is signed in, so isLogin has to send the tap to the login page instead of the address
  // given here.
  const news = { id: 1, title: '积分翻倍', isLogin: true, uniappUrl: '/pages/user/User/index' }
  await sandbox.steer('answers', { path: '/tour/api/homePopup', body: { status: 200, msg: '', data: [news] } })
  await sandbox.open(page, '/pages/newHome/newHomePreview')
  await button(page, '积分翻倍').click()
  await expectPage(page, 'user/newLogin/newLogin')
})

test('the list of courses loads once the user has logged in', async ({ page, sandbox }) => {
  // The account exists but is not signed in, so the list first offers the login. After it the user
  // must be back on the list, which then loads.
  await haveAccount(sandbox, USER, 'Heron2026')
  await sandbox.open(page, '/pages/home/moreCourse/moreCourse')
  await button(page, '去登录').click()
  await fillIn(page, { 输入手机号码: USER, 填写登录密码: 'Heron2026' })
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expectPage(page, 'home/moreCourse/moreCourse')
  await page.getByText('播放量：').first().waitFor()
})
