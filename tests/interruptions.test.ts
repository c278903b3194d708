/*
 * Checks in a browser what becomes of pages, forms and questions when a notification, a link, a
 * long absence, an update or the back key comes between. `sandbox.steer` plays the shell and the
 * backend: it hides and shows the app or fixes the answer to a request. Pages are found by
 * `data-route`: `inFront` waits for one that the user can reach, `gone` for one that has left the
 * document. The order of steps matters: answers are steered before the request that needs them,
 * and the clock is installed before the app opens.
 */
import type { Page } from 'playwright-core'
import { expect, HOME, test, type TestSandbox } from './support/app'
import { button } from './support/forms'
import { FIELD_DAYS, USER } from './support/records'

const EDITOR = 'pages/public/childIndex'
const LANDMARK = 'pages/explore/exploreDetail'
const FORM = 'pages/user/Login/index'
const MENU = 'pages/user/accountAndSecurity/index'
/**
 * The leading slash makes this an address for a notification. `data-route` holds routes without
 * it, so `gone` gets `DELETION.slice(1)`.
 */
const DELETION = '/pages/user/unsubscribe/canceApplication/indexOne'

/**
 * A covered page stays in the document but is `inert`, so the selector passes over it. Mere
 * presence would not show that the user can reach the page.
 */
const inFront = (page: Page, route: string) => page.locator(`[data-route="${route}"]:not([inert])`).waitFor()
const gone = (page: Page, route: string) => page.locator(`[data-route="${route}"]`).waitFor({ state: 'detached' })
const landmark = { kind: 'landmark', id: 7 }

/** Opens the app, which then has an update and ends when the user leaves it. */
async function openWithUpdate(page: Page, sandbox: TestSandbox, address = ''): Promise<void> {
  const update = { buildHaveNewVersion: true, updateType: 'silent', downloadURL: '' }
  const path = '/sys/api/appVersion/check/v4'
  await sandbox.steer('answers', { path, body: { status: 200, msg: '', data: update }, times: 1 })
  await sandbox.open(page, address)
  // Leaving before this flag is stored could find an app that does not know of its update yet, and
  // so would not end. The inner quotes belong to the value, which is stored as JSON.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('isSilentUpdate'))).toBe('"true"')
}
/**
 * An ended app is recognised by an empty `#app`: its innerHTML is '', and the negation gives true.
 */
const hasEnded = async (page: Page) => !(await page.locator('#app').innerHTML())

/** The window may show before the shell tells so. */
const showWindow = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))

test('a tapped notification opens its page even when the app starts afresh', async ({ page, sandbox }) => {
  // The clock has to be replaced before the app loads, so that the jump of 61 minutes below counts
  // as time for the app.
  await page.clock.install()
  await sandbox.open(page)
  await inFront(page, HOME)
  await sandbox.steer('app', { state: 'hidden' })
  await page.clock.fastForward('01:01:00')
  await sandbox.tapNotification(landmark)
  await sandbox.steer('app', { state: 'shown' })
  await inFront(page, LANDMARK)
})

test('a tapped notification opens its page after an update has ended the app', async ({ page, sandbox }) => {
  await openWithUpdate(page, sandbox)
  await sandbox.steer('app', { state: 'hidden' })
  expect(await hasEnded(page)).toBe(true)
  await sandbox.tapNotification(landmark)
  await sandbox.steer('app', { state: 'shown' })
  await inFront(page, LANDMARK)
})

test('a notification that waits for the end of a login outlasts a new start', async ({ page, sandbox }) => {
  await page.clock.install()
  await sandbox.open(page, `/${FORM}`)
  await inFront(page, FORM)
  await sandbox.tapNotification(landmark)
  await sandbox.steer('app', { state: 'hidden' })
  await page.clock.fastForward('01:01:00')
  await sandbox.steer('app', { state: 'shown' })
  await inFront(page, LANDMARK)
})

test('a link opens its page even when the window shows before the shell hands it over', async ({ page, sandbox }) => {
  await sandbox.open(page)
  await inFront(page, HOME)
  await sandbox.steer('app', { state: 'hidden' })
  // The event comes alone here, and the link follows with the next step. An app that took the
  // event for its whole return would miss the `launchArguments`.
  await showWindow(page)
  await sandbox.steer('app', { state: 'shown', launchArguments: `/${LANDMARK}?id=7` })
  await inFront(page, LANDMARK)
})

test('the text in a form outlasts a long absence and an update', async ({ page, sandbox }) => {
  await page.clock.install()
  await openWithUpdate(page, sandbox, `/${FORM}`)
  await page.getByRole('textbox').first().fill(USER)
  await sandbox.steer('app', { state: 'hidden' })
  await page.clock.fastForward('01:01:00')
  await sandbox.steer('app', { state: 'shown' })
  expect(await page.getByRole('textbox').first().inputValue()).toBe(USER)
  // Emptying the field is the counter-check: with no text left to lose, the app ends the next time
  // it is hidden.
  await page.getByRole('textbox').first().fill('')
  await sandbox.steer('app', { state: 'hidden' })
  expect(await hasEnded(page)).toBe(true)
})

test('a form stays for a user whose login has ended, and leads to the next one', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/feedback/feedback')
  await page.getByText('APP bug').click()
  const text = page.getByRole('textbox', { name: '请详细描述您所反馈的问题或建议。' })
  await text.fill('地图很慢')
  // Without `times` the 403 is not limited to one answer, so both submits meet it: the first
  // question is declined, the second is accepted and leads to the login.
  await sandbox.steer('answers', { path: '/sys/api/opinion', status: 403 })
  await button(page, '提交反馈').click()
  await button(page, '取消').click()
  await button(page, '提交反馈').click()
  await button(page, '确定').click()
  await page.getByRole('checkbox').check()
  await button(page, '本机号码一键登录').click()
  await gone(page, 'pages/user/newLogin/newLogin')
  expect(await text.inputValue()).toBe('地图很慢')
})

test('an update waits while somebody watches a film, or reads the code that a form has asked for', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  const leaveAndReturn = async () => {
    await sandbox.steer('app', { state: 'hidden' })
    expect(await hasEnded(page)).toBe(false)
    await sandbox.steer('app', { state: 'shown' })
  }
  await openWithUpdate(page, sandbox, `/pages/newKnowledge/courseDetail/newCourseDetail?id=${FIELD_DAYS}`)
  const film = page.locator('video').first()
  await expect.poll(() => film.evaluate((player: HTMLVideoElement) => player.currentTime)).toBeGreaterThan(0)
  await leaveAndReturn()
  await page.goBack()
  await inFront(page, HOME)

  await sandbox.tapNotification({ kind: 'banner', id: 1, uniappUrl: DELETION })
  await button(page, '获取验证码').click()
  await page.getByRole('button', { name: /^剩余/ }).waitFor()
  await leaveAndReturn()
  await page.goBack()
  await gone(page, DELETION.slice(1))
  // With the film and the form gone, nothing holds the update any more. That the app ends now also
  // shows that an update was waiting during both earlier checks.
  await sandbox.steer('app', { state: 'hidden' })
  expect(await hasEnded(page)).toBe(true)
})

test.for<[string, (sandbox: TestSandbox) => Promise<unknown>]>([
  ['notification that is tapped', (sandbox) => sandbox.tapNotification(landmark)],
  [
    'link that opens the app',
    async (sandbox) => {
      await sandbox.steer('app', { state: 'hidden' })
      await sandbox.steer('app', { state: 'shown', launchArguments: `/${LANDMARK}?id=7` })
    },
  ],
])('a %s during a login waits for its end', async ([, interrupt], { page, sandbox }) => {
  await sandbox.open(page, `/${FORM}`)
  await inFront(page, FORM)
  await interrupt(sandbox)
  await page.getByRole('textbox').first().fill(USER)
  // The form still takes text, and the landmark is not even in the document beneath it. Leaving
  // the login is what lets the landmark open, with the home page below.
  expect(await page.locator(`[data-route="${LANDMARK}"]`).count()).toBe(0)
  await page.goBack()
  await inFront(page, LANDMARK)
  await page.goBack()
  await inFront(page, HOME)
})

test('only the button 取消发布 discards a written moment', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/${EDITOR}`)
  await page.getByPlaceholder('填写标题').fill('雾里的湖')
  const question = page.getByRole('dialog', { name: '确认取消发布吗？' })
  await sandbox.tapNotification({ kind: 'landmarkMap', id: 7 })
  await question.waitFor()
  await page.goBack()
  await question.waitFor({ state: 'detached' })
  await inFront(page, EDITOR)
  await page.goBack()
  await question.waitFor()
  await sandbox.tapNotification({ kind: 'landmark', id: 8 })
  // The landmark may lie inert under the question, so this asks just that it is visible. `inFront`
  // follows once the question is answered.
  await page.locator(`[data-route="${LANDMARK}"]`).waitFor()
  await button(page, '取消发布').click()
  await gone(page, EDITOR)
  await inFront(page, LANDMARK)
})

test('a question waits below the page of a notification and closes with its own page', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/${MENU}`)
  const question = page.getByRole('dialog', { name: '更换绑定的手机号？' })
  await button(page, `手机号 ${USER}`).click()
  await question.waitFor()
  await sandbox.tapNotification(landmark)
  await inFront(page, LANDMARK)
  // The covered question leaves the document without having been answered, and the step back must
  // bring it up again.
  await question.waitFor({ state: 'detached' })
  await page.goBack()
  await question.waitFor()
  await sandbox.tapNotification({ kind: 'explore', id: 8 })
  await gone(page, MENU)
  await question.waitFor({ state: 'detached' })
})

test('the back key neither answers nor closes the question of the first start', async ({ page, sandbox }) => {
  await sandbox.steer('device', { consent: false })
  await page.goto(sandbox.url)
  await page.getByRole('link', { name: '《隐私政策》' }).click()
  await page.locator('iframe').waitFor()
  await page.goBack()
  await page.locator('iframe').waitFor({ state: 'detached' })
  // The first step back closed the policy; this one meets the question itself. The click on 同意 can
  // succeed only if the question is still open.
  await page.goBack()
  await button(page, '同意').click()
  await inFront(page, HOME)
})
