import { expect, holdBack, test } from './support/app'
import { bodies, button } from './support/forms'

/** Camels: two choices, of which one combination is sold out. */
const CAMELS = '/pages/experience/lineDetail/lineDetail?id=75001'
const CART = '/tour/api/cart/add'
const COLLECT = '/tour/api/line/collect/add'

test('a line is collected, chosen and booked, each once', async ({ page, sandbox }) => {
  await sandbox.signIn(page, '13912345678')
  await sandbox.open(page, CAMELS)
  const collected = await holdBack(page, COLLECT)
  await button(page, '收藏').dblclick()
  await collected()
  await page.getByText('收藏成功').waitFor()
  expect(await button(page, '收藏').getAttribute('aria-pressed')).toBe('true')
  expect(await bodies(sandbox, COLLECT)).toHaveLength(1)

  await button(page, '马上报名').click()
  const sheet = page.getByRole('dialog', { name: '选择商品' })
  await button(page, '+').click()
  await sheet.getByRole('button', { name: '9月26日' }).click()
  const answer = await holdBack(page, CART)
  await button(page, '马上报名').click()
  await sheet.waitFor({ state: 'hidden' })
  await page.getByRole('button', { name: '马上报名' }).click({ force: true })
  await answer()
  await expect.poll(() => page.url()).toContain('order/LineOrderSubmission/index?id=')
  expect(await bodies(sandbox, CART)).toMatchObject([{ type: 'line', productId: 75_001, cartNum: 1, new: 1, merId: 1 }])
})
