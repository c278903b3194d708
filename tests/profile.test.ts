/*
 * Checks the profile, the settings and the login of a user, mostly at moments when an answer is
 * late, refused or meant for somebody who has left. `openProfile` stores a login with a complete
 * profile, so that a single tap on 保存修改 sends it. Several tests hold an answer back, wait until it
 * has been asked for, change the user or the page, and only then let it come. The results are read
 * from the page and from the requests in the sandbox.
 */
import type { Page } from 'playwright-core'
import { expect, holdBack, test, type TestSandbox } from './support/app'
import { bodies, button, expectPage, field } from './support/forms'
import { OTHER_USER, USER } from './support/records'

const busy = { status: 500, msg: '系统繁忙', data: null }

test("the user's portrait comes once the network is back", async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await page.route('**/content/**', (route) => route.abort())
  await sandbox.open(page, '/pages/user/User/index')
  const portrait = page.getByRole('button', { name: /^自然旅人/ }).locator('.face')
  await expect.poll(() => portrait.getAttribute('class')).toContain('broken')
  // Pictures must get through again before the device reports its network, because that report is
  // what makes the app load the portrait once more.
  await page.unroute('**/content/**')
  await sandbox.steer('device', { networkType: '4g' })
  await expect.poll(() => portrait.getAttribute('class')).toContain('shown')
})

test('a profile is saved whole or not at all, and earns its points once', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/User/index')
  await page.getByText('自然旅人5678').click()
  await field(page, '昵称').fill('  ')
  await button(page, '保存修改').click()
  await page.getByText('用户昵称不能为空').waitFor()
  await field(page, '昵称').fill(' 山雀 ')
  await button(page, '保存修改').click()
  await page.getByText('性别不能为空').waitFor()
  await page.getByRole('button', { name: /^性别/ }).click()
  await button(page, '女').click()
  await page.getByRole('button', { name: /^生日/ }).click()
  // A round taps 确定 only if the button is there, and the loop ends when the date shows. Nothing is
  // turned in the picker, so 1998-10-17 is the date it offers by itself.
  await expect
    .poll(async () => {
      if (await button(page, '确定').count()) await button(page, '确定').click()
      return page.getByText('1998-10-17').count()
    })
    .toBe(1)
  await field(page, '用户描述').fill('早起的人')

  // Only the first save fails, at the birthday. The page must stay open for a second try, and the
  // two saves together may ask for the points just once.
  await sandbox.steer('answers', { path: '/tour/user/updateBirthday', body: busy, times: 1 })
  await button(page, '保存修改').click()
  await page.getByText('系统繁忙').waitFor()
  await expectPage(page, 'user/PersonalData/index')
  await button(page, '保存修改').click()
  await expectPage(page, 'user/User/index')
  await page.getByText('山雀', { exact: true }).waitFor()
  expect(await bodies(sandbox, '/tour/user/incomeIntegral', 1)).toHaveLength(1)
})

/** Opens the profile of a user who can save it at once. Answers the user's login. */
async function openProfile(page: Page, sandbox: TestSandbox): Promise<string> {
  const entries = (await sandbox.steer('session', { phone: USER })) as { userInfo: object; token: string }
  const complete = { nickname: '山雀', sex: '女', birthday: '1998-10-17', description: '早起的人' }
  // `userInfo` comes after the spread because it replaces the one in `entries`. The inner spread
  // keeps the other fields of the user.
  await sandbox.keep(page, { interestFlag: true, ...entries, userInfo: { ...entries.userInfo, ...complete } })
  await sandbox.open(page, '/pages/user/PersonalData/index')
  return entries.token
}

test.for(['updateBirthday', 'incomeIntegral'])(
  'a save that waits for %s never changes the next user',
  async (waitsFor, { page, sandbox }) => {
    const token = await openProfile(page, sandbox)
    const answer = await holdBack(page, `/tour/user/${waitsFor}`)
    await button(page, '保存修改').click()
    await answer.asked()
    await sandbox.signInElsewhere(page, OTHER_USER)
    // The form has to turn to the new user before the held answer comes, so that the rest of the
    // save runs under the wrong login if nothing stops it.
    await expect.poll(() => field(page, '昵称').inputValue()).not.toBe('山雀')
    await answer.letCome()
    const sent = [...(await sandbox.requests('/tour/user/update')), ...(await sandbox.requests('/tour/user/income'))]
    // A request with another token would be a part of the old save, sent in the name of the new
    // user.
    expect(sent.filter(({ headers }) => headers.authorization !== `Bearer ${token}`)).toEqual([])
  },
)

test.for(['user/PersonalData/index', 'user/signIn/SignRecord/index', 'blogger/blogger?id=20008'])(
  'a logout in another window leaves nothing of the user on %s',
  async (address, { page, sandbox }) => {
    await sandbox.signIn(page, USER)
    await sandbox.open(page, `/pages/${address}`)
    await sandbox.signOutElsewhere(page)
    await button(page, '去登录').waitFor()
    // The wait for 去登录 comes first, because `count` takes the page as it is. The anchors apply to
    // 关注 only, so a longer label that contains the word does not count.
    expect(
      await page
        .getByRole('button', { name: /保存修改|^关注$/ })
        .or(page.getByRole('listitem'))
        .count(),
    ).toBe(0)
  },
)

test('a logout in another window keeps a form that the user fills in, but not the pages below it', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/shippingAddress/shippingAddress')
  await button(page, '新增收货地址').click()
  await field(page, '收货人：').fill('山雀')
  await sandbox.signOutElsewhere(page)
  expect(await field(page, '收货人：').inputValue()).toBe('山雀')
  // The form was spared, but the address list under it was not: going back must show the request
  // to log in.
  await page.goBack()
  await button(page, '去登录').waitFor()
})

test('a user whose login has run out can log out, and is not asked to log in for that', async ({ page, sandbox }) => {
  await openProfile(page, sandbox)
  await sandbox.steer('answers', { path: '/auth/token/appLogout', status: 401 })
  await button(page, '退出登录').click()
  await button(page, '确定').click()
  await page.getByText('未登录').waitFor()
  // The refused logout must still end the login on the device, and the 401 must not bring up a
  // dialog about logging in.
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test('a user who has opened another page while the profile is saved stays there', async ({ page, sandbox }) => {
  await openProfile(page, sandbox)
  const answer = await holdBack(page, '/tour/user/updateNickName')
  await button(page, '保存修改').click()
  await answer.asked()
  await sandbox.tapNotification({ kind: 'landmark', id: 7 })
  await expectPage(page, 'explore/exploreDetail?id=7')
  await answer.letCome()
  // The saved profile closes although another page lies above it. The address is checked again
  // afterwards, because closing it must not take the user away from the landmark.
  await page.locator('[data-route="pages/user/PersonalData/index"]').waitFor({ state: 'detached' })
  await expectPage(page, 'explore/exploreDetail?id=7')
})

test('a new avatar is cut out of a picture that fills the window, even when the code for that is late', async ({
  page,
  sandbox,
}) => {
  // Held before the page opens, so that the code of the cropper cannot arrive early and the
  // loading message is sure to be seen.
  const code = await holdBack(page, '/assets/Cropper')
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/PersonalData/index')
  await button(page, '更换头像').click()
  await button(page, '相册选取').click()
  const chooser = page.waitForEvent('filechooser')
  await button(page, '允许').click()
  const answer = await fetch(`${sandbox.url}content/scene/day-hills-water-1.jpg?imageView2/2/w/90/format/jpg`)
  const buffer = Buffer.from(await answer.arrayBuffer())
  await (await chooser).setFiles({ name: 'day.jpg', mimeType: 'image/jpeg', buffer })
  await code.asked()
  await page.getByText('加载中...').waitFor()
  await code.letCome()
  const cropper = page.getByRole('dialog', { name: '裁剪图片' })
  // Without a box the width is undefined, and the poll goes on until the cropper is there and as
  // wide as the window.
  await expect.poll(async () => (await cropper.boundingBox())?.width).toBe(page.viewportSize()!.width)
  await button(page, '完成').click()
  await expect.poll(async () => (await sandbox.requests('/bucket')).length).toBeGreaterThan(0)
})

test('a refused push switch goes back, and the record keeps all others', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/setPrivacy/index')
  const moments = page.getByRole('switch', { name: '允许动态内容推送' })
  await expect.poll(() => moments.getAttribute('aria-checked')).toBe('true')
  await sandbox.steer('answers', { path: '/tour/api/user/push/set', body: busy, times: 1 })
  await moments.click()
  // The message shows that the refusal has arrived. Without this wait, the check below could read
  // the state from before the tap.
  await page.getByText('系统繁忙').waitFor()
  await expect.poll(() => moments.getAttribute('aria-checked')).toBe('true')
  await moments.click()
  // In this record 1 means off and 0 means on, so switching moments off sends `momentSwitch: 1`.
  // The other settings go along with their old values.
  await expect
    .poll(async () => (await bodies(sandbox, '/tour/api/user/push/set')).at(-1))
    .toMatchObject({ momentSwitch: 1, dailySwitch: 0, systemSwitch: 0, isHiddenFromFans: true })
})

test('a user who has never changed a setting has the usual ones, and can change them', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // A successful answer without a record, as distinct from a failed one: the switches must be
  // usable and show their defaults.
  const none = { status: 200, msg: '', data: null }
  for (const path of ['/tour/api/user/push/getInfo', '/tour/get/user/recommend']) {
    await sandbox.steer('answers', { path, body: none })
  }
  // The state is part of the search, so waiting for such a switch also waits until it is enabled
  // and set as expected.
  const ownSwitch = (name: string, checked: boolean) => page.getByRole('switch', { name, checked, disabled: false })
  await sandbox.open(page, '/pages/user/setPersonizedRecommend/index')
  await ownSwitch('动态内容开启个性化推荐', false).waitFor()
  await sandbox.open(page, '/pages/user/setPrivacy/followFans')
  await ownSwitch('显示我的关注列表', false).waitFor()
  await sandbox.open(page, '/pages/user/setPrivacy/index')
  await ownSwitch('允许动态内容推送', true).click()
  await expect
    .poll(async () => (await bodies(sandbox, '/tour/api/user/push/set')).at(-1))
    .toMatchObject({ momentSwitch: 1, courseSwitch: 0 })
})

test('two authors can leave the blacklist at the same time', async ({ page, sandbox }) => {
  for (const authorId of [20_001, 20_002])
    await sandbox.askElsewhere(USER, '/tour/api/dislike/add', { feedbackType: 'author', authorId })
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/setPrivacy/blacklist')
  const removed = await holdBack(page, '/tour/api/dislike/remove')
  const unblock = button(page, '解除拉黑')
  await unblock.last().click()
  await removed.asked()
  // Last and then first reaches two different authors, whether or not the first one tapped has
  // already left the list.
  await unblock.first().click()
  await removed.letCome()
  await page.getByText('没有拉黑的用户').waitFor()
  expect(await sandbox.requests('/tour/api/dislike/remove')).toHaveLength(2)
})
