/*
 * Checks how messages arrive, are stored, counted and read, and how the daily sign-in on the my
 * tab copes with refusals. The tests control timing by holding the message request back, letting
 * it come or aborting it, and push live messages through the sandbox's socket. Most expectations
 * build on the same starting point: the user begins with 7 unread messages, 3 of them under the
 * tab for user and points. Counts are polled, since they change some time after the tap or the
 * answer.
 */
import type { Page } from 'playwright-core'
import { expect, holdBack, test } from './support/app'
import { agree, bodies, button, expectPage } from './support/forms'
import { USER } from './support/records'

/** Waits until the my tab shows so many unread messages. */
const unread = (page: Page, count: string) =>
  expect.poll(() => page.getByRole('button', { name: /^消息\d*$/ }).textContent()).toBe(count)

test('messages are kept on the phone, counted, read one by one and all at once', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/User/index')
  // The button is found by its accessible name, the label with an optional number behind it, while
  // its text has to be the number alone.
  await unread(page, '7')
  // The requests that delete the fetched messages on the backend may go out after the count is
  // shown, so this waits until four have been recorded.
  await expect.poll(async () => (await sandbox.requests('/tour/api/msgNotifications/del')).length).toBe(4)

  // The socket addresses a user by uid, which the test only learns from the session that belongs
  // to the phone number.
  const { uid } = (await sandbox.steer('session', { phone: USER })) as { uid: number }
  const text = { id: 991, categoryId: 2, cateName: '用户与积分', title: '新徽章', msg: '连续七天', createTime: 1 }
  // Both messages have the id 991 and differ only in their sender. Together they may raise the
  // count by one, from 7 to 8, not to 9.
  await sandbox.steer('socket', { uid, from: '别人', text })
  await sandbox.steer('socket', { uid, from: '官方', text })
  await unread(page, '8')

  await page.getByRole('button', { name: /^消息\d*$/ }).click()
  const tab = page.getByRole('tab', { name: '用户与积分' })
  // The tab starts with 3 unread messages, so the new one makes 4, and opening it brings the
  // number back to 3.
  await expect.poll(() => tab.textContent()).toContain('4')
  await tab.click()
  await page.getByRole('button', { name: /新徽章/ }).click()
  await expect.poll(() => tab.textContent()).toContain('3')
  await button(page, '全部已读').click()
  await expect.poll(() => page.getByRole('img', { name: '未读' }).count()).toBe(0)
})

test('two windows of the app keep and count each message once', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const windows = [page, await page.context().newPage()]
  // Both windows must have asked before either gets its answer. Otherwise the first could store
  // and delete the messages before the second asks, and the two would never compete.
  const messages = await Promise.all(windows.map((one) => holdBack(one, '/tour/api/msgNotifications?')))
  for (const one of windows) await sandbox.open(one, '/pages/user/User/index')
  for (const held of messages) await held.asked()
  await Promise.all(messages.map((held) => held.letCome()))
  // Each window may delete what it received, so the number of requests can exceed the four that a
  // single window makes.
  await expect.poll(async () => (await sandbox.requests('/tour/api/msgNotifications/del')).length).toBeGreaterThan(3)
  // The reloaded window has to count what was stored. Messages kept twice would show up here as
  // more than 7.
  await page.reload()
  await unread(page, '7')
})

test('after a refused sign-in the user can still sign in on that day', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // No HTTP status is set, so the refusal lies in the body alone, and its msg is the text the page
  // has to show. It applies once, which lets the second tap succeed.
  await sandbox.steer('answers', {
    path: '/tour/sign/integral',
    times: 1,
    body: { status: 500, msg: '系统繁忙', data: null },
  })
  await sandbox.open(page, '/pages/user/User/index')
  await button(page, '去签到').click()
  await page.getByText('系统繁忙').waitFor()
  await button(page, '去签到').click()
  await button(page, '已签到').waitFor()
  expect(await bodies(sandbox, '/tour/sign/integral', 2)).toHaveLength(2)
})

test('a user who has signed in on another phone sees that after a tap', async ({ page, sandbox }) => {
  // The user signs in for the day outside this page, so the page still offers the button. The tap
  // then brings the backend's refusal, and the button must change to the signed-in state all the
  // same.
  await sandbox.askElsewhere(USER, '/tour/sign/integral', {})
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/User/index')
  await button(page, '去签到').click()
  await page.getByText('今天已经签到过了').waitFor()
  await button(page, '已签到').waitFor()
})

test('the message centre shows its tabs and notices at once, and adds the messages that come later', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  const messages = await holdBack(page, '/tour/api/msgNotifications?')
  await sandbox.open(page, '/pages/user/messageNotice/index')
  await messages.asked()
  await page.getByRole('button', { name: /本月话题换新了/ }).waitFor()
  // The messages are still held at this point, so an offer to mark everything as read would cover
  // only a part of them.
  expect(await button(page, '全部已读').count(), 'offered before all messages are there').toBe(0)
  await page.getByRole('tab', { name: '用户与积分' }).click()
  await page.getByRole('status').getByText('加载中...').waitFor()
  await messages.letCome()
  await page.getByRole('tab', { name: '用户与积分 3' }).waitFor()
  await page.getByRole('button', { name: /积分已到账/ }).waitFor()
})

test('messages that did not come do not count as none, and come with another try', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // An aborted request is a network failure, not an empty list. Only the first one is aborted, so
  // the reload button gets the messages.
  await page.route('**/tour/api/msgNotifications?**', (route) => route.abort(), { times: 1 })
  await sandbox.open(page, '/pages/user/messageNotice/index')
  await page.getByRole('tab', { name: '用户与积分' }).click()
  await button(page, '重新加载').click()
  await page.getByRole('button', { name: /积分已到账/ }).waitFor()
})

test('messages come also after a login that followed an expired one', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/User/index')
  await unread(page, '7')
  const points = await holdBack(page, '/tour/integral/getNow')
  await sandbox.steer('app', { state: 'hidden' })
  await sandbox.steer('app', { state: 'shown' })
  await points.asked()
  await button(page, '首页').click()
  // The rule is set while the points request is still held, so that a request begun on the my tab
  // ends with an expired login after the user has moved to the home tab.
  await sandbox.steer('answers', { path: '/tour/integral/getNow', status: 401, times: 1 })
  await points.letCome()
  // This closes all tabs.
  await button(page, '确定').click()
  await button(page, '我的').click()
  await page.getByText('未登录').click()
  await agree(page)
  await button(page, '本机号码一键登录').click()
  await unread(page, '7')
})

test('nobody hears that there are no messages before they are counted', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  const messages = await holdBack(page, '/tour/api/msgNotifications?')
  await sandbox.open(page, '/pages/user/User/index')
  await messages.asked()
  // The pattern leaves the end of the name open, because the count is not known yet. The messages
  // are never let through in this test: the tap has to open the message centre without them.
  await page.getByRole('button', { name: /^消息/ }).click()
  await expectPage(page, 'user/messageNotice/index')
})

test('without a login the message centre leads to the login instead of blaming the network, and then opens', async ({
  page,
  sandbox,
}) => {
  await sandbox.open(page, '/pages/user/messageNotice/index')
  await button(page, '去登录').click()
  // Closing the login without signing in has to lead back to the message centre, where the same
  // button must work a second time.
  await button(page, '关闭').click()
  await button(page, '去登录').click()
  await agree(page)
  await button(page, '本机号码一键登录').click()
  await page.getByRole('tab', { name: '用户与积分 3' }).waitFor()
  await expect.poll(() => page.getByRole('tab').allTextContents()).toHaveLength(3)
})
