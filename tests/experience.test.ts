/*
 * Walks through the pages for trips: the lists, the login on the way to a trip, the detail page
 * with its tabs, and its pictures. Positions on the screen are measured where the layout matters,
 * and recorded requests show how often a picture was asked for. The device's status bar, failing
 * answers and a tapped notification are steered through the sandbox, while scrolling goes through
 * the real mouse wheel.
 */
import type { Page } from 'playwright-core'
import { expect, test, type TestSandbox } from './support/app'
import { agree, button, expectPage } from './support/forms'
import { WATERBIRDS, WHALE_TRIP } from './support/records'

const DETAIL = '/pages/experienceNew/experienceProductDetail'
const INFO = '/experience/app/experience/getInfo'
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
const currentTab = (page: Page) => page.getByRole('tab', { selected: true }).textContent()
/**
 * Gives the `_retry` mark of each request for a path, with an empty text for a first try, which
 * carries no mark.
 */
const pictures = async (sandbox: TestSandbox, path: string) =>
  (await sandbox.requests(path)).map(({ query }) => query._retry ?? '')

test('a list of trips leads visitors to the login, then to a trip, its operator, and another trip of the operator', async ({
  page,
  sandbox,
}) => {
  await sandbox.open(page, `/pages/experienceNew/sortDetail?source=content&contentId=${WATERBIRDS}&title=水边`)
  await page.getByText('水边', { exact: true }).waitFor()
  const card = page.getByRole('button', { name: /涠洲岛/ })
  // This tap only leads to the login. The trip opens with the second tap, after the login.
  await card.click()
  await agree(page)
  await button(page, '本机号码一键登录').click()
  await card.click()
  await expectPage(page, `experienceNew/experienceProductDetail?id=${WHALE_TRIP}`)
  await page.getByText('¥2,980').waitFor()
  await button(page, '蓝湾海洋课堂').click()
  await expectPage(page, 'operator/operatorDetail?id=5502')
  await page.getByRole('heading', { name: '关于蓝湾海洋课堂' }).waitFor()
  await page.getByRole('button', { name: /赫伦岛/ }).click()
  await expectPage(page, 'experienceNew/experienceProductDetail?id=5021')
})

test('a list begins below its title on a phone with a status bar', async ({ page, sandbox }) => {
  // The title has to begin below these 47 pixels, and the first card below the title's lower edge,
  // which is its `y` plus its height.
  await sandbox.steer('device', { safeTop: 47 })
  await sandbox.open(page, '/pages/experienceNew/sortDetail?id=13')
  const title = await page.getByText('精选自然体验', { exact: true }).boundingBox()
  const firstCard = await page.getByRole('button', { name: /起.人/ }).first().boundingBox()
  expect(title!.y).toBeGreaterThan(47)
  expect(firstCard!.y).toBeGreaterThan(title!.y + title!.height)
})

test('the tabs follow the scrolling, and a tapped tab stays until the user scrolls', async ({ page, sandbox }) => {
  await sandbox.open(page, `${DETAIL}?id=${WHALE_TRIP}`)
  await page.getByRole('heading', { name: '体验亮点' }).waitFor()
  await tab(page, '行程').click()
  await expect
    .poll(async () => (await page.getByRole('heading', { name: '行程安排' }).boundingBox())!.y)
    .toBeLessThan(200)
  expect(await currentTab(page)).toBe('行程')
  // Wheel events go to whatever lies under the pointer, so the pointer has to be over the page's
  // content first.
  await page.mouse.move(200, 500)
  await page.mouse.wheel(0, -5000)
  await expect.poll(() => currentTab(page)).toBe('概览')
  // The distance is far more than needed, so the page stops at its end, where the last tab has to
  // be current.
  await page.mouse.wheel(0, 50_000)
  await expect.poll(() => currentTab(page)).toBe('服务')
  const notice = page.getByRole('button', { name: /出行须知/ })
  await notice.click()
  await page.getByText('鞋：防滑').waitFor()
  await notice.click()
  await page.getByText('鞋：防滑').waitFor({ state: 'detached' })
  await sandbox.sent(`/content/scene/gold-cliffs-sea-whale-${WHALE_TRIP}.jpg`)
  // The home tab has loaded other pictures before.
  const asked = (await sandbox.requests('/content/'))
    .map(({ path }) => path)
    .filter((path) => path.includes(String(WHALE_TRIP)))
  // A set drops repeated paths, so both lists are equal only if no picture of this trip was asked
  // for twice.
  expect(asked).toEqual([...new Set(asked)])
})

test('after a failure the user can load a trip again, and its pictures are tried twice', async ({ page, sandbox }) => {
  const cover = `/content/scene/gold-cliffs-sea-whale-${WHALE_TRIP}.jpg`
  await sandbox.steer('answers', { path: INFO, status: 500, times: 1 })
  // Without `times` the cover keeps failing, while the trip's data above fails once and then
  // loads.
  await sandbox.steer('answers', { path: cover, status: 404 })
  await sandbox.open(page, `${DETAIL}?id=${WHALE_TRIP}`)
  await page.getByText('体验详情加载失败').waitFor()
  await button(page, '重新加载').click()
  await page.getByText('¥2,980').waitFor()
  await expect.poll(() => pictures(sandbox, cover)).toContain('2')
  // The poll has already waited for mark 2, so this shows that the marks run from the first try
  // through two more and then stop. The set folds repeated marks.
  expect([...new Set(await pictures(sandbox, cover))]).toEqual(['', '1', '2'])
})

test('the pictures of a trip fill the window until the back key, or until another page opens', async ({
  page,
  sandbox,
}) => {
  await sandbox.open(page, `${DETAIL}?id=${WHALE_TRIP}`)
  const preview = page.locator('.van-image-preview')
  // Both clicks are fired inside the page at once. Should two previews open, waiting for `preview`
  // to be hidden would throw, since it allows one match only.
  const openPictures = async () => {
    // The pictures do not show at once, so the user taps again.
    await button(page, '查看全部').evaluate((all: HTMLElement) => [all, all].forEach((one) => one.click()))
    // A box that starts at 0, 0 and has the size of the viewport means that the pictures fill the
    // window.
    await expect.poll(() => preview.last().boundingBox()).toEqual({ x: 0, y: 0, ...page.viewportSize()! })
  }
  await openPictures()
  await page.goBack()
  await preview.waitFor({ state: 'hidden' })

  await openPictures()
  // A tapped notification opens another page while the pictures are still up. They have to close
  // by themselves, and one step back then returns to the trip without them.
  await sandbox.tapNotification({ kind: 'randomCalendar' })
  await expectPage(page, 'naturalCalendar/newList')
  await preview.waitFor({ state: 'hidden' })
  await page.goBack()
  await expectPage(page, `experienceNew/experienceProductDetail?id=${WHALE_TRIP}`)
})
