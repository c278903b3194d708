/*
 * Checks that a user's points stay right across the sign-in page, the my tab, the calendar and the
 * points mall. The sum has two sources, the backend's count and the user record, and a daily
 * sign-in adds 2 points to it. The tests delay, refuse or fail these answers in turn, because the
 * order in which they arrive must not alter the sum shown. Unless steered otherwise, the sandbox's
 * user starts with 1280.
 */
import { beijingDay } from '../sandbox/world/beijingDay'
import { expect, holdBack, newPhone, rest, test } from './support/app'
import { bodies, button, expectPage } from './support/forms'
import { USER } from './support/records'

test('a sign-in brings its points once a day; a refused one can be tried again', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.steer('answers', { path: '/tour/sign/integral', body: { status: 500, msg: '稍后再试' }, times: 1 })
  await sandbox.open(page, '/pages/user/signIn/Integral/index')
  await page.getByText('1280', { exact: true }).waitFor()
  await button(page, '去签到').click()
  await page.getByText('稍后再试').waitFor()
  // Two quick taps must sign in once. With the refused try before them that makes the two requests
  // counted below, and 1280 becomes 1282.
  await button(page, '去签到').dblclick()
  await page.getByText('1282', { exact: true }).waitFor()
  await page.getByText('2积分/15积分').waitFor()
  await page.getByText('每日签到', { exact: true }).click()
  expect(await button(page, '已签到').isDisabled()).toBe(true)
  expect(await bodies(sandbox, '/tour/sign/integral')).toHaveLength(2)

  await button(page, '积分明细').click()
  await expectPage(page, 'user/signIn/SignRecord/index')
  await page.getByText('+2', { exact: true }).first().waitFor()
  await page.getByRole('tab', { name: '支出' }).click()
  await page.getByText('-300', { exact: true }).waitFor()
  expect(await page.getByRole('listitem').filter({ visible: true }).count()).toBe(1)
  await page.goBack()
  await button(page, '积分规则').click()
  await page.getByText('怎样获得').waitFor()
})

test('a sign-in before the points have loaded still shows the right sum', async ({ page, sandbox }) => {
  const points = await holdBack(page, '/tour/integral/getNow')
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/User/index')
  await points.asked()
  await button(page, '去签到').click()
  await button(page, '已签到').waitFor()
  // The count arrives after the sign-in. The sum must be 1282: not 1280, which forgets the 2
  // points, nor 1284, which adds them twice.
  await points.letCome()
  await page.getByText('总积分：1282').waitFor()
})

test('points show as the backend has counted them last, with those earned since', async ({ page, sandbox }) => {
  const path = '/tour/integral/getNow'
  const count = (data: number) => ({ status: 200, msg: '', data })
  const sum = (points: string) => page.getByText(points, { exact: true }).filter({ visible: true })
  let answerFirst = () => {}
  // The executor runs at once, so answerFirst is the real resolver before anything can call it.
  const isDue = new Promise<void>((resolve) => (answerFirst = resolve))
  // Catches just the first request for the count, and keeps its answer of 1280 until after the
  // newer 907 is on the page.
  await page.route(`**${path}**`, (route) => isDue.then(() => route.fulfill({ json: count(1280) })), { times: 1 })
  await sandbox.steer('answers', { path, body: count(907) })
  await sandbox.signIn(page, USER)
  const first = page.waitForRequest(`**${path}**`)
  await sandbox.open(page, '/pages/user/User/index')
  const request = await first
  await page.getByRole('button', { name: '自然福利' }).click()
  await sum('907').waitFor()
  answerFirst()
  // The old answer must have arrived completely and the page settled, or the check for 907 would
  // pass too early to prove anything.
  await (await request.response())!.finished()
  await rest(page)
  expect(await sum('907').count()).toBe(1)

  // The backend no longer answers, so 909 can only be the last count of 907 plus the 2 points just
  // earned.
  await sandbox.steer('answers', { path, status: 500 })
  await button(page, '去赚积分').click()
  await button(page, '去签到').click()
  await sum('909').waitFor()
})

test('a user who has spent all points elsewhere is not offered goods for them', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const answer = (path: string, data: unknown) =>
    sandbox.steer('answers', { path, body: { status: 200, msg: '', data } })
  // Both sources say 0 here, which must be taken as a real sum and not as a missing one.
  await answer('/tour/integral/getNow', 0)
  await answer('/tour/userinfo', { uid: 10_001, integral: 0 })
  await sandbox.open(page, '/pages/user/goodExchange/index')
  await page.getByRole('button', { name: '520 积分' }).click()
  await button(page, '积分不足').waitFor()
})

test('the my tab shows the points that the backend counts, or else those of the user record', async ({
  page,
  sandbox,
}) => {
  const counted = (data: number) => ({ path: '/tour/integral/getNow', body: { status: 200, msg: '', data } })
  await sandbox.steer('answers', counted(1300))
  const record = await holdBack(page, '/tour/userinfo')
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/User/index')
  await page.getByText('总积分：1300').waitFor()
  await record.asked()
  await record.letCome()
  // The user record says 1280 and arrives later, yet the backend's count of 1300 must stay.
  await page.getByText('总积分：1300').waitFor()

  // A count of 0 gives way to the user record, so the sum becomes 1280 once the tab has been left
  // and shown again.
  await sandbox.steer('answers', counted(0))
  await button(page, '地址管理').click()
  await expectPage(page, 'user/shippingAddress/shippingAddress')
  await page.goBack()
  await page.getByText('总积分：1280').waitFor()
})

test('guests are asked to log in for their points, which then show', async ({ page, sandbox }) => {
  await sandbox.open(page, '/pages/user/signIn/Integral/index')
  await button(page, '去登录').waitFor()
  // A guest must not see a sum at all, not even 0. After the sign-in the open page fills in by
  // itself.
  expect(await page.getByText('可用积分').count()).toBe(0)
  await sandbox.signInElsewhere(page, USER)
  await page.getByText('1280', { exact: true }).waitFor()
  await page.getByText('0积分/15积分').waitFor()
})

test('the day of a sign-in ends when it ends in Beijing, and a refused one marks no day', async ({
  browser,
  sandbox,
}) => {
  // Tokyo is one hour ahead of Beijing: at 23:30 in Beijing the phone already shows 00:30 of the
  // next day. A day taken from the phone's own zone would be wrong from the start.
  const page = await newPhone(browser, sandbox, { timezoneId: 'Asia/Tokyo' })
  await page.clock.install({ time: new Date(`${beijingDay()}T23:30+08:00`) })
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/signIn/Integral/index')
  await button(page, '去签到').click()
  await button(page, '已签到').waitFor()
  // Now it is 00:30 in Beijing as well, so the page must offer the sign-in again.
  await page.clock.fastForward('01:00:00')

  // For the backend this is still the day before.
  await button(page, '去签到').click()
  await page.getByText('今天已经签到过了').waitFor()
  await button(page, '已签到').waitFor()
  // The refusal showed 已签到 for the moment, but must not be stored as a sign-in for the new day.
  // After a reload the button is therefore back.
  await page.reload()
  await button(page, '去签到').waitFor()
  // This page does not come from the fixture, so the test closes its context itself.
  await page.context().close()
})

test('the calendar of sign-ins knows the same day', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/signIn/Sign/index')
  await button(page, '立即签到').click()
  await page.getByText('获得2积分').waitFor()
  await button(page, '好的').click()
  // The dialog has to be gone first, since the button below it is checked next.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  expect(await button(page, '已签到').isDisabled()).toBe(true)
})

test('the points mall shows goods with their points, and hands both to their page', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const path = '/tour/api/products/goodsIntegralList'
  await sandbox.steer('answers', { path, status: 500, times: 1 })
  await sandbox.open(page, '/pages/user/goodExchange/index')
  await page.getByText('1280', { exact: true }).waitFor()
  await button(page, '重新加载').click()
  // The double tap must open the details once. Otherwise going back would end on the details
  // again, where the next steps expect the mall.
  await page.getByRole('button', { name: '520 积分' }).dblclick()
  await expectPage(page, 'user/goodExchange/integralGoodsDetail?id=70029&integralTotal=1280')
  await page.goBack()
  await button(page, '积分明细').click()
  await expectPage(page, 'user/signIn/SignRecord/index')
  expect((await sandbox.requests(path)).at(-1)!.query).toEqual({ page: '1', limit: '10', isIntegral: '1' })
})
