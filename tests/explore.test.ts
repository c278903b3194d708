/*
 * Checks that the map tab and the landmark sheet recover after answers, the network or pictures
 * have failed. A test first puts a failure in place, then opens the page, waits for a sign of the
 * failure, lifts the cause and waits for the content that was lacking. That order matters, because
 * a failure set after opening might come too late for the first requests. The locators go by role
 * and accessible name, so a renamed label breaks them even if the page looks the same.
 */
import type { Page } from 'playwright-core'
import { expect, rest, test, type TestSandbox } from './support/app'

const LANDMARK = '/tour/remote/landmark/getLandmarkById'
const lake = '青海湖'
const whaleIsland = { id: 5, name: '涠洲岛' }
const CORALS = 6006

const sheet = (page: Page, name: string) => page.getByRole('dialog', { name })
const marker = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first()
const themes = (page: Page) => page.getByRole('navigation', { name: '主题' }).getByRole('button')
const picks = (page: Page) => page.getByRole('listitem').getByRole('button')

async function openTab(page: Page, sandbox: TestSandbox): Promise<void> {
  await sandbox.open(page)
  await page.getByRole('button', { name: '探索' }).click()
}

/**
 * Each key completes the title of the test below, and each function ends once the landmark is
 * asked for. None of them waits for the sheet, since the first request is meant to fail.
 */
const waysToALandmark = {
  'a marker of the tab': async (page: Page, sandbox: TestSandbox) => {
    await openTab(page, sandbox)
    await marker(page, whaleIsland.name).press('Enter')
  },
  'another page': (page: Page, sandbox: TestSandbox) =>
    sandbox.open(page, `/pages/explore/childExplore?id=${whaleIsland.id}`),
  'a marker of a theme': async (page: Page, sandbox: TestSandbox) => {
    await sandbox.open(page, `/pages/explore/secondExplore?id=${CORALS}`)
    await marker(page, whaleIsland.name).press('Enter')
  },
  'a card of the strip': async (page: Page, sandbox: TestSandbox) => {
    await sandbox.open(page, `/pages/explore/secondExplore?id=${CORALS}`)
    await picks(page).filter({ hasText: whaleIsland.name }).click()
  },
}
test.for(Object.entries(waysToALandmark))(
  'a landmark that does not come from %s is told of, and comes at the second try',
  async ([, ask], { page, sandbox }) => {
    // The failure is used up by the first request, so the tap on 重新加载 gets a real answer.
    await sandbox.steer('answers', { path: LANDMARK, status: 500, times: 1 })
    await ask(page, sandbox)
    await page.getByRole('status').filter({ hasText: '加载失败' }).getByRole('button', { name: '重新加载' }).click()
    await sheet(page, whaleIsland.name).getByText('最佳季节：').waitFor()
    await expect.poll(() => page.getByText('加载失败').isVisible()).toBe(false)
  },
)

test('a map opened offline fills itself once the network is back', async ({ page, sandbox }) => {
  await sandbox.steer('device', { networkType: 'none' })
  await sandbox.steer('answers', { path: '/tour/', drop: true })
  await openTab(page, sandbox)
  await page.getByText('地标加载失败').waitFor()
  // One theme button is there even without data, which is why the later check asks for more than
  // one.
  expect([await themes(page).count(), await picks(page).count()]).toEqual([1, 0])
  // Steering a path with nothing else lifts the earlier rule. It comes before the change of
  // network, which sets off the new requests.
  await sandbox.steer('answers', { path: '/tour/' })
  await sandbox.steer('device', { networkType: 'wifi' })
  await marker(page, lake).waitFor({ state: 'attached' })
  await expect.poll(() => themes(page).count()).toBeGreaterThan(1)
  await picks(page).first().waitFor()
  await expect.poll(() => page.getByText('地标加载失败').isVisible()).toBe(false)
})

test('one tap brings all that the map lacks, and an experience that was lost comes with the network', async ({
  page,
  sandbox,
}) => {
  await sandbox.steer('answers', { path: '/tour/', drop: true })
  await sandbox.steer('answers', { path: '/experience/', drop: true, times: 1 })
  await openTab(page, sandbox)
  await page.getByText('地标加载失败').waitFor()
  await sandbox.steer('answers', { path: '/tour/' })
  await page.getByRole('button', { name: '重新加载' }).click()
  await picks(page).first().waitFor()

  // The listener is set before the tap, since the request may fail before the sheet has its text.
  const lost = page.waitForEvent('requestfailed', (request) => request.url().includes('/experience/'))
  await marker(page, whaleIsland.name).press('Enter')
  await sheet(page, whaleIsland.name).getByText('最佳季节：').waitFor()
  await lost
  await rest(page)
  // Just one request was dropped, so from here a second try can succeed.
  await sandbox.steer('device', { networkType: '4g' })
  await sheet(page, whaleIsland.name).getByRole('heading', { name: '精选体验' }).waitFor()
})

test('pictures that failed to load come once the network is back', async ({ page, sandbox }) => {
  await page.route('**/content/**', (route) => route.abort())
  await openTab(page, sandbox)
  // The first button shows even offline, so the icon is taken from the second, a theme that came
  // with the data.
  const icon = themes(page).nth(1).locator('.picture')
  await expect.poll(() => icon.getAttribute('class')).toContain('broken')
  await page.unroute('**/content/**')
  await sandbox.steer('device', { networkType: '4g' })
  await expect.poll(() => icon.getAttribute('class')).toContain('shown')
})
