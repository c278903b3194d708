import { expect, test } from './support/app'
import { agree, button, expectPage, fillIn, haveAccount } from './support/forms'

const phone = '13912345678'
const password = 'Heron2026'
const MENU = 'user/accountAndSecurity/index'
const OTHER_LOGINS = 'user/newLogin/otherLogins'
const box = `/pages/stage?name=Authorization&props=${encodeURIComponent('{"deviceType":"手机"}')}`

test('whoever comes to the account menu logged out logs in there, and finds it open', async ({ page, sandbox }) => {
  await haveAccount(sandbox, phone, password)
  await sandbox.open(page, `/pages/${MENU}`)
  await button(page, '去登录').dblclick()
  await expectPage(page, 'user/Login/index')
  await fillIn(page, { 输入手机号码: phone, 填写登录密码: password })
  await button(page, '登录').click()
  await expectPage(page, MENU)

  await button(page, `手机号 ${phone}`).click()
  await page.getByText(`当前绑定的手机号码为`).waitFor()
  await button(page, '取消').click()
  await button(page, '密码修改').click()
  await expectPage(page, `user/accountAndSecurity/setPassword/authentication?phone=${phone}`)
})

test('without a phone number there is no password to set', async ({ page, sandbox }) => {
  await sandbox.signIn(page, phone)
  const nobody = { status: 200, msg: '', data: { uid: 1, phone: '' } }
  await sandbox.steer('answers', { path: '/tour/userinfo', body: nobody })
  await sandbox.open(page, `/pages/${MENU}`)
  await page.evaluate(() => localStorage.setItem('userInfo', '{"uid":1,"phone":""}'))
  await page.reload()
  await button(page, '密码修改 未设置').click()
  await page.getByRole('dialog').getByText('绑定手机号后可设置密码').waitFor()
  await button(page, '确定').click()
  await button(page, '手机号 未绑定').click()
  await expectPage(page, 'user/accountAndSecurity/addNewPhoneNumb')
})

test('on a phone one tap logs in over the page that asks, which stays', async ({ page, sandbox }) => {
  await sandbox.open(page, box)
  await button(page, '去登录').click()
  await button(page, '关闭').click()
  await button(page, '去登录').click()
  await agree(page)
  await button(page, '本机号码一键登录').click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.waitForFunction(() => localStorage.getItem('userInfo'))
  expect(page.url()).toContain('pages/stage')
})

test('where one tap is not possible the other logins open a moment later', async ({ page, sandbox }) => {
  await sandbox.steer('partners', { port: 'signIn', method: 'carrierCheck', error: { code: 30005, message: '' } })
  await sandbox.open(page, box)
  await button(page, '去登录').click()
  await page.getByText('当前环境不支持一键登录').waitFor()
  await expectPage(page, OTHER_LOGINS)
})

test('the older binding page finds the holder of a number', async ({ page, sandbox }) => {
  await sandbox.steer('session', { phone })
  await sandbox.open(page, '/pages/user/BindingPhone/index')
  await fillIn(page, { 填写手机号码: phone })
  await button(page, '获取验证码').click()
  await page.getByText('验证码已发送').waitFor()
  const captcha = await sandbox.lastCode(phone)
  await fillIn(page, { 填写验证码: captcha })
  await button(page, '确认绑定').click()
  await page.waitForURL('**/changeBind?*')
  expect(await page.evaluate(() => history.state.query)).toMatchObject({ phone, captcha })
  const [sent] = await sandbox.requests('/auth/api/oauth/register/verify')
  expect(sent!.body).toEqual({ phone })
})
