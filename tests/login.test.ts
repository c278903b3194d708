/*
 * Walks the login through a real browser page against a sandbox whose answers, device and partner
 * ports a test steers before the step that should meet them. The usual path opens the home tab or
 * a login page, agrees to the terms, logs in and ends in `expectHomeAgain`, which checks both the
 * route and what the app has stored. A failure steered with `times: 1` gives way to the normal
 * answer, so a refusal and its retry fit in one test. Steps wait for texts, routes or held
 * requests, so the order of the lines matters.
 */
import type { Page } from 'playwright-core'
import { ownNumber } from '../sandbox/world/users'
import { expect, holdBack, rest, test, type TestSandbox } from './support/app'
import { agree, bodies, button, expectPage, field, fillIn, haveAccount } from './support/forms'
import { USER } from './support/records'

/**
 * Has the shape the form demands. 'Heron2025', used below as the wrong one, has that shape too and
 * is refused only by the backend, while '12345678' is stopped in the page.
 */
const password = 'Heron2026'
const iphone = { platform: 'ios', deviceType: 'phone', model: 'iPhone15,2', osVersion: '17.0' } as const
const ipad = { platform: 'ios', deviceType: 'pad', model: 'iPad13,4', osVersion: '17.0' } as const
const HOME = 'newHome/newHome'
/**
 * `expectPage` takes the route without `/pages/`, while `sandbox.open` takes the full path, hence
 * the two forms.
 */
const OTHER_LOGINS = 'user/newLogin/otherLogins'
const otherLogins = `/pages/${OTHER_LOGINS}`
const PHONE_LOGIN = '/auth/api/oauth/phoneLogin'
const LOGIN = '/auth/api/oauth/login'

/** Taps an activity on the home tab that needs a login. */
async function askForLogin(page: Page, sandbox: TestSandbox): Promise<void> {
  const activity = { id: 7, type: 'topic', cateName: '去湖边看天鹅' }
  const body = { status: 200, msg: '', data: { id: 1, topicQueryVo: [activity] } }
  // Must be steered before the page opens, so that the home tab's first request already gets the
  // activity and shows its button.
  await sandbox.steer('answers', { path: '/tour/api/getBestMatchingHomeGroup', body })
  await sandbox.open(page)
  // What comes in above still moves the button, so a finger may miss it.
  await button(page, '现在参与').first().press('Enter')
}

/** Expects the user to be back on the home tab, logged in. */
async function expectHomeAgain(page: Page, number: string): Promise<void> {
  await expectPage(page, HOME)
  // Until a user is stored, the fallback '{}' keeps `JSON.parse` from failing: the phone is
  // undefined and the poll goes on. The route may change before the storage is filled, so both are
  // checked.
  const login = () =>
    page.evaluate(() => [JSON.parse(localStorage.userInfo ?? '{}').phone, Boolean(localStorage.login_status)])
  await expect.poll(login).toEqual([number, true])
}

/**
 * Plays a swipe as a touch at 100,100 and a lift at that point plus the given distances, with no
 * move between. The events bubble, so a listener above the heading gets them.
 */
const swipe = (page: Page, right: number, down = 0) =>
  page.getByRole('heading', { name: '个人资料' }).evaluate(
    (target, [x = 0, y = 0]) => {
      const touch = (clientX: number, clientY: number) => [new Touch({ identifier: 1, target, clientX, clientY })]
      target.dispatchEvent(new TouchEvent('touchstart', { bubbles: true, touches: touch(100, 100) }))
      // A lifted finger is no longer among `touches`; browsers report it in `changedTouches`, so
      // the end point goes there.
      target.dispatchEvent(new TouchEvent('touchend', { bubbles: true, changedTouches: touch(100 + x, 100 + y) }))
    },
    [right, down],
  )

// Meets the obstacles in the order a user can: no consent, a refused number, then a user record
// that fails to load after the number was accepted.
test('one tap logs in with the phone’s own number and leads back to where the user was', async ({ page, sandbox }) => {
  await askForLogin(page, sandbox)
  const login = button(page, '本机号码一键登录')
  await login.click()
  await page.getByText('请先阅读并同意相关协议').waitFor()
  await agree(page)

  // This 500 stands only in the body, whereas the user record below fails with `status: 500`
  // beside the body as well, so both kinds of failure have to show their message.
  const refusal = { status: 500, msg: '本机号码验证失败，请重试', data: null }
  await sandbox.steer('answers', { path: PHONE_LOGIN, body: refusal, times: 1 })
  await login.click()
  await page.getByText(refusal.msg).waitFor()
  // The button has to be free again before the next tap, which could otherwise fall into the
  // request that is just ending.
  await expect.poll(() => login.getAttribute('aria-busy')).toBe('false')

  await sandbox.steer('answers', { path: '/tour/userinfo', status: 500, body: { msg: '系统繁忙' }, times: 1 })
  await login.click()
  await page.getByText('系统繁忙').waitFor()
  await page.getByText('登录中...').waitFor({ state: 'detached' })
  // From here the retry alone has to finish the login; the one-tap button is not pressed again.
  await button(page, '重试').click()
  await expectHomeAgain(page, ownNumber)
  await login.waitFor({ state: 'detached' })
})

// Two waits follow each other, first for the carrier check and then for the code of the screen,
// and the notice must show in both.
test('a login that is slow to open shows that it is on its way', async ({ page, sandbox }) => {
  const carrier = await holdBack(page, '/signIn/carrierCheck')
  const screen = await holdBack(page, '/assets/carrierLayer')
  await askForLogin(page, sandbox)
  const loading = page.getByText('加载中...')
  // `asked` shows that the app has reached the held request, so the notice seen next belongs to
  // this wait.
  await carrier.asked()
  await loading.waitFor()
  await carrier.letCome()
  await expectPage(page, 'user/newLogin/newLogin')
  await screen.asked()
  await loading.waitFor()
  await screen.letCome()
  await button(page, '本机号码一键登录').waitFor()
  await loading.waitFor({ state: 'detached' })
})

test('a login that ends with the app before the user is known is completed once the next start has a connection', async ({
  page,
  sandbox,
}) => {
  await askForLogin(page, sandbox)
  await agree(page)
  // The phone login itself succeeds and only the user record fails, which leaves the login half
  // done when the app ends.
  await sandbox.steer('answers', { path: '/tour/userinfo', status: 500, body: { msg: '系统繁忙' }, times: 1 })
  await button(page, '本机号码一键登录').click()
  await page.getByText('系统繁忙').waitFor()
  // Leaving for a blank page ends the running app but keeps its localStorage, from which the next
  // start can go on.
  await page.goto('about:blank')
  const servers = ['/auth', '/tour']
  for (const path of servers) await sandbox.steer('answers', { path, drop: true })
  await sandbox.steer('device', { networkType: 'none' })
  await sandbox.open(page)
  await button(page, '重新加载').waitFor()
  // The servers answer again before the device reports its network, so an attempt started by that
  // report finds them.
  for (const path of servers) await sandbox.steer('answers', { path })
  await sandbox.steer('device', { networkType: 'wifi' })
  await expectHomeAgain(page, ownNumber)
})

test('closing the one-tap login leads back to the page before; any other exit leads to the other logins', async ({
  page,
  sandbox,
}) => {
  await askForLogin(page, sandbox)
  await button(page, '关闭').click()
  await expectPage(page, HOME)

  await button(page, '现在参与').first().click()
  await button(page, '其他登录方式').click()
  await expectPage(page, OTHER_LOGINS)
  // Marks the limits of the gesture: 20 to the right is too short, 40 with 200 down is too steep,
  // and 21 straight to the right goes back.
  await swipe(page, 20)
  await swipe(page, 40, 200)
  await expectPage(page, OTHER_LOGINS)
  await swipe(page, 21)
  await expectPage(page, HOME)

  // The error is steered without `times`, so it holds until the next call steers the same method
  // with another code.
  const confirmInVain = async (code: number) => {
    await sandbox.steer('partners', { port: 'signIn', method: 'openCarrierLogin', error: { code, message: '' } })
    await button(page, '现在参与').first().click()
    await agree(page)
    await button(page, '本机号码一键登录').click()
  }
  // The two codes part here: 30006 shows a notice and returns to the home tab, while 30005 opens a
  // question whose '取消' leads to the other logins.
  await confirmInVain(30006)
  await page.getByText('一键登录失败').waitFor()
  await expectPage(page, HOME)
  await confirmInVain(30005)
  await button(page, '取消').click()
  await expectPage(page, OTHER_LOGINS)
})

test('a notification tapped over the one-tap login opens its page afterwards, with no empty page below', async ({
  page,
  sandbox,
}) => {
  await askForLogin(page, sandbox)
  await button(page, '关闭').waitFor()
  await sandbox.tapNotification({ kind: 'randomCalendar' })
  await button(page, '关闭').click()
  await expectPage(page, 'naturalCalendar/newList')
  // One step back must reach the home tab. An entry left behind by the closed login would show up
  // here instead.
  await page.goBack()
  await expectPage(page, HOME)
})

test('the login by password names the mistake, and keeps the typed text and the interests', async ({
  page,
  sandbox,
}) => {
  await haveAccount(sandbox, USER, password)
  // Stored before the app starts, as if chosen earlier; the same '3,5' has to reach the backend
  // after the login.
  await sandbox.keep(page, { interestFlag: true, userInterest: '3,5' })
  await sandbox.steer('partners', { port: 'signIn', method: 'carrierCheck', error: { code: 30005, message: '' } })
  await askForLogin(page, sandbox)
  await page.getByText('当前环境不支持一键登录').waitFor()

  const login = button(page, '登录')
  await login.click()
  await page.getByText('请同意服务条款').waitFor()
  await agree(page)
  await fillIn(page, { 输入手机号码: USER, 填写登录密码: '12345678' })
  await login.click()
  await page.getByText('密码必须由大小写字母').waitFor()
  // The message has already shown, so an empty list means that the page itself turned the password
  // down without asking the backend.
  expect(await bodies(sandbox, LOGIN)).toEqual([])

  await fillIn(page, { 填写登录密码: 'Heron2025' })
  await login.click()
  await page.getByText('账号或密码错误').waitFor()
  expect(await field(page, '输入手机号码').inputValue()).toBe(USER)

  await fillIn(page, { 填写登录密码: password })
  // Sends the form by Enter instead of the button, so both ways of submitting are covered.
  await field(page, '填写登录密码').press('Enter')
  await expectHomeAgain(page, USER)
  const [sent] = await sandbox.sent('/tour/user/updateInterest')
  expect(sent).toMatchObject({ query: { interest: '3,5' }, headers: { authorization: expect.any(String) } })
})

test('a double tap sends one request; without an answer the button is free after 5 s', async ({ page, sandbox }) => {
  await haveAccount(sandbox, USER, password)
  // The clock is replaced before the page opens, so the app's timers run on it and the 5 s below
  // pass at once.
  await page.clock.install()
  await sandbox.open(page, otherLogins)
  await agree(page)
  await fillIn(page, { 输入手机号码: USER, 填写登录密码: password })
  // An hour is far longer than the test, so the first request stays without an answer. Only that
  // one is delayed; the second gets the normal answer.
  await sandbox.steer('answers', { path: LOGIN, delay: 3_600_000, times: 1 })
  const login = button(page, '登录')
  // Playwright's own click would wait until the button is enabled. This one fires at once, so a
  // button still blocked after 5 s would lose the tap and fail the test.
  const tap = () => login.evaluate((element: HTMLElement) => element.click())
  await login.dblclick()
  await expect.poll(() => bodies(sandbox, LOGIN)).toHaveLength(1)
  // A double click selects text in a browser unless the page prevents it.
  expect(await page.evaluate(() => String(getSelection())), 'selected by the second click').toBe('')
  await page.clock.runFor(5000)
  await tap()
  await expectHomeAgain(page, USER)
  // The hanging request and the later tap make two; the second click of the double tap added none.
  expect(await bodies(sandbox, LOGIN)).toHaveLength(2)
})

test('a new account needs a code, and is ready to log in with', async ({ page, sandbox }) => {
  await sandbox.open(page, otherLogins)
  await button(page, '立即注册').click()
  // Has eleven digits like a valid number but begins with 120, so a check of the length alone
  // would let it pass.
  await fillIn(page, { 输入手机号码: '12012345678' })
  await button(page, '获取验证码').click()
  await page.getByText('请输入正确的手机号码').waitFor()
  await fillIn(page, { 输入手机号码: USER })
  await button(page, '获取验证码').click()
  await page.getByText('剩余').waitFor()

  // Holds two mistakes at once, a wrong code and a different repeat. Together with the missing
  // consent they must be named one by one: consent, repeat, then the code.
  await fillIn(page, { 填写验证码: '000000', 填写您的登录密码: password, 请再次填写登录密码: 'Heron2025' })
  await button(page, '注册').click()
  await page.getByText('请同意服务条款').waitFor()
  await agree(page)
  await button(page, '注册').click()
  await page.getByText('两次密码不一致').waitFor()
  await fillIn(page, { 请再次填写登录密码: password })
  await button(page, '注册').click()
  await page.getByText('验证码错误或已失效').waitFor()
  await fillIn(page, { 填写验证码: await sandbox.lastCode(USER) })
  await button(page, '注册').click()
  await page.getByText('注册成功').waitFor()

  // Nothing is typed or agreed to again, so the login form must already hold the new number, its
  // password and the consent.
  await button(page, '登录').click()
  await expectHomeAgain(page, USER)
})

/** Proves a number on the page that binds one by code. */
async function proveNumber(page: Page, sandbox: TestSandbox): Promise<string> {
  await button(page, '确认').waitFor()
  await fillIn(page, { 输入手机号码: USER })
  await button(page, '获取验证码').click()
  // The countdown shows that the code has been requested; only then is there one to read from the
  // sandbox.
  await page.getByText('剩余').waitFor()
  const captcha = await sandbox.lastCode(USER)
  await fillIn(page, { 输入验证码: captcha })
  await button(page, '确认').click()
  // Handed back so that a caller can check where the code travels next.
  return captcha
}

/**
 * Signs in by WeChat and accepts the phone's own number. The dialog has its own checkbox besides
 * the page's consent, and the search stays inside it because dialog and button share a name.
 */
async function bindOwnNumber(page: Page): Promise<void> {
  await agree(page)
  await button(page, '微信登录').click()
  const dialog = page.getByRole('dialog', { name: '一键绑定' })
  await dialog.getByRole('checkbox').check()
  await dialog.getByRole('button', { name: '一键绑定' }).click()
}

test('WeChat on an Android phone binds the phone’s number by one tap', async ({ page, sandbox }) => {
  await sandbox.open(page, otherLogins)
  expect(await button(page, 'Apple 登录').count()).toBe(0)
  await bindOwnNumber(page)
  await expectHomeAgain(page, ownNumber)
  await page.getByRole('dialog').waitFor({ state: 'detached' })
})

test('WeChat logs in at once who has bound a number before', async ({ page, sandbox }) => {
  // The sandbox returns the session it has made, and the test sends it back as the answer to the
  // WeChat login with only `state` changed.
  const login = (await sandbox.steer('session', { phone: USER })) as object
  // Some backends write numbers as texts.
  const data = { ...login, state: '0' }
  await sandbox.steer('answers', { path: '/auth/api/oauth/wxLogin/v2', body: { status: 200, msg: '', data } })
  await sandbox.open(page, otherLogins)
  await agree(page)
  await button(page, '微信登录').click()
  await expectHomeAgain(page, USER)
})

test('a refused sign-in by WeChat says why, and a cancelled one says nothing', async ({ page, sandbox }) => {
  await sandbox.open(page, otherLogins)
  await agree(page)
  const cancelled = { code: -2, message: 'cancelled' }
  await sandbox.steer('partners', { port: 'signIn', method: 'wechatCode', error: cancelled, times: 1 })
  await button(page, '微信登录').click()
  // Looking for an absent text does not wait, so the page must settle first, or a late message
  // would be missed.
  await rest(page)
  expect(await page.getByText('请求失败').count()).toBe(0)
  const refusal = { status: 500, msg: '该账号已被冻结', data: null }
  await sandbox.steer('answers', { path: '/auth/api/oauth/wxLogin/v2', body: refusal })
  await button(page, '微信登录').click()
  await page.getByText(refusal.msg).waitFor()
})

test('a taken number leads to another one by code; the sign-in leaves no trace anywhere', async ({ page, sandbox }) => {
  // Gives the phone's own number an account beforehand, which makes it a taken number when the
  // dialog tries to bind it.
  await sandbox.steer('session', { phone: ownNumber })
  await page.clock.install()
  await sandbox.open(page, otherLogins)
  await bindOwnNumber(page)
  await page.getByText('当前手机号已被使用，是否绑定新手机号').waitFor()
  await button(page, '确定').click()

  await button(page, '确认').waitFor()
  // Seven digits are typed, and the field must keep only six.
  await fillIn(page, { 输入手机号码: USER, 输入验证码: '0000000' })
  expect(await field(page, '输入验证码').inputValue()).toBe('000000')
  await button(page, '获取验证码').click()
  await page.getByText('剩余').waitFor()
  await button(page, '确认').click()
  await page.getByText('验证码错误或已失效').waitFor()
  // Collects the address and the whole localStorage. It is read while the sign-in still waits for
  // a number and again after the login, since a secret could lie there only in between.
  const traces = async () => [page.url(), JSON.stringify(await page.evaluate(() => ({ ...localStorage })))].join()
  const before = await traces()
  await fillIn(page, { 输入验证码: await sandbox.lastCode(USER) })
  await button(page, '确认').click()
  await expectHomeAgain(page, USER)

  const sent = await bodies(sandbox, '/auth/api/oauth/wxLogin/v2')
  const record = { accessToken: expect.any(String), code: expect.any(String), openid: expect.any(String) }
  // One sign-in is sent three times: without a number, with the taken one, and with the proven
  // one, which alone carries an id.
  expect(sent).toEqual([
    { ...record, phone: '' },
    { ...record, phone: ownNumber },
    { ...record, phone: USER, id: expect.any(Number) },
  ])
  const log = async () => JSON.stringify([await sandbox.logged(page, 'event'), await sandbox.logged(page, 'behavior')])
  // The log must be complete before it is searched, because a missing event would let the check
  // below pass for nothing.
  for (const milestone of ['preLogin', 'bind', 'Login', 'register']) await expect.poll(log).toContain(milestone)
  for (const secret of ['accessToken', 'code', 'openid'] as const) {
    const { [secret]: value } = sent[0] as Record<typeof secret, string>
    expect(before + (await traces()) + (await log())).not.toContain(value)
  }
})

test('Apple on an iPhone without one-tap login binds a number by code', async ({ page, sandbox }) => {
  await sandbox.steer('device', iphone)
  await sandbox.steer('partners', { port: 'signIn', method: 'carrierCheck', error: { code: 30005, message: '' } })
  await sandbox.open(page, otherLogins)
  await agree(page)
  await button(page, 'Apple 登录').click()
  await proveNumber(page, sandbox)
  await expectHomeAgain(page, USER)
  // Without one-tap login the phone's own number is never tried: the empty request is followed
  // directly by the proven number.
  expect(await bodies(sandbox, '/auth/api/oauth/appleLogin/v2')).toEqual([
    { identityToken: expect.any(String), phone: '' },
    { identityToken: expect.any(String), phone: USER },
  ])
})

test('WeChat on an iPad asks for a number at once; a taken number can be moved to the user', async ({
  page,
  sandbox,
}) => {
  await sandbox.steer('device', ipad)
  await sandbox.steer('session', { phone: USER })
  await sandbox.open(page, otherLogins)
  await agree(page)
  await button(page, '微信登录').click()
  const captcha = await proveNumber(page, sandbox)
  await page.waitForURL('**/changeBind?*')
  // The data for the next page travels in the history state, so the code stays out of the address,
  // as checked below.
  const query = await page.evaluate(() => history.state.query)
  // The pattern asks for at least one character, so each of the four values must be a text that is
  // not empty.
  const [avatar, username, createTime, id] = Array(4).fill(expect.stringMatching(/./))
  expect(query).toEqual({ phone: USER, avatar, captcha, username, createTime, id })
  expect(page.url()).not.toContain(captcha)

  await button(page, '换绑').click()
  await button(page, '确认').click()
  await page.getByText(`已成功将手机号 ${USER} 绑定至当前登录账号`).waitFor()
  await page.goBack()
  await expectHomeAgain(page, USER)
})

test('an iPad shows the form on the login page itself', async ({ page, sandbox }) => {
  await haveAccount(sandbox, USER, password)
  await sandbox.steer('device', ipad)
  await page.setViewportSize({ width: 820, height: 1180 })
  // This is the route where a phone gets the one-tap login; here the password form must be usable
  // without going to the other logins.
  await sandbox.open(page, '/pages/user/newLogin/newLogin')
  await agree(page)
  await fillIn(page, { 输入手机号码: USER, 填写登录密码: password })
  await button(page, '登录').click()
  await expectHomeAgain(page, USER)
})

test('the page that binds a number goes back when no sign-in waits for one', async ({ page, sandbox }) => {
  // Starts directly on the binding page, so no sign-in has been begun that could use a number.
  await page.goto(`${sandbox.url}#/pages/user/newLogin/bingPhone?type=wx`)
  await expectPage(page, HOME)
})

test('a journey that leads to the login continues there', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.open(page, `${otherLogins}?chainRef=${encodeURIComponent('{"chainId":"j1"}')}`)
  await button(page, '立即注册').click()
  await button(page, 'Morvatell用户协议').click()
  // `encodeURI` leaves the question mark and equals sign alone and encodes only the Chinese text,
  // as in the address.
  await expectPage(page, encodeURI('user/User/agreement?type=用户协议'))
  // Each step is sent in its own request, so steps may overtake each other.
  const journey = async () =>
    (await sandbox.logged(page, 'event'))
      .filter(({ chainId }) => chainId === 'j1')
      .sort((one, next) => Number(one.stepIndex) - Number(next.stepIndex))
  // The whole list is compared, so a missing, doubled or additional step fails too. The poll gives
  // the late steps time to arrive.
  await expect
    .poll(async () => (await journey()).map(({ eventName }) => eventName))
    .toEqual(['otherLoginsPageEnter', 'otherLoginFormSwitch', 'otherLoginViewAgreement', 'otherLoginsPageExit'])
  expect((await journey())[1]).toMatchObject({
    targetForm: '2',
    title: '切换注册',
    currentComponentName: 'other-login-form-switch',
  })
})
