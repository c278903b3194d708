/*
 * Drives the account pages in a browser: login, binding a phone, passwords and closing an account.
 * The tests prepare users and partner answers through the sandbox, work the pages by their visible
 * texts, and then check the page reached, the recorded requests or what localStorage holds.
 * Several of them delay or lose an answer, tap twice or change the session midway, to check that
 * nothing is sent twice and that no late answer disturbs another page or user.
 */
import type { Page, Route } from 'playwright-core'
import { ownNumber } from '../sandbox/world/users'
import { expect, loseAnswer, test, type TestSandbox } from './support/app'
import { agree, bodies, button, expectPage, fillIn, haveAccount } from './support/forms'
import { USER } from './support/records'

/**
 * The password that accounts start with. Tests that change it use other ones, so a later login or
 * check can tell old from new.
 */
const password = 'Heron2026'
const MENU = 'user/accountAndSecurity/index'
const OTHER_LOGINS = 'user/newLogin/otherLogins'
const HOME = 'newHome/newHome'
/**
 * The props are JSON inside a query, so they have to be encoded.
 */
const box = `/pages/stage?name=Authorization&props=${encodeURIComponent('{"deviceType":"手机"}')}`

test('a logged-out user can log in on the account menu, which then opens', async ({ page, sandbox }) => {
  await haveAccount(sandbox, USER, password)
  await sandbox.open(page, `/pages/${MENU}`)
  // A double tap has to lead to the login page just as a single one does.
  await button(page, '去登录').dblclick()
  await expectPage(page, 'user/Login/index')
  await fillIn(page, { 输入手机号码: USER, 填写登录密码: password })
  await button(page, '登录').click()
  // The login returns to the page that asked for it, not to the home page.
  await expectPage(page, MENU)

  await button(page, `手机号 ${USER}`).click()
  await page.getByText(`当前绑定的手机号码为`).waitFor()
  await button(page, '取消').click()
  await button(page, '密码修改').click()
  await expectPage(page, `user/accountAndSecurity/setPassword/authentication?phone=${USER}`)
})

test('a user without a phone number cannot set a password', async ({ page, sandbox }) => {
  const entries = (await sandbox.steer('session', { phone: USER })) as object
  // `userInfo` comes after the spread so that it replaces the session's own entry, and it is
  // stored before the page opens.
  await sandbox.keep(page, { ...entries, userInfo: { uid: 1, phone: '' } })
  await sandbox.open(page, `/pages/${MENU}`)
  // The button's name includes the state, so this also checks that the password is shown as not
  // set.
  await button(page, '密码修改 未设置').click()
  await page.getByRole('dialog').getByText('绑定手机号后可设置密码').waitFor()
  await button(page, '确定').click()
  await button(page, '手机号 未绑定').click()
  await expectPage(page, 'user/accountAndSecurity/addNewPhoneNumb')
})

test('on a phone, one tap logs in over the page that needs the login', async ({ page, sandbox }) => {
  await sandbox.open(page, box)
  await button(page, '去登录').click()
  // Closing the dialog must not keep it from opening a second time.
  await button(page, '关闭').click()
  await button(page, '去登录').click()
  await agree(page)
  await button(page, '本机号码一键登录').click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // The address is checked only once the login is stored; before that, the page would not have had
  // the chance to leave.
  await page.waitForFunction(() => localStorage.getItem('userInfo'))
  expect(page.url()).toContain('pages/stage')
})

test('where a login by one tap is not possible, the other logins open a moment later', async ({ page, sandbox }) => {
  // Set before the tap, so that the first attempt already meets the error.
  await sandbox.steer('partners', { port: 'signIn', method: 'carrierCheck', error: { code: 30005, message: '' } })
  await sandbox.open(page, box)
  await button(page, '去登录').click()
  await page.getByText('当前环境不支持一键登录').waitFor()
  await expectPage(page, OTHER_LOGINS)
})

test('the older binding page finds the holder of a number', async ({ page, sandbox }) => {
  await sandbox.steer('session', { phone: USER })
  await sandbox.open(page, '/pages/user/BindingPhone/index')
  await fillIn(page, { 填写手机号码: USER })
  await button(page, '获取验证码').click()
  await page.getByText('验证码已发送').waitFor()
  // Read after the notice, when the code has been sent.
  const captcha = await sandbox.lastCode(USER)
  await fillIn(page, { 填写验证码: captcha })
  await button(page, '确认绑定').click()
  await page.waitForURL('**/changeBind?*')
  expect(await page.evaluate(() => history.state.query)).toMatchObject({ phone: USER, captcha })
  const [sent] = await sandbox.requests('/auth/api/oauth/register/verify')
  // `toEqual` allows no further field, so the request carries the number alone.
  expect(sent!.body).toEqual({ phone: USER })
})

test('a password is set with a code and changed with the old password, even when the answer is lost', async ({
  page,
  sandbox,
}) => {
  await haveAccount(sandbox, USER, password)
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/${MENU}`)
  await button(page, '密码修改').click()
  await button(page, '手机验证码验证').click()
  await button(page, '获取验证码').click()
  await page.getByText('剩余').waitFor()
  // The countdown can show before the code is there, so the test polls for it.
  await expect.poll(() => sandbox.lastCode(USER)).not.toBe('')
  // A wrong code has to leave the form usable, as the right one is typed into it next.
  await fillIn(page, { 填写验证码: '000000' })
  await button(page, '确认').click()
  await page.getByText('验证码错误或已失效').waitFor()
  await fillIn(page, { 填写验证码: await sandbox.lastCode(USER) })
  await button(page, '确认').click()
  // 'abc1234' has 7 characters, one less than `alpha_pws` asks for. The repetition differs too,
  // but the message about the password is the one expected.
  await fillIn(page, { 输入新的密码: 'abc1234', 再次输入密码: 'Crane2026' })
  await button(page, '完成').click()
  await page.getByText('密码必须由大小写字母').waitFor()
  // Only the first field is filled again; the repetition still holds 'Crane2026'.
  await fillIn(page, { 输入新的密码: 'Crane2026' })
  await button(page, '完成').click()
  await expectPage(page, MENU)

  await button(page, '密码修改').click()
  await button(page, '原密码验证').click()
  // The first half of the test has replaced `password`, so it is now a wrong old password.
  await fillIn(page, { 输入原密码: password, 输入新的密码: 'Egret2026', 再次输入密码: 'Egret2026' })
  await button(page, '完成').click()
  await page.getByText('原密码不正确').waitFor()
  await fillIn(page, { 输入原密码: 'Crane2026' })
  await loseAnswer(page, '/resetPwd')
  await button(page, '完成').dblclick()
  await expectPage(page, MENU)
  // Counts the requests to this path in the whole test, so one more from the double tap would
  // show.
  expect(await sandbox.requests('/auth/api/oauth/resetPwd')).toHaveLength(2)
})

/** Saves a first password and holds back the backend's answer. */
async function saveSlowly(page: Page, sandbox: TestSandbox): Promise<Route> {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/${MENU}`)
  await button(page, '密码修改 未设置').click()
  await fillIn(page, { 输入新的密码: password, 再次输入密码: password })
  // The route is set before the tap, so that the request cannot slip past. The promise resolves
  // with the held request, which stays open until the caller fulfils it.
  const asked = new Promise<Route>((held) => void page.route('**/setPwd', held))
  await button(page, '完成').click()
  return asked
}
/**
 * A missing entry is read as the text 'null' and so gives null.
 */
const userInfo = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem('userInfo') ?? 'null'))

test('a password that is saved late closes no other page', async ({ page, sandbox }) => {
  const save = await saveSlowly(page, sandbox)
  await page.goBack()
  await button(page, '登录设备信息').click()
  await page.getByText('本机').waitFor()
  // The answer arrives while the page with the devices is open.
  await save.fulfill({ json: { status: 200 } })
  // Waiting for the stored flag makes sure that the late answer has been handled before the pages
  // are checked.
  await expect.poll(() => userInfo(page)).toMatchObject({ hasPassword: true })
  // One step back reaches the menu only if the late answer has not closed a page already.
  await button(page, '返回').click()
  await expectPage(page, MENU)
})

test('a password that is saved after a logout does not bring the user back', async ({ page, sandbox }) => {
  const save = await saveSlowly(page, sandbox)
  // The session ends while the save is still waiting for its answer.
  await sandbox.signOutElsewhere(page)
  await save.fulfill({ json: { status: 200 } })
  // Once this notice is gone the answer has been handled; an earlier look at the storage would
  // prove nothing.
  await page.getByText('保存中...').waitFor({ state: 'detached' })
  expect(await userInfo(page)).toBeNull()
})

test('a forgotten password is replaced, and the login follows', async ({ page, sandbox }) => {
  await haveAccount(sandbox, USER, password)
  await sandbox.open(page, '/pages/user/setPassword/forgetPwOne')
  await fillIn(page, { 手机号: USER })
  await button(page, '下一步').click()
  await page.getByText(`验证码已发送至 +86 ${USER}`).waitFor()
  // The code is left empty here. The next form opens all the same, and only its submission asks
  // for the code.
  await button(page, '下一步').click()
  await fillIn(page, { '请输入新密码(6-20位英文或数字)': 'Crane2026', 请再次输入新密码: 'Crane2026' })
  await button(page, '确认修改').click()
  await page.getByText('请输入验证码').waitFor()
  await button(page, '返回').click()
  await button(page, '获取验证码').click()
  await page.getByText('剩余').waitFor()
  await fillIn(page, { 验证码: await sandbox.lastCode(USER) })
  await button(page, '下一步').click()
  await fillIn(page, { '请输入新密码(6-20位英文或数字)': 'Crane2026', 请再次输入新密码: 'Crane2026' })
  await button(page, '确认修改').click()
  await expectPage(page, 'user/Login/index')
  // Logging in with the new password proves that the backend has stored it.
  await fillIn(page, { 输入手机号码: USER, 填写登录密码: 'Crane2026' })
  await button(page, '登录').click()
  await expectPage(page, HOME)
})

test('an account is closed with a reason and ordered pictures, even when the answer is lost', async ({
  page,
  sandbox,
}) => {
  // The content of each file is its own name, so that the uploaded pictures can be told apart
  // later.
  const file = (name: string) => ({ name, mimeType: 'image/png', buffer: Buffer.from(name) })
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/unsubscribe/canceApplication/indexOne')
  await page.getByText('139****5678').waitFor()
  expect(await button(page, '下一步').isDisabled()).toBe(true)
  // The code arrives before the answer to its request.
  await sandbox.steer('answers', { path: '/auth/api/oauth/register/verify', delay: 1000, times: 1 })
  await button(page, '获取验证码').click()
  await expect.poll(() => sandbox.lastCode(USER)).not.toBe('')
  const captcha = await sandbox.lastCode(USER)
  await fillIn(page, { 填写验证码: captcha })
  await button(page, '下一步').click()
  await agree(page)
  await button(page, '下一步').click()

  await button(page, '提交').click()
  await page.getByText('注销原因必选！').waitFor()
  await page.getByText('其它原因').click()
  await fillIn(page, { '请详细描述原因,以便我们更好地服务~': '换号码了' })
  // Listens before the click that opens the chooser. Awaiting it on this line would block, since
  // the click comes after.
  const chooser = page.waitForEvent('filechooser')
  await button(page, '添加图片').click()
  await (await chooser).setFiles(['one.png', 'two.png', 'three.png'].map(file))
  // The third picture has to be there before one is deleted.
  await button(page, '图片3').waitFor()
  // `nth` counts from zero, so this deletes 'two.png'.
  await button(page, '删除图片').nth(1).click()
  await loseAnswer(page, '/tour/logOff')
  await button(page, '提交').dblclick()
  await expectPage(page, 'user/User/index')

  const [sent, ...more] = await bodies(sandbox, '/tour/logOff')
  // Neither the double tap nor the lost answer may lead to a second request.
  expect(more).toEqual([])
  // The code was typed on the first page and has to reach the request of the last one.
  expect(sent).toMatchObject({ account: USER, captcha, reason: '3', reasonAdditional: '换号码了' })
  const pictures = (sent as { picture: string }).picture.split(',')
  // `Promise.all` keeps the order of the addresses, so the comparison below also checks the order
  // of the pictures.
  const contents = await Promise.all(pictures.map(async (url) => (await fetch(url)).text()))
  expect(contents).toEqual(['one.png', 'three.png'])
  expect(await page.evaluate(() => localStorage.getItem('login_status'))).toBeNull()
  // A new account with the same number has nothing of the old one.
  expect(await sandbox.steer('session', { phone: USER })).toMatchObject({ uid: 10_002 })
})

const LAST_STEP = `user/unsubscribe/canceApplication/indexThree?phone=${ownNumber}`

test('an account form closes when another user logs in, and stays when its own user logs in again', async ({
  page,
  sandbox,
}) => {
  // The login by one tap gives this same number until the partner is told otherwise, so the first
  // login below brings back the same user.
  await sandbox.signIn(page, ownNumber)
  await sandbox.open(page, `/pages/${LAST_STEP}`)
  await page.getByText('其它原因').click()
  // Without `times` the refusal holds for both submissions in this test.
  await sandbox.steer('answers', { path: '/tour/logOff', status: 401 })
  const logInAgain = async () => {
    await button(page, '提交').click()
    await button(page, '确定').click()
    await page.getByText('我已阅读并同意').click()
    await button(page, '本机号码一键登录').click()
  }
  await logInAgain()
  await expectPage(page, LAST_STEP)
  // The chosen reason is still there, so the form was kept and not opened anew.
  expect(await page.getByRole('radio', { name: '其它原因' }).isChecked()).toBe(true)

  // From here on the login by one tap gives another number, and so another user.
  await sandbox.steer('partners', {
    port: 'cloud',
    method: 'getPhoneNumber',
    result: { data: { phoneNumber: '13800000001' } },
  })
  await logInAgain()
  await expectPage(page, HOME)
  // One request for each tap on the submit button: the form is not sent by itself after a login.
  expect(await bodies(sandbox, '/tour/logOff')).toHaveLength(2)
})

test('an account form closes when another user logs in in another window', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/unsubscribe/canceApplication/indexOne')
  await page.getByText('139****5678').waitFor()
  // Nothing is tapped on this page; the change of user alone has to close the form.
  await sandbox.signInElsewhere(page, '13800000001')
  await expectPage(page, HOME)
})
