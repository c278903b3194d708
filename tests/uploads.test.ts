/*
 * Sends files to the sandbox and checks both what arrives and what the user sees when sending
 * fails. The first two tests call the upload code directly through a probe added to a bare page.
 * The other two go through the feedback form and hold back, release or abort the requests to the
 * bucket, so that a stalled or failed upload happens at a chosen moment.
 */
import type { Page, Route } from 'playwright-core'
import { expect, rest, test, type TestSandbox } from './support/app'
import { button, expectPage, field } from './support/forms'
import { addProbe } from './support/probe'
import { USER } from './support/records'

test('a small and a large file arrive complete, the large one in slices', async ({ page, sandbox }) => {
  const size = 11 * 1024 * 1024
  await page.goto(`${sandbox.url}_sandbox/device`)
  await addProbe(page, 'uploads')
  expect(await page.evaluate(`probe.uploadTwoFiles(${size})`)).toEqual([
    { src: expect.stringMatching(/\/content\/upload\/.*\/cover\.png$/), type: 'image/png', size: 1000, whole: true },
    { src: expect.stringMatching(/\/content\/upload\/.*\/walk\.mp4$/), type: 'video/mp4', size, whole: true },
  ])
  const sent = await sandbox.requests('/bucket')
  // Requests without a part number are left out. The count depends on the size above: 11 MiB must
  // go in exactly two slices, and a slice sent again would fail the test.
  expect(sent.filter(({ query }) => query.partNumber)).toHaveLength(2)
})

test('a picture can be sent as a form, and a refusal tells its status', async ({ page, sandbox }) => {
  const { token } = (await sandbox.steer('session', { phone: USER })) as { token: string }
  await page.goto(`${sandbox.url}_sandbox/device`)
  await addProbe(page, 'uploads')
  expect(await page.evaluate(`probe.sendPicture('${token}')`)).toMatch(/"link":".*\.png"/)
  expect(await page.evaluate(`probe.sendPicture('')`)).toBe(401)
})

/** Opens the feedback form with a text, and adds a picture to it. */
async function addPicture(page: Page, sandbox: TestSandbox): Promise<void> {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/feedback/feedback')
  await field(page, '请详细描述您所反馈的问题或建议。').fill('地图很慢')
  // Listening starts before the click, or the event could be missed. Awaiting it here would block,
  // as the click has yet to come.
  const chooser = page.waitForEvent('filechooser')
  await button(page, '添加图片').click()
  const answer = await fetch(`${sandbox.url}content/scene/day-hills-water-1.jpg?imageView2/2/w/90/format/jpg`)
  const buffer = Buffer.from(await answer.arrayBuffer())
  await (await chooser).setFiles({ name: 'day.jpg', mimeType: 'image/jpeg', buffer })
}
const failure = (page: Page) => page.getByRole('dialog', { name: '上传图片失败' })

test('a feedback keeps its text and its pictures while their upload stands still', async ({ page, sandbox }) => {
  await page.clock.install()
  // A handler that neither answers nor aborts leaves the request hanging.
  await page.route('**/bucket/**', () => {})
  await addPicture(page, sandbox)
  const again = failure(page).getByRole('button', { name: '重试' })
  // Each turn moves the page's clock on by 30 seconds, so the time limit passes without a real
  // wait. One jump might come before the upload has started.
  await expect.poll(() => page.clock.fastForward(30_000).then(() => again.count())).toBe(1)
  await page.unroute('**/bucket/**')
  await again.click()
  await button(page, '图片1').waitFor()
  expect(await field(page, '请详细描述您所反馈的问题或建议。').inputValue()).toBe('地图很慢')
})

test('an upload that fails while the user is on another page says so when they are back', async ({ page, sandbox }) => {
  // Resolves with the first request to the bucket, which then hangs until it is aborted below.
  const upload = new Promise<Route>((asked) => void page.route('**/bucket/**', asked))
  await addPicture(page, sandbox)
  const sent = await upload
  await sandbox.tapNotification({ kind: 'landmark', id: 7 })
  await expectPage(page, 'explore/exploreDetail?id=7')
  // The newer route goes first, so a repeated attempt fails at once instead of hanging in the
  // handler above.
  await page.route('**/bucket/**', (route) => route.abort())
  await sent.abort()
  await rest(page)
  // The count does not wait by itself. It means something only because the page has come to rest
  // after the failure.
  expect(await failure(page).count()).toBe(0)
  await page.goBack()
  await failure(page).waitFor()
})
