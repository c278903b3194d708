/*
 * Covers the author page and the lists of fans and followed users, from login to unfollowing.
 * Buttons change their names with the relation, so the tests find an entry by the name it has at
 * that moment. Counts of recorded requests add up over a whole test, which is why the expected
 * numbers grow from step to step. Refusals apply to one request each and are set just before it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from './support/app'
import { button, expectPage, fillIn, haveAccount } from './support/forms'
import { SLEEPING_MALLARDS, SWAN_MOMENT, USER } from './support/records'
import { swipe } from './support/touch'

/**
 * A refusal that comes in the body: the tests expect its msg on the page and the state from before
 * the tap.
 */
const busy = { status: 500, msg: '系统繁忙', data: null }
const FOLLOW = '/tour/api/follow/user'
const CANCEL = '/tour/api/follow/cancel'

const entries = (page: Page, tab: string) => page.getByRole('tabpanel', { name: tab }).getByRole('listitem')
const confirm = (page: Page, answer: string) => page.getByRole('dialog').getByRole('button', { name: answer }).click()

test('a logged-out user sees the author after the login; a pull loads the author again', async ({ page, sandbox }) => {
  await haveAccount(sandbox, USER, 'Heron2026')
  await sandbox.open(page, '/pages/blogger/blogger?id=20008')
  await button(page, '去登录').click()
  await fillIn(page, { 输入手机号码: USER, 填写登录密码: 'Heron2026' })
  await button(page, '登录').click()
  await expectPage(page, 'blogger/blogger?id=20008')
  await button(page, '关注').waitFor()

  const lists = ['/tour/api/indexBlogger', '/tour/api/community/getMomentByUserId']
  // Requests for page 2 are left out, since a list may load more while it is shown. Requests
  // without a page count as first loads.
  const asked = async () =>
    (await Promise.all(lists.map((path) => sandbox.requests(path)))).map(
      (requests) => requests.filter(({ query }) => query.page !== '2').length,
    )
  // One request for each list in total, so the page asked for neither before the login.
  await expect.poll(asked).toEqual([1, 1])
  await swipe(page, [200, 200], [200, 560])
  await expect.poll(asked).toEqual([2, 2])
})

test('an author is followed once the backend agrees, and shows the lists that are not hidden', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  // The first request for the privacy settings fails, yet the two lists below must come out
  // differently: one hidden, one open.
  await sandbox.steer('answers', { path: '/tour/get/user/privacy', body: busy, times: 1 })
  await sandbox.open(page, '/pages/blogger/blogger?id=20008')
  await sandbox.steer('answers', { path: FOLLOW, body: busy, times: 1 })
  await button(page, '关注').click()
  await page.getByText('系统繁忙').waitFor()
  await button(page, '关注').click()
  await button(page, '已关注').waitFor()
  await expect.poll(() => sandbox.requests(FOLLOW)).toHaveLength(2)

  await page.getByRole('button', { name: /\d+ ?关注$/ }).click()
  await page.getByText('该用户相关信息不可见').waitFor()
  await page.getByRole('button', { name: /\d+ ?粉丝$/ }).click()
  await expectPage(page, 'blogger/fensi?param=1&userId=20008')

  const fan = entries(page, '粉丝')
    .filter({ has: button(page, '回关') })
    .first()
  const name = await fan.getByRole('strong').innerText()
  // Locators are evaluated anew at each use. The filter for 回关 would no longer match this fan
  // after the follow, so the entry is found again by its name.
  const same = entries(page, '粉丝').filter({ hasText: name })
  await same.getByRole('button', { name: '回关' }).dblclick()
  await same.getByRole('button', { name: '相互关注' }).click()
  await confirm(page, '取消')
  // Two requests came from the author page, one of them refused. The double click adds one, not
  // two.
  await expect.poll(() => sandbox.requests(FOLLOW)).toHaveLength(3)
  expect(await sandbox.requests(CANCEL)).toEqual([])

  await page.getByRole('tab', { name: '关注' }).click()
  await page.getByRole('tabpanel', { name: '关注' }).getByText('该用户相关信息不可见').waitFor()
  // The hidden list is not even requested; the message comes from the privacy settings alone.
  expect(await sandbox.requests('/tour/follow/')).toEqual([])
})

test('an author who has nothing yet has zeros, and an icon in place of a picture, also where their content is', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  // No counts at all are sent, so the zeros must come from the page itself.
  const data = { storeUserQueryVo: { id: 20_008, nickname: '新来的' } }
  await sandbox.steer('answers', { path: '/tour/api/indexBlogger', body: { status: 200, msg: '', data } })
  await page.route('**/tour/**', async (route) => {
    const response = await route.fetch()
    // The key stays and its string becomes null: "userAvatar":"a.png" turns into
    // "userAvatar":null. Keys that are exactly avatar match too.
    const body = (await response.text()).replaceAll(/"(avatar|\w+Avatar)":"[^"]*"/g, '"$1":null')
    await route.fulfill({ response, body })
  })
  // Pages that are covered are inert, so this finds icons on the upper page only.
  const icon = page.locator('[data-route]:not([inert]) .face .icon')
  await sandbox.open(page, '/pages/blogger/blogger?id=20008')
  for (const name of ['关注', '粉丝', '获赞与收藏']) await button(page, `0 ${name}`).waitFor()
  await icon.first().waitFor()
  for (const address of [`article/article?id=${SWAN_MOMENT}`, `article/courseArticle?id=${SLEEPING_MALLARDS}`]) {
    await sandbox.open(page, `/pages/newKnowledge/${address}`)
    await icon.first().waitFor()
  }
})

test('a follow on the author’s page shows on the pages below', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/newKnowledge/article/courseArticle?id=${SLEEPING_MALLARDS}`)
  await page.getByRole('button', { name: /^陆小满/ }).click()
  await expectPage(page, 'blogger/blogger?id=20006')
  await button(page, '关注').click()
  await button(page, '已关注').waitFor()
  await page.goBack()
  await expectPage(page, `newKnowledge/article/courseArticle?id=${SLEEPING_MALLARDS}`)
  // The button below already knows of the follow, so this tap ends it rather than sending a second
  // one.
  await button(page, '已关注').click()
  await button(page, '关注').waitFor()
})

test('an author whom the user stops following leaves the list, and returns when the backend refuses', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/blogger/fensi?param=1')
  for (const left of [0, 1]) {
    // The index grows with the round: whether or not the first button has changed its name by now,
    // the second tap meets another fan.
    await entries(page, '粉丝').getByRole('button', { name: '回关' }).nth(left).click()
    await expect.poll(() => sandbox.requests(FOLLOW)).toHaveLength(left + 1)
  }
  await page.getByRole('tab', { name: '关注' }).click()
  const followed = entries(page, '关注')
  // Since the locator is lazy, it means whichever entry is first at the time of each tap, also
  // after one has left.
  const first = followed.first().getByRole('button', { name: '互相关注' })
  await expect.poll(() => followed.count()).toBe(2)

  await sandbox.steer('answers', { path: CANCEL, body: busy, times: 1 })
  await first.click()
  await confirm(page, '确认')
  await page.getByText('系统繁忙').waitFor()
  // The refused entry is back, so both are there for the next loop, which removes them one at a
  // time: 2, 1, 0.
  await expect.poll(() => followed.count()).toBe(2)
  for (const left of [1, 0]) {
    await first.click()
    await confirm(page, '确认')
    await expect.poll(() => followed.count()).toBe(left)
  }
  await page.getByText('空空如也~~').waitFor()
})
