/*
 * Sends pushes through the sandbox and checks which of them show and which page a tap opens. The
 * tests cover the user's switches, a tap that starts the app, and taps that arrive while a page is
 * already open.
 */
import { expect, holdBack, rest, test } from './support/app'
import { USER } from './support/records'

const swan = { title: '天鹅回来了', content: '青海湖的第一批大天鹅已经落在湖面上，清晨最容易看到' }
const landmark = { kind: 'landmark', id: 7 }
const landmarkPage = '**/#/pages/explore/exploreDetail?id=7'

test.for(['android', 'ios'] as const)(
  'on %s a push comes only when its switch is on',
  async (platform, { page, sandbox }) => {
    await sandbox.steer('device', { platform })
    await sandbox.signIn(page, USER)
    // 1 switches a kind of push off and 0 leaves it on, so here the course must stay away and the
    // moment must come.
    const switches = { status: 200, msg: '', data: { courseSwitch: 1, momentSwitch: 0 } }
    await sandbox.steer('answers', { path: '/tour/api/user/push/getInfo', body: switches })
    await sandbox.open(page)
    await page.getByRole('button', { name: '首页' }).waitFor()
    await sandbox.steer('push', { title: '新课程', content: '', payload: { kind: 'course', id: 3 } })
    await sandbox.steer('push', { ...swan, payload: { kind: 'moment', type: 'IMAGE', id: 7 } })
    // The course was sent first. Once the later push is visible, the absence of the course means
    // something.
    await page.getByText(swan.title).waitFor()
    expect(await page.getByText('新课程').count()).toBe(0)
    await page.getByText(swan.title).click()
    await page.waitForURL('**/#/pages/newKnowledge/article/article?id=7')
  },
)

test('a tap that starts the app opens its page above the home tab', async ({ page, sandbox }) => {
  await sandbox.steer('device', { launcher: 'push' })
  await sandbox.steer('push', { ...swan, payload: landmark, tap: true })
  // The tap arrives before the app listens for taps.
  const device = await holdBack(page, '/_sandbox/device')
  await sandbox.open(page)
  await device.asked()
  await rest(page)
  await device.letCome()
  await page.waitForURL(landmarkPage)
  // The stored value is JSON, so the quotation marks belong to it.
  expect(await page.evaluate(() => localStorage.getItem('source'))).toBe('"push"')
  await page.goBack()
  await page.waitForURL('**/#/pages/newHome/newHome')
})

test('a notification opens nothing when its page is in front, and its own page above another', async ({
  page,
  sandbox,
}) => {
  await sandbox.open(page)
  const tap = (payload: object) => sandbox.steer('push', { ...swan, payload, tap: true })
  const theme = (id: number) => `/pages/explore/filterResults?type=4&KeywordIds=${id}`
  await tap({ kind: 'landmarkHotTheme', id: 1 })
  await page.waitForURL(`**${theme(1)}`)
  await tap({ kind: 'banner', uniappUrl: theme(1) })
  await tap({ kind: 'landmarkHotTheme', id: 2 })
  await page.waitForURL(`**${theme(2)}`)
  // One page for theme 1 and one for theme 2. The banner leads to the address that is already in
  // front, and a third page would mean that it was opened again.
  expect(await page.locator('[data-route="pages/explore/filterResults"]').count()).toBe(2)
})
