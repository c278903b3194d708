/*
 * Enters text as a phone's keyboard would, then checks what becomes of it. The comment and address
 * tests wait for a sign on the page that sending worked, and only then read the request bodies
 * that reached the sandbox. The code test looks at the field alone, and the editor test at where a
 * bar is drawn.
 */
import { expect, test } from './support/app'
import { bodies, button, expectPage, field } from './support/forms'
import { compose, KEYBOARD, moveWindowUp, showKeyboard } from './support/keyboard'
import { SLEEPING_MALLARDS, USER } from './support/records'
import { show } from './support/stage'

// In the second row 146 letters are there already, so 4 of the 9 in "Wonderful" fit into 150 and
// "Wond" is the end that must arrive.
test.for([
  ['is sent with the word that the keyboard still underlines', '', 'Wonderful'],
  ['ends after 150 letters, also in the middle of such a word', '早'.repeat(146), 'Wond'],
] as const)('a comment %s', async ([, before, end], { page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await show(sandbox, page, 'commentSheet', { id: SLEEPING_MALLARDS, type: 'courseArticle' })
  await button(page, '有爱评论，说点好听的～').tap()
  await page.getByRole('textbox', { name: '有爱评论' }).fill(before)
  await compose(page, 'Wonderful')
  await button(page, '发布').tap()
  await page
    .getByRole('article')
    .filter({ hasText: before + end })
    .waitFor()
  // The lengths of the lists are compared too, so a comment sent twice fails here.
  expect(await bodies(sandbox, '/tour/api/course/comment')).toMatchObject([{ content: before + end }])
})

test('the first tap above the keyboard counts, and a number loses the blanks that are not seen', async ({
  page,
  sandbox,
}) => {
  await showKeyboard(page)
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/shippingAddress/addShippingAddress?id=1')
  // The escapes are invisible direction marks. Without them and the three blanks, 11 digits are
  // left.
  await field(page, '联系电话：').fill('\u202d169 1234 5678\u202c ')
  // The page ends above the keyboard.
  await expect
    .poll(async () => (await page.locator('[data-route]:not([inert])').boundingBox())!.height)
    .toBe(844 - KEYBOARD)
  // Tapped just once: if this tap did no more than close the keyboard, the message awaited next
  // would not appear.
  await button(page, '立即保存').tap()
  await page.getByText('修改成功').waitFor()
  expect(await bodies(sandbox, '/tour/address/edit')).toMatchObject([{ phone: '16912345678' }])
})

test('a pasted code loses its blank and none of its digits, and a longer one can not be typed', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/unsubscribe/canceApplication/indexOne')
  const code = field(page, '填写验证码')
  await code.focus()
  // Arrives in one piece, as a paste does. Cut to six characters before the blank goes, it would
  // end as 37836.
  await page.keyboard.insertText('378 368')
  await page.keyboard.type('9')
  expect(await code.inputValue()).toBe('378368')
})

test('the bar of the editor stays right above the keyboard, also when the window moves up', async ({
  page,
  sandbox,
}) => {
  await showKeyboard(page)
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/public/index')
  const tags = button(page, '标签')
  const top = async () => (await tags.boundingBox())!.y
  const isRaised = async () => (await top()) < 844 - KEYBOARD
  await field(page, '填写标题').tap()
  await expect.poll(isRaised).toBe(true)
  await page.getByRole('textbox', { name: '正文' }).tap()
  await page.keyboard.type('早')
  expect(await isRaised()).toBe(true)
  const before = await top()
  await moveWindowUp(page, 100)
  // The window moved up by 100, so within it the bar must stand 100 lower to stay at the keyboard.
  await expect.poll(top).toBe(before + 100)
  await tags.tap()
  await expectPage(page, 'public/label-page?index=2&name=tag')
})
