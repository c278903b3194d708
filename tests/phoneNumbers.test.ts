/*
 * Plays a user who changes, appeals, moves or first binds a phone number, and checks the pages
 * shown as well as the request bodies that reach the sandbox backend. The extended fixture signs
 * in and opens the account menu, and the tests start from the page it returns. The helpers build
 * on one another: reachNewNumber opens the change page, proves the old number through proveNumber
 * and returns the code used, which a later request must repeat. A code has to be requested on the
 * page before the sandbox can be asked for it. Most flows end in expectMenu, which reads the bound
 * number from the menu.
 */
import type { Page, Route } from 'playwright-core'
import { expect, holdBack, loseAnswer, test as base, type TestSandbox } from './support/app'
import { bodies, button, expectPage, field, fillIn } from './support/forms'
import { USER } from './support/records'

const free = '13612345678'
const held = '13712345678'
const FOLDER = 'user/accountAndSecurity'
const MENU = `${FOLDER}/index`
const STEP = '/tour/user/updatePhone/step'
const BIND = `${STEP}4`

/** A signed-in user on the account menu. `held` is the number of another user. */
const test = base.extend('menu', async ({ page, sandbox }) => {
  await sandbox.steer('session', { phone: held })
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/${MENU}`)
  // The label carries the number, so this wait also shows that the account has loaded before a
  // test taps.
  await button(page, `手机号 ${USER}`).waitFor()
  return page
})

async function openChange(page: Page): Promise<void> {
  await button(page, `手机号 ${USER}`).click()
  await button(page, '更换').click()
  await page.getByText('现手机号验证').waitFor()
}

/**
 * Serves the old and the new number alike, since both pages label their fields the same. The code
 * is returned so that a test can look for it in the request bodies.
 */
async function proveNumber(page: Page, sandbox: TestSandbox, number: string): Promise<string> {
  await fillIn(page, { 输入手机号码: number })
  await button(page, '获取验证码').click()
  // The button changes its label to one that starts with 剩余 after the request. Reading the code
  // before that could find none, or an earlier one.
  await page.getByRole('button', { name: /^剩余/ }).waitFor()
  const captcha = await sandbox.lastCode(number)
  await fillIn(page, { 填写验证码: captcha })
  return captcha
}

/**
 * Has to start on the menu with USER still bound. The returned code belongs to the old number and
 * turns up later as oldCaptcha.
 */
async function reachNewNumber(page: Page, sandbox: TestSandbox): Promise<string> {
  await openChange(page)
  const captcha = await proveNumber(page, sandbox, USER)
  await button(page, '确认').click()
  await page.getByText(`当前手机号为+86 ${USER} 。请输入新手机号`).waitFor()
  return captcha
}

/**
 * The route alone would not show that the binding changed, so the number in the label is awaited
 * too.
 */
const expectMenu = async (page: Page, number: string) => {
  await expectPage(page, MENU)
  await button(page, `手机号 ${number}`).waitFor()
}

test('a new number replaces the old one once both are proven and the new one is known to be free', async ({
  menu,
  sandbox,
}) => {
  const oldCaptcha = await reachNewNumber(menu, sandbox)
  await fillIn(menu, { 输入手机号码: USER, 填写验证码: '123456' })
  await button(menu, '下一步').click()
  await menu.getByText('该手机号与当前绑定的手机号相同').waitFor()

  const captcha = await proveNumber(menu, sandbox, free)
  // The resolver itself serves as the route handler, so the look-up hangs until the test answers
  // it. With times: 1, the repeated look-up goes through to the sandbox.
  const lookUp = new Promise<Route>((asked) => void menu.route(`**${STEP}2?*`, asked, { times: 1 }))
  await button(menu, '下一步').dblclick()
  const confirm = button(menu, '确认')
  // While the look-up is pending the button is busy. The 500 that follows must leave the number
  // unbound, hence the empty list for BIND below.
  await expect.poll(() => confirm.getAttribute('aria-busy')).toBe('true')
  await (await lookUp).fulfill({ status: 500, json: { msg: '系统繁忙' } })
  await menu.getByText('系统繁忙').waitFor()
  expect(await bodies(sandbox, BIND)).toEqual([])

  await loseAnswer(menu, BIND)
  await confirm.click()
  await menu.getByText('更换成功').waitFor()
  await expectMenu(menu, free)
  // One entry in the list means that neither the double tap nor the second try after the 500
  // proved the numbers again. Step 3 carries both codes, step 2 asks about the number and step 4
  // binds it.
  expect(await bodies(sandbox, `${STEP}3`)).toEqual([
    { newCaptcha: captcha, newPhone: free, oldCaptcha, oldPhone: USER },
  ])
  expect(await bodies(sandbox, BIND)).toEqual([{ captcha, phone: free }])
})

test('跳过 skips no check, and every way back is one step long', async ({ menu, sandbox }) => {
  await reachNewNumber(menu, sandbox)
  const skip = menu.locator('[data-route$=editPhoneNumb] .action')
  // The first 跳过 ends in a request for the six-digit code, and the second leads on to the form for
  // the new number. There, 确认 without a number must stop before step 2, which the empty list below
  // confirms.
  await skip.click()
  await menu.getByText('短信验证码已发送，请填写6位数验证码').waitFor()
  await skip.click()
  await menu.getByText('新手机号预填').waitFor()
  await button(menu, '确认').click()
  await menu.getByRole('alert').getByText('请输入手机号码').waitFor()
  await menu.getByText('短信验证码已发送').waitFor()
  expect(await bodies(sandbox, `${STEP}2`)).toEqual([])

  // Two quick taps must go back one page, not two. The heading of the appeal page would be missed
  // if the second tap counted as well.
  await button(menu, '返回').dblclick()
  await menu.getByRole('heading', { name: '手机换绑申诉' }).waitFor()
  await menu.goBack()
  await menu.getByText('现手机号验证').waitFor()
  await button(menu, '返回').dblclick()
  await expectMenu(menu, USER)
})

test('a user who has lost the phone can prove the account by other facts', async ({ menu, sandbox }) => {
  await openChange(menu)
  await button(menu, '现手机号不可用？').click()
  const former = field(menu, '输入历史绑定的手机号码')
  // The field starts with the bound number, and 清空 is absent until the user has typed something
  // else.
  expect([await former.inputValue(), await button(menu, '清空').count()]).toEqual([USER, 0])
  await former.fill('1391234')
  await button(menu, '清空').click()
  await button(menu, '跳过').click()
  await fillIn(menu, { 输入原密码: 'Heron2026' })
  await button(menu, '下一步').click()
  await menu.getByText('请输入账号').waitFor()
  await button(menu, '返回').click()
  await former.fill(USER)
  // The password is not typed again: the first tap returns to the page that asks for it, and the
  // second submits what was entered before.
  await button(menu, '下一步').click()
  await button(menu, '下一步').click()
  await menu.getByText('密码不正确').waitFor()

  // Steered after the wrong password was refused, so the refusal comes from the sandbox's ordinary
  // answer and the success from this one.
  await sandbox.steer('answers', { path: '/tour/user/checkPhone', body: { status: 200, msg: '', data: true } })
  await button(menu, '下一步').click()
  await menu.getByText('新手机号预填').waitFor()
  await button(menu, '手机号仅用于换绑 申诉失败不会用于其他用途').click()
  await menu.getByRole('heading', { name: '手机绑定申诉' }).waitFor()
  await button(menu, '跳过').click()
  await proveNumber(menu, sandbox, free)
  await button(menu, '确认').click()
  await expectMenu(menu, free)
})

test('a number that somebody holds moves only when the user says so', async ({ menu, sandbox }) => {
  // Runs twice, and needs the menu with USER bound each time. 暂不换绑 restores exactly that state in
  // between.
  const findHolder = async () => {
    await reachNewNumber(menu, sandbox)
    await proveNumber(menu, sandbox, held)
    await button(menu, '下一步').click()
    await menu.getByText(`你的手机号 ${held} 已被下方账号绑定`).waitFor()
  }
  await findHolder()
  await button(menu, '暂不换绑').click()
  await expectMenu(menu, USER)
  expect(await bodies(sandbox, BIND)).toEqual([])

  await findHolder()
  const move = button(menu, '换绑')
  // 换绑 comes just before 暂不换绑 in the tab order, so Shift+Tab and Enter open the question by
  // keyboard.
  await button(menu, '暂不换绑').focus()
  await menu.keyboard.press('Shift+Tab')
  await menu.keyboard.press('Enter')
  await button(menu, '确认').waitFor()
  // Shift+Tab moves the focus while the question is open, then Escape closes it. The focus must
  // return to the button that opened it, or keyboard users lose their place.
  for (const key of ['Shift+Tab', 'Escape']) await menu.keyboard.press(key)
  await button(menu, '确认').waitFor({ state: 'hidden' })
  expect(await move.evaluate((element) => element === document.activeElement)).toBe(true)

  await move.click()
  await menu.getByText('原账号Morvatell（账户昵称：自然旅人5678）将无法使用该手机号').waitFor()
  // The first 确认 meets the 500 and the question stays open, so the same button can be tapped
  // again.
  await sandbox.steer('answers', { path: BIND, status: 500, body: { msg: '系统繁忙' }, times: 1 })
  await button(menu, '确认').click()
  await menu.getByText('系统繁忙').waitFor()
  await button(menu, '确认').click()
  await menu.getByText(`已成功将手机号 ${held} 绑定至当前登录账号`).waitFor()
  await menu.goBack()
  await expectMenu(menu, held)
})

test('a late answer about a number opens nothing above the page that the user has opened since', async ({
  menu,
  sandbox,
}) => {
  /** Taps 确认, and a notification before the answer comes. */
  const leaveDuring = async (path: string, id: number) => {
    // The request must be out before the notification is tapped, and the answer released after the
    // new page shows. The second look at the address proves that the late answer did not change
    // it.
    const answer = await holdBack(menu, path)
    await button(menu, '确认').click()
    await answer.asked()
    await sandbox.tapNotification({ kind: 'landmark', id })
    await expectPage(menu, `explore/exploreDetail?id=${id}`)
    await answer.letCome()
    await expectPage(menu, `explore/exploreDetail?id=${id}`)
    await menu.goBack()
  }
  await sandbox.open(menu, `/pages/${FOLDER}/addNewPhoneNumb`)
  await proveNumber(menu, sandbox, held)
  await leaveDuring(`${STEP}2`, 7)
  await expectPage(menu, `${FOLDER}/addNewPhoneNumb`)
  await button(menu, '确认').click()
  await button(menu, '换绑').click()
  // The bind itself succeeds although the user has left, so going back ends on the menu with the
  // moved number.
  await leaveDuring(BIND, 8)
  await expectMenu(menu, held)
})

test('an account without a number gets its first one', async ({ menu, sandbox }) => {
  await sandbox.open(menu, `/pages/${FOLDER}/addNewPhoneNumb`)
  await proveNumber(menu, sandbox, free)
  await button(menu, '确认').click()
  await expectMenu(menu, free)
})

test('the page that moves a number closes for a link, and without a number or a waiting sign-in', async ({
  menu,
  sandbox,
}) => {
  for (const query of ['', `?phone=${held}&captcha=123456&id=10001`, `?phone=${held}&captcha=123456`]) {
    // Started before the page opens, because the page may be gone again before a later look. The
    // promise lives in the current document, so a full reload in between would reject it.
    const gone = menu.evaluate(
      () =>
        new Promise<void>((resolve) => {
          // Removed nodes can be text, which has no dataset, hence the optional chaining. Just
          // direct children of the stack are watched.
          const isGone = ({ removedNodes }: MutationRecord) =>
            [...removedNodes].some((node) => (node as HTMLElement).dataset?.route?.endsWith('changeBind'))
          const watcher = new MutationObserver((changes) => changes.some(isGone) && resolve())
          watcher.observe(document.querySelector('.stack')!, { childList: true })
        }),
    )
    await sandbox.open(menu, `/pages/${FOLDER}/changeBind${query}`)
    await gone
    await expectMenu(menu, USER)
  }
})
