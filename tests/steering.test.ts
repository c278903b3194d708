import { expect, test } from './support/app'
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

test('a session signs the user in', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page)
  await page.getByRole('button', home).waitFor()
  const user = await page.evaluate(() => JSON.parse(localStorage.getItem('userInfo')!))
  const token = await page.evaluate(() => JSON.parse(localStorage.getItem('token')!))
  expect(user.phone).toBe(USER)
  await expect
    .poll(() => sandbox.requests('/auth/api/oauth/check'))
    .toEqual([expect.objectContaining({ query: { token: `Bearer ${token}` } })])
})

test('the app has acted on an event before the steering call answers', async ({ page, sandbox }) => {
  await sandbox.open(page)
  await page.getByRole('button', home).waitFor()
  await sandbox.steer('app', { state: 'hidden' })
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
  await page.waitForURL('**/#/pages/active/active?id=7')
})

test('the browser does not repeat a request whose connection was cut', async ({ page, sandbox }) => {
  await sandbox.open(page)
  const ask = () =>
    page.evaluate(() =>
      fetch('/tour/once', { method: 'POST' }).then(
        () => 'answered',
        () => 'cut',
      ),
    )
  expect(await ask()).toBe('answered')
  await sandbox.steer('answers', { path: '/tour/once', drop: true, times: 1 })
  expect([await ask(), await ask()]).toEqual(['cut', 'answered'])
  expect(await sandbox.requests('/tour/once')).toHaveLength(3)
})
