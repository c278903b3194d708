/*
 * Checks the frame around the pages: tabs, the stack of pages and the browser's history, logins
 * that are refused, starts without a network, updates and the log. A page counts as being in front
 * when its element is not inert, so pages beneath may stay in the document. Several tests visit a
 * plain file of the same site first, which gives the history an entry before the app. Answers,
 * kept values and the device are set before the app opens, since the start already depends on
 * them.
 */
import type { Page } from 'playwright-core'
import { expect, newPhone, rest, test, type TestSandbox } from './support/app'
import { USER } from './support/records'
import { swipe } from './support/touch'

const HOME = 'pages/newHome/newHome'
const ABOUT = 'pages/user/User/aboutApp'
/** The push settings. */
const SWITCHES = 'pages/user/setPrivacy/index'
const AGREEMENT = 'pages/user/User/agreement'
const WEB_PAGE = 'pages/newHome/lunbo-web-view'

/**
 * Pages beneath keep their element, so the route alone would also match a covered page. The
 * missing inert is what tells the front one.
 */
const inFront = (page: Page, path: string) => page.locator(`[data-route="${path}"]:not([inert])`).waitFor()
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
/**
 * The value comes back as it is stored, as JSON text, so a kept text still has its quotes, as in
 * '"true"'.
 */
const kept = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key)

test('each of the five tabs keeps its state while another one shows', async ({ page, sandbox }) => {
  await sandbox.open(page)
  const tabs = page.locator('nav.tabs button')
  await inFront(page, HOME)
  expect(await tabs.allInnerTexts()).toEqual(['首页', '探索', '旅行', '专题', '我的'])
  const list = page.locator(`[data-route="${HOME}"] [data-scroller] [data-scroller]`)
  // The list must have its content first, or it would be too short to scroll to 300.
  await page.getByRole('heading', { name: '往期专题' }).waitFor()
  await list.evaluate((scroller) => scroller.scrollTo(0, 300))
  // The round ends at the home tab, so that its scroll position can be compared with the 300 set
  // above.
  for (const [index, path] of [
    [1, 'pages/explore/explore'],
    [2, 'pages/explore/plan/index'],
    [3, 'pages/newKnowledge/newKnowledge'],
    [4, 'pages/user/User/index'],
    [0, HOME],
  ] as const) {
    await tabs.nth(index).click()
    await inFront(page, path)
    expect(await tabs.nth(index).getAttribute('aria-current')).toBe('page')
  }
  expect(await list.evaluate(({ scrollTop }) => scrollTop)).toBe(300)
})

test('after a first start at another tab, the home tab still asks for interests', async ({ page, sandbox }) => {
  // Nothing is kept here, not even the interestFlag that the test of the log sets, so the app
  // takes this for a first start.
  await sandbox.keep(page, {})
  await sandbox.open(page, '/pages/user/User/index')
  await button(page, '首页').click()
  await button(page, '开始探索').click()
  await button(page, '我的').click()
  await inFront(page, 'pages/user/User/index')
})

test('a page whose file was lost opens at the next tap, on an iPhone too', async ({
  browser,
  sandbox,
  onTestFinished,
}) => {
  const page = await newPhone(browser, sandbox)
  onTestFinished(() => page.context().close())
  await sandbox.open(page, `/${ABOUT}`)
  let isLost = true
  let isFree = false
  // WebKit answers each request for the script with the first failure until something else asks for the file.
  await page.route('**/assets/agreement-*.js', (route) => {
    // Once a request of another kind has come, isFree stays true. Until then even a file that is
    // back is refused, so an app that merely repeats its import would fail the test.
    isFree ||= route.request().resourceType() !== 'script'
    return isLost || !isFree ? route.abort() : route.continue()
  })
  await button(page, '用户协议').click()
  await page.getByText('页面打开失败，请检查网络情况').waitFor()
  isLost = false
  await button(page, '用户协议').click()
  await inFront(page, AGREEMENT)
})

test('pages open over one another and close by their arrow, the back key and a swipe from the edge', async ({
  page,
  sandbox,
}) => {
  await sandbox.open(page, `/${ABOUT}`)
  const openAgreement = async () => {
    await button(page, '用户协议').click()
    await inFront(page, AGREEMENT)
  }
  await openAgreement()
  // The tab bar would shine through a page that comes in above another one.
  expect(await page.locator('nav').isVisible()).toBe(false)
  await button(page, '返回').click()
  await inFront(page, ABOUT)
  await openAgreement()
  await page.goBack()
  await inFront(page, ABOUT)
  await openAgreement()
  // A swipe that begins at 100 is not from the edge and must leave the page open. The one that
  // begins at 5 closes it.
  await swipe(page, [100, 400], [300, 400])
  await inFront(page, AGREEMENT)
  await swipe(page, [5, 400], [200, 400])
  await inFront(page, ABOUT)
  // The app was opened at this page and not at home, yet the back key must find the home page
  // beneath it.
  await page.goBack()
  await inFront(page, HOME)
})

test('two presses of the back key that come before the app can answer close two pages', async ({ page, sandbox }) => {
  await sandbox.open(page, `/${ABOUT}`)
  await button(page, '用户协议').click()
  await inFront(page, AGREEMENT)
  // One jump over two entries stands for two quick presses: the app hears of them together and has
  // to close both the agreement and the page below.
  await page.evaluate(() => history.go(-2))
  await inFront(page, HOME)
  // The address is checked too, since the page in front and the history could come apart after
  // such a jump.
  await page.waitForURL(`**/${HOME}`)
})

test('the back key leads through the app and out of it after a web page was left by its arrow', async ({
  page,
  sandbox,
}) => {
  const shop = 'http://shop.test/'
  const answer = { contentType: 'text/html', body: `<a href="${shop}next">Next</a>` }
  await page.route(`${shop}**`, (route) => route.fulfill(answer))
  // This file is the entry before the app, where the last press of the back key must lead.
  await page.goto(`${sandbox.url}app.webmanifest`)
  await sandbox.open(page, `/${ABOUT}`)
  // Just the hash differs, so the app keeps running and opens the web page above the one that is
  // there.
  await page.goto(`${sandbox.url}#/${WEB_PAGE}?src=${shop}`)
  // The link moves the frame and adds an entry to the shared history. The arrow must pass over
  // that entry too, or the next press of the back key would lead back into the web page.
  await page.frameLocator('iframe').getByRole('link').click()
  await expect.poll(() => page.frames().at(-1)!.url()).toBe(`${shop}next`)
  await button(page, '返回').click()
  await page.waitForURL(`**/${ABOUT}`)
  await page.goBack()
  await inFront(page, HOME)
  await page.waitForURL(`**/${HOME}`)
  await page.goBack()
  await page.waitForURL('**/app.webmanifest')
})

test('an address that is typed while the back key closes a sheet opens', async ({ page, sandbox }) => {
  await sandbox.open(page, '/pages/stage?name=shareSheet')
  await page.getByRole('dialog').waitFor()
  await page.evaluate((address) => {
    // The listener changes the address in the midst of the step back, when the app may still be
    // busy closing the sheet. It runs once, so the later step back is left alone.
    addEventListener('popstate', () => (location.hash = address), { once: true })
    history.back()
  }, `/${AGREEMENT}`)
  await inFront(page, AGREEMENT)
  // The history entry must carry the new route before the next press, or the step back would start
  // from an unfinished state.
  await page.waitForFunction((route) => (history.state as { route: string } | null)?.route === route, AGREEMENT)
  await page.goBack()
  await inFront(page, 'pages/stage')
})

test('an address that is typed while the site before the app is slow to come opens', async ({ page, sandbox }) => {
  await page.goto(`${sandbox.url}app.webmanifest`)
  await sandbox.open(page)
  await inFront(page, HOME)
  // This route gives no answer, so the step out of the app hangs and the app is still there when
  // the address changes.
  await page.route('**/app.webmanifest', () => {})
  // The page types by itself, since the browser takes no calls from a test while another site is on its way.
  await page.evaluate((address) => {
    const app = document.querySelector('#app')!
    // The address is typed at the moment the app has emptied its root element, which it does on
    // its way out. The app must then build itself again.
    new MutationObserver(() => app.childElementCount || (location.hash = address)).observe(app, { childList: true })
    history.back()
  }, `/${AGREEMENT}`)
  await inFront(page, AGREEMENT)
})

test('a web page that does not come offers a second try', async ({ page, sandbox }) => {
  const shop = 'http://shop.test/'
  await page.clock.install()
  // The request stays open without an answer, so the frame reports neither success nor failure and
  // the time alone can end the wait.
  await page.route(`${shop}**`, () => {})
  await sandbox.open(page, `/${WEB_PAGE}?src=${shop}`)
  await page.locator('iframe').waitFor()
  await page.clock.fastForward(10_000)
  // Playwright asks the route that was added last first, so this one takes the place of the silent
  // one.
  await page.route(`${shop}**`, (route) => route.fulfill({ contentType: 'text/html', body: '<h1>Shop</h1>' }))
  await button(page, '重新加载').click()
  await page.frameLocator('iframe').getByRole('heading').waitFor()
  expect(await page.getByRole('progressbar', { name: '加载中' }).count()).toBe(0)
})

test('the back key leaves no empty window, and still closes what the user opens after that', async ({
  page,
  sandbox,
}) => {
  await page.goto(`${sandbox.url}app.webmanifest`)
  // The wait begins before the window is opened, or its event could be missed.
  const opened = page.context().waitForEvent('page')
  await page.evaluate((url) => void open(url, '', 'noopener'), sandbox.url)
  const app = await opened
  const pressBack = () => app.evaluate(() => history.back())
  await button(app, '探索').click()
  const landmark = button(app, '青海湖').first()
  await landmark.waitFor({ state: 'attached' })
  await pressBack()
  // A depth of 0 marks the lowest entry of the app. The window has no site before it, so the app
  // must stay and show something after this press.
  await app.waitForFunction(() => !(history.state as { depth: number }).depth)
  await landmark.press('Enter')
  await app.getByRole('dialog', { name: '青海湖' }).waitFor()
  await pressBack()
  await app.getByRole('dialog', { name: '青海湖' }).waitFor({ state: 'detached' })
})

test('a reload comes back to its page, and the login is still there', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/${AGREEMENT}?type=隐私政策`)
  await page.getByRole('heading', { name: '隐私政策' }).first().waitFor()
  // The check of the first start must have been sent before the reload, or the two requests below
  // would not be one from each start.
  await sandbox.sent('/auth/api/oauth/check')
  await page.reload()
  await page.getByRole('heading', { name: '隐私政策' }).first().waitFor()
  const [before, now] = await sandbox.sent('/auth/api/oauth/check', 2)
  expect(now!.query).toEqual(before!.query)
  await button(page, '返回').click()
  await inFront(page, HOME)
})

/** Opens a page that only users may see, while the backend refuses the login. It may still know one that was replaced. */
async function openRefused(page: Page, sandbox: TestSandbox, status: number): Promise<void> {
  await sandbox.signIn(page, USER)
  await sandbox.steer('answers', { path: '/tour', status })
  // Status 403 goes with a login that the check still confirms, and 401 with one that it denies.
  const check = { status: 200, msg: '', data: status === 403 }
  await sandbox.steer('answers', { path: '/auth/api/oauth/check', body: check })
  await sandbox.open(page, `/${SWITCHES}`)
}

test('an expired login leads to one question, and is deleted when the user agrees', async ({ page, sandbox }) => {
  await openRefused(page, sandbox, 401)
  const question = page.getByRole('dialog', { name: '提示' })
  await question.getByText('登录过期，请重新登录').waitFor()
  // The refusal covers the whole of /tour, so several requests may fail, but the user must be
  // asked once.
  expect(await question.count()).toBe(1)
  await question.getByRole('button', { name: '确定' }).click()
  await inFront(page, 'pages/user/newLogin/newLogin')
  expect(await kept(page, 'token')).toBeFalsy()
  // The page that was refused is kept, so that the app knows where to go after the login.
  expect(await kept(page, 'redirect')).toBe(`"/${SWITCHES}"`)
})

test.for([
  [401, '登录过期，请重新登录'],
  [403, '账号已在别的地方登录，请重新登录'],
] as const)(
  'a user who cancels the question after status %i goes on as a guest',
  async (refusal, { page, sandbox }) => {
    const [status, question] = refusal
    await openRefused(page, sandbox, status)
    await page.getByText(question).waitFor()
    await button(page, '取消').click()
    await inFront(page, HOME)
    expect(await kept(page, 'token')).toBeFalsy()
    // Without the token, the home page must not raise the question again, although /tour still
    // refuses.
    expect(await page.getByRole('dialog').count()).toBe(0)
  },
)

test('an app started without a network says so, never asks for a login, and fills once the network is there', async ({
  page,
  sandbox,
}) => {
  await sandbox.steer('device', { networkType: 'none' })
  await sandbox.steer('answers', { path: '/tour', drop: true })
  // The message comes at once and soon goes.
  await Promise.all([page.getByText('未检测到网络，请正确连接网络').waitFor(), sandbox.open(page)])
  await button(page, '重新加载').waitFor()
  await sandbox.steer('answers', { path: '/tour', status: 401 })
  // The wait for the answer is set up before the network returns, because the app asks again at
  // once.
  const refusal = page.waitForResponse('**/tour/api/indexFind/**')
  await sandbox.steer('device', { networkType: 'wifi' })
  await (await refusal).finished()
  // The app gets time to react to the 401, so that the missing dialog means something. This guest
  // has no login that could have expired.
  await rest(page)
  expect(await page.getByRole('dialog').count()).toBe(0)
  await sandbox.steer('answers', { path: '/tour' })
  await button(page, '重新加载').click()
  await page.getByRole('heading').first().waitFor()
})

test('after more than an hour in the background the app starts afresh', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.open(page, `/${ABOUT}`)
  await inFront(page, ABOUT)
  await sandbox.steer('app', { state: 'hidden' })
  // The time in the background is 59 minutes here and 61 below, one on each side of the hour.
  await page.clock.fastForward('59:00')
  await sandbox.steer('app', { state: 'shown' })
  await inFront(page, ABOUT)
  await sandbox.steer('app', { state: 'hidden' })
  await page.clock.fastForward('01:01:00')
  await sandbox.steer('app', { state: 'shown' })
  await inFront(page, HOME)
})

const UPDATE_CHECK = '/sys/api/appVersion/check/v4'
/** The backend has a new version from now on, even after the app has started anew. */
const announce = (sandbox: TestSandbox, updateType: string) => {
  const data = { buildHaveNewVersion: true, updateType, downloadURL: '' }
  return sandbox.steer('answers', { path: UPDATE_CHECK, body: { status: 200, msg: '', data } })
}

test('a new version is offered once, even when its notification starts the app and when the update does not come', async ({
  page,
  sandbox,
}) => {
  await announce(sandbox, 'solicit')
  // The tap is placed before the app opens, so the notification is what starts it.
  await sandbox.tapNotification({ kind: 'system', id: 1 })
  await sandbox.open(page)
  const question = page.getByRole('dialog', { name: '发现新版本' })
  // The start and the notification lead to two checks that both find a new version. After the
  // second one a doubled question could show, hence the rest before counting.
  await sandbox.sent(UPDATE_CHECK, 2)
  await question.waitFor()
  await rest(page)
  expect(await question.count()).toBe(1)
  await button(page, '立即更新').click()
  // The third check belongs to the fresh start after the user agreed. The backend still offers the
  // version, and the question must not come back.
  await sandbox.sent(UPDATE_CHECK, 3)
  await inFront(page, HOME)
  await rest(page)
  expect(await question.count()).toBe(0)
})

test('an app with a waiting update ends when the user leaves it, but once only when the update does not come', async ({
  page,
  sandbox,
}) => {
  await announce(sandbox, 'silent')
  await sandbox.open(page, `/${ABOUT}`)
  // The app must have noted the waiting update before it is hidden, since that note decides
  // whether it ends.
  await expect.poll(() => kept(page, 'isSilentUpdate')).toBe('"true"')
  await sandbox.steer('app', { state: 'hidden' })
  // An empty root element is the sign that the app has ended.
  expect(await page.locator('#app').innerHTML()).toBe('')
  await sandbox.steer('app', { state: 'shown' })
  await inFront(page, HOME)
  await sandbox.sent(UPDATE_CHECK, 2)
  await rest(page)
  // The update did not come, as the second check still offered it. Ending again at each leave
  // would cost the user the open page, so the app stays this time.
  await sandbox.steer('app', { state: 'hidden' })
  expect(await page.locator('#app').innerHTML()).not.toBe('')
})

test('the log service hears of the pages that were shown and of the next tab', async ({ page, sandbox }) => {
  // The tab of an earlier run is kept as explore, so the start at home is logged as a switch from
  // explore to home.
  const lastTab = { pagePath: '/pages/explore/explore', tabName: 'explore', tabTitle: '探索' }
  await sandbox.keep(page, { interestFlag: true, APP_LAST_TABBAR_INFO: lastTab })
  await page.clock.install()
  await sandbox.open(page)
  await inFront(page, HOME)
  // The home page has to be in front for 2500 ms before the next page covers it, which gives its
  // stay a known least length.
  await page.clock.fastForward(2500)
  await page.goto(`${sandbox.url}#/${AGREEMENT}?type=用户协议`)
  await inFront(page, AGREEMENT)
  await page.goBack()
  await inFront(page, HOME)
  const records = () => sandbox.logged(page, 'behavior')
  // Other records may lie between these three, and their order is left open.
  await expect
    .poll(records)
    .toEqual(
      expect.arrayContaining([
        expect.objectContaining({ event: 'tabbar_switch', fromTab: 'explore', toTab: 'home' }),
        expect.objectContaining({ bhv_type: 'stay', page_code: HOME, page_title: '首页' }),
        expect.objectContaining({ bhv_type: 'stay', page_code: AGREEMENT, page_title: '政策与协议' }),
      ]),
    )
  const homeStay = (await records()).find(({ page_code, bhv_type }) => page_code === HOME && bhv_type === 'stay')
  // The value is JSON text within the record. The clock also runs by itself, so the stay may be a
  // little longer than 2500.
  expect(JSON.parse(homeStay!.bhv_value!).stay_time).toBeGreaterThanOrEqual(2500)
})
