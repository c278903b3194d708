import type { Page } from 'playwright-core'
import { expect, test } from './support/app'
import { button } from './support/forms'

const COVER = '/content/scene/dawn-peaks-water-swan-1.jpg'
const poster = (page: Page) => page.getByRole('img', { name: '分享海报' })
const sheet = (page: Page) => page.getByRole('dialog', { name: '分享海报' })

test('a landmark becomes a poster; without its picture there is a second try', async ({ page, sandbox }) => {
  await sandbox.steer('answers', { path: COVER, status: 500 })
  await sandbox.open(page, '/pages/explore/childExplore?id=1')
  await page.getByRole('dialog', { name: '青海湖' }).getByRole('button', { name: '分享' }).click()
  const retry = button(page, '重新加载')
  await retry.waitFor()
  await sandbox.steer('answers', { path: COVER })
  await retry.click()

  await sheet(page).waitFor()
  const size = await poster(page).evaluate((picture: HTMLImageElement) => [picture.naturalWidth, picture.naturalHeight])
  expect(size[0]).toBe(390)
  expect(size[1]).toBeGreaterThan(700)
  await page.mouse.click(20, 100)
  await expect.poll(() => sheet(page).isVisible()).toBe(false)
  expect(await poster(page).isVisible()).toBe(true)
})
