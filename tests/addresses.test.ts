/*
 * Drives the list and the form of shipping addresses in a browser, against a sandbox that can
 * lose, delay or fail chosen answers. Each test signs in first and arranges its fault before the
 * step that sends the request, since a fault set later could miss it. The outcome is read from the
 * page and, for saving, also from the request bodies that the sandbox recorded.
 */
import { expect, holdBack, loseAnswer, test } from './support/app'
import { bodies, button, expectPage, field, fillIn } from './support/forms'
import { USER } from './support/records'

const LIST = 'user/shippingAddress/shippingAddress'

test('an address is added once though an answer is lost, changed without its region, and deleted', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, `/pages/${LIST}`)
  await button(page, '新增收货地址').click()
  await fillIn(page, { '收货人：': '沈', '联系电话：': '12912345678' })
  await button(page, '立即保存').click()
  await page.getByText('姓名长度须为2到16个字符').waitFor()
  await fillIn(page, { '收货人：': '沈青', '联系电话：': '16912345678', '详细地址：': '湖滨路' })
  await button(page, '立即保存').click()
  await page.getByRole('alert').getByText('请选择地址').waitFor()
  await page.getByRole('combobox').click()
  for (const name of ['青海省', '西宁市', '湟中区']) await page.getByRole('menuitemradio', { name }).click()
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
  await loseAnswer(page, '/tour/address/edit')
  await button(page, '立即保存').dblclick()
  await page.getByText('请检查网络情况').waitFor()
  await field(page, '详细地址：').fill('湖滨路1号')
  await button(page, '立即保存').click()

  await expectPage(page, LIST)
  const row = page.getByRole('button', { name: /沈青/ })
  await row.getByText('青海省 西宁市 湟中区 湖滨路1号').waitFor()
  await row.click()
  await expect.poll(() => page.getByRole('combobox').inputValue()).toBe('青海省 西宁市 湟中区')
  await field(page, '详细地址：').fill('湖滨路2号')
  await page.getByText('设置为默认地址').click()
  await button(page, '立即保存').click()
  await row.getByText('默认').waitFor()

  const region = { province: '青海省', city: '西宁市', district: '湟中区' }
  const saved = { real_name: '沈青', phone: '16912345678', post_code: '' }
  // The form sends city_id only with a region that was picked in it. The later edit leaves the
  // region alone and sends just the three names.
  const added = { ...saved, address: { ...region, city_id: '630100' }, is_default: false }
  // Six taps on save give three bodies: the two that failed validation and the second half of the
  // double click send nothing. The retry carries id 101 although the first answer was lost, so it
  // changes the stored address instead of adding a twin.
  expect(await bodies(sandbox, '/tour/address/edit')).toEqual([
    { ...added, detail: '湖滨路' },
    { ...added, id: 101, detail: '湖滨路1号' },
    { ...saved, id: '101', address: region, detail: '湖滨路2号', is_default: true },
  ])

  await row.click()
  await button(page, '删除地址').click()
  await button(page, '确定').click()
  await expectPage(page, LIST)
  await row.waitFor({ state: 'detached' })
})

test('the form of an address that was saved closes below the page that the user has opened since', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page, USER)
  await sandbox.open(page, '/pages/user/shippingAddress/addShippingAddress?id=1')
  const answer = await holdBack(page, '/tour/address/edit')
  await button(page, '立即保存').click()
  // The save has to be under way before another page opens on top; otherwise the form would not be
  // waiting below it.
  await answer.asked()
  await sandbox.tapNotification({ kind: 'landmark', id: 7 })
  await expectPage(page, 'explore/exploreDetail?id=7')
  await answer.letCome()
  await page.locator('[data-route$=addShippingAddress]').waitFor({ state: 'detached' })
  // Checked again after the form has gone, because closing it must not take the upper page along.
  await expectPage(page, 'explore/exploreDetail?id=7')
})

test('an address that failed to load does not show as an empty form', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  // Only the first request fails, so the reload button gets the real address.
  await sandbox.steer('answers', { path: '/tour/address/detail', status: 500, times: 1 })
  await sandbox.open(page, '/pages/user/shippingAddress/addShippingAddress?id=1')
  await button(page, '重新加载').click()
  await expect.poll(() => field(page, '收货人：').inputValue()).toBe('周予安')
})
