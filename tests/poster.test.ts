/*
 * Opens the share sheet for a landmark and for an article in a running app and measures the poster
 * image that comes out. Both tests make the sandbox answer scene pictures with status 500 before
 * the page opens, so the first load already meets the failure. The landmark test then lifts it and
 * retries, while the article test leaves it in place and reads the pixels of the poster.
 */
import type { Page } from 'playwright-core'
import { expect, test } from './support/app'
import { button } from './support/forms'
import { BIRD_ARTICLES } from './support/records'

const SCENES = '/content/scene'
const poster = (page: Page) => page.getByRole('img', { name: '分享海报' })
const sheet = (page: Page) => page.getByRole('dialog', { name: '分享海报' })

test('a landmark becomes a poster; if its picture fails to load, the user can try again', async ({ page, sandbox }) => {
  await sandbox.steer('answers', { path: SCENES, status: 500 })
  await sandbox.open(page, '/pages/explore/childExplore?id=1')
  await page.getByRole('dialog', { name: '青海湖' }).getByRole('button', { name: '分享' }).click()
  const retry = button(page, '重新加载')
  await retry.waitFor()
  await sandbox.steer('answers', { path: SCENES })
  await retry.click()

  await sheet(page).waitFor()
  const size = await poster(page).evaluate((picture: HTMLImageElement) => [picture.naturalWidth, picture.naturalHeight])
  expect(size[0]).toBe(390)
  expect(size[1]).toBeGreaterThan(700)
  // A foldable is opened.
  await page.setViewportSize({ width: 700, height: 800 })
  // The poster is drawn anew for the wider window, which takes a moment, so its width is polled
  // until it goes from 390 to 700.
  await expect.poll(() => poster(page).evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBe(700)
  await page.mouse.click(20, 100)
  await expect.poll(() => sheet(page).isVisible()).toBe(false)
  expect(await poster(page).isVisible()).toBe(true)
})

test('an article becomes a poster, even without its cover', async ({ page, sandbox }) => {
  await sandbox.steer('answers', { path: SCENES, status: 500 })
  await sandbox.open(page, `/pages/newKnowledge/article/courseArticle?id=1007&collectIds=${BIRD_ARTICLES}`)
  await button(page, '分享').click()
  await button(page, '分享海报').click()
  await sheet(page).waitFor()
  // The paper is white, the place of the cover is not, and the poster has text.
  const dots = await poster(page).evaluate((picture: HTMLImageElement) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 390, height: 500 })
    const context = canvas.getContext('2d')!
    context.drawImage(picture, 0, 0)
    const { data } = context.getImageData(39, 240, 312, 200)
    // The data holds four values for a pixel, so `at % 4 === 0` takes the red one and counts a
    // pixel once. The area has 312 × 200 = 62400 pixels, of which more than 1000 must be dark.
    const dark = data.filter((value, at) => at % 4 === 0 && value < 100).length
    return {
      cover: [...context.getImageData(5, 5, 1, 1).data],
      paper: [...context.getImageData(5, 250, 1, 1).data],
      dark,
    }
  })
  expect(dots).toMatchObject({ cover: [238, 242, 236, 255], paper: [255, 255, 255, 255] })
  expect(dots.dark).toBeGreaterThan(1000)
})
