/*
 * Checks that the app can be steered from outside: by the width of the window, the address bar,
 * the mouse, and the events and answers that the sandbox is told to give. In a wide window the app
 * runs in an iframe, so those tests look inside the frame, while narrower ones address the page
 * directly. The tests of events first wait for the home button, since the app has to run before it
 * can act on them. Results show in the page, in its address or in the requests that the sandbox
 * recorded.
 */
import { expect, newPhone, test } from './support/app'
import { USER } from './support/records'

const home = { name: '首页' }
const agreement = '/pages/user/User/agreement?type=用户协议'

test('a window wider than a tablet shows the app in a phone, a narrower one the app itself', async ({
  page,
  sandbox,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  await sandbox.open(page)
  await page.frameLocator('iframe').getByRole('button', home).click()
  await page.setViewportSize({ width: 820, height: 1180 })
  await page.getByRole('button', home).waitFor()
  expect(await page.locator('iframe').count()).toBe(0)
})

test('the address bar, a reload and the back key reach the app in its phone frame', async ({ page, sandbox }) => {
  // Waits for the page whose route ends in this name and which is not inert, meaning the one in
  // front of the stack.
  const inFront = (name: string) =>
    page.frameLocator('iframe').locator(`[data-route$="${name}"]:not([inert])`).waitFor()
  await page.setViewportSize({ width: 1280, height: 800 })
  // Gives the history an entry before the app, so that the last step back has somewhere to lead.
  await page.goto(`${sandbox.url}app.webmanifest`)
  await page.goto(sandbox.url)
  await inFront('newHome')
  // Only the part after # changes, so the browser loads nothing and the app in the frame has to
  // follow by itself.
  await page.goto(`${sandbox.url}#${agreement}`)
  await inFront('agreement')
  await page.reload()
  await inFront('agreement')
  await page.goBack()
  await inFront('newHome')
  await page.waitForURL('**/newHome')
  // Two steps back lead from the agreement out of the app. Entries added by the frame or the
  // reload would leave this one inside it.
  await page.goBack()
  await page.waitForURL('**/app.webmanifest')
})

test.for([
  ['in the phone frame', 1280],
  ['in half a screen', 1000],
] as const)('%s a mouse drags a row without pressing what is in it', async ([, width], { browser, sandbox }) => {
  // A mouse drag needs a page without touch, so the test makes its own and closes it at the end.
  const page = await newPhone(browser, sandbox, { hasTouch: false, viewport: { width, height: 800 } })
  await sandbox.keep(page, {})
  await sandbox.open(page)
  // The last frame is the iframe at a width of 1280, and the page itself at 1000, where there is
  // no other.
  const app = page.frames().at(-1)!
  const cards = app.getByRole('listitem').getByRole('button')
  // Gives the place of the first pressed card, or -1 when none is pressed.
  const pressed = () => cards.evaluateAll((all) => all.map((card) => card.getAttribute('aria-pressed')).indexOf('true'))
  await cards.last().waitFor()
  const [first, last] = [(await cards.first().boundingBox())!, (await cards.last().boundingBox())!]
  const y = first.y + first.height / 2
  // The drag runs from 10 pixels inside the right edge to 10 inside the left one. With a card 120
  // wide that is 100 pixels, and the row must move by more than 60.
  await page.mouse.move(first.x + first.width - 10, y)
  await page.mouse.down()
  await page.mouse.move(first.x + 10, y, { steps: 4 })
  await page.mouse.up()
  await expect.poll(async () => (await cards.last().boundingBox())!.x).toBeLessThan(last.x - first.width / 2)
  // The button went down and up over cards, yet the release must not count as a click. The click
  // that follows shows that they can still be pressed.
  expect(await pressed()).toBe(-1)
  await cards.nth(1).click()
  expect(await pressed()).toBe(1)
  await page.context().close()
})

test('the status bar of the phone frame has the colour of the page in front, and a text that can be read', async ({
  page,
  sandbox,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  // The background comes first, then the text, so each expected pair can be compared for contrast.
  const colours = () =>
    page.locator('.status').evaluate((bar) => [getComputedStyle(bar).backgroundColor, getComputedStyle(bar).color])
  await page.goto(`${sandbox.url}#/pages/newKnowledge/sliderVideo/sliderVideo?id=7001`)
  await expect.poll(colours).toEqual(['rgb(0, 0, 0)', 'rgb(255, 255, 255)'])
  // Nothing can be tapped while pages change.
  const standing = page.frameLocator('iframe').locator('.stack:not(.changing)')
  await standing.getByRole('button', { name: '返回' }).click()
  await expect.poll(colours).toEqual(['rgb(248, 248, 248)', 'rgb(38, 38, 38)'])
})

test('a session signs the user in', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page)
  await page.getByRole('button', home).waitFor()
  const user = await page.evaluate(() => JSON.parse(localStorage.getItem('userInfo')!))
  const token = await page.evaluate(() => JSON.parse(localStorage.getItem('token')!))
  expect(user.phone).toBe(USER)
  // The stored token is JSON and has to be parsed. It is then sent with Bearer before it.
  await expect
    .poll(() => sandbox.requests('/auth/api/oauth/check'))
    .toEqual([expect.objectContaining({ query: { token: `Bearer ${token}` } })])
})

test('the app has acted on an event before the steering call answers', async ({ page, sandbox }) => {
  await sandbox.open(page)
  await page.getByRole('button', home).waitFor()
  await sandbox.steer('app', { state: 'hidden' })
  // The app returns with the address of a page as its argument and has to open that page rather
  // than stay on home.
  await sandbox.steer('app', { state: 'shown', launchArguments: agreement })
  await page.getByRole('heading', { name: '用户协议' }).first().waitFor()
  expect(await sandbox.requests('/partners/events')).toEqual([])
})

test('a push becomes a notification; a tap on it opens its page', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const switches = { status: 200, msg: '', data: { activitySwitch: 0 } }
  await sandbox.steer('answers', { path: '/tour/api/user/push/getInfo', body: switches, delay: 100 })
  await sandbox.open(page)
  await page.getByRole('button', home).waitFor()
  await sandbox.steer('push', { title: '天鹅回来了', content: '去湖边看看', payload: { kind: 'topic', id: 7 } })
  const notification = page.getByText('天鹅回来了')
  await notification.click()
  // The kind topic and the id 7 from the payload become this address.
  await page.waitForURL('**/#/pages/active/active?id=7')
})

test('the browser does not repeat a request whose connection was cut', async ({ page, sandbox }) => {
  await sandbox.open(page)
  // A fetch fails only when no answer arrives, so an answer with an error status would also count
  // as answered.
  const ask = () =>
    page.evaluate(() =>
      fetch('/tour/once', { method: 'POST' }).then(
        () => 'answered',
        () => 'cut',
      ),
    )
  // The first answer can leave a connection open for reuse. Browsers may repeat a request by
  // themselves when such a connection breaks, which is the case tested here.
  expect(await ask()).toBe('answered')
  await sandbox.steer('answers', { path: '/tour/once', drop: true, times: 1 })
  // The two calls run one after the other, from left to right, and only the first is dropped.
  expect([await ask(), await ask()]).toEqual(['cut', 'answered'])
  // One request before the cut and two after it make three. A silent repeat would be a fourth, and
  // the cut one would then have been answered.
  expect(await sandbox.requests('/tour/once')).toHaveLength(3)
})
