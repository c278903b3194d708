/*
 * Checks the map pages through what a user can reach: markers, landmark sheets, theme strips and,
 * where only the drawing counts, the pixels of a screenshot. Tests open the tab or a map page,
 * often after holding back or steering a request, and then look at which landmark shows. Timing is
 * the main subject: `holdBack` fixes which of two loads comes first, so it has to be set up before
 * the page opens. The drawing tests use a map without markers and read its state through `seen`.
 */
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { expect, holdBack, newPhone, rest, test, type TestSandbox } from './support/app'
import { button } from './support/forms'
import { USER } from './support/records'

const LANDMARK = '/tour/remote/landmark/getLandmarkById'
const POINTS = '/tour/remote/landmark/getLandmarkPoints'
/**
 * The sandbox knows both places under these ids, and the tests find a marker as well as its sheet
 * by the name.
 */
const whaleIsland = { id: 5, name: '涠洲岛' }
const lake = { id: 1, name: '青海湖' }

const sheet = (page: Page, name: string) => page.getByRole('dialog', { name })
/**
 * `exact` keeps out buttons whose label merely contains the name, and `first` allows for more than
 * one button with it.
 */
const marker = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first()
const heart = (page: Page) => page.getByRole('button', { name: '收藏' })
/** Opens a marker by the keyboard, since neighbours on a small map lie over each other. */
const open = async (page: Page, name: string) => marker(page, name).press('Enter')

async function openTab(page: Page, sandbox: TestSandbox): Promise<void> {
  await sandbox.open(page)
  await page.getByRole('button', { name: '探索' }).click()
  // Being in the document is enough: the marker may be covered by a neighbour, and `open` uses the
  // keyboard.
  await marker(page, lake.name).waitFor({ state: 'attached' })
}

test('a marker opens its landmark, and the heart belongs to the landmark that shows', async ({ page, sandbox }) => {
  await sandbox.signIn(page, USER)
  await openTab(page, sandbox)
  await open(page, whaleIsland.name)
  await sheet(page, whaleIsland.name).getByText('最佳季节：').waitFor()
  await heart(page).click()
  await expect.poll(() => heart(page).getAttribute('aria-pressed')).toBe('true')

  await page.getByRole('button', { name: '关闭' }).click()
  // Opening a landmark moves the map to it, which can take the other marker out of the document.
  // The reset brings the lake back.
  await page.getByRole('button', { name: '重置' }).click()
  await open(page, lake.name)
  await sheet(page, lake.name).waitFor()
  expect(await heart(page).getAttribute('aria-pressed')).toBe('false')
  await heart(page).click()
  // Counts everything below `collect/`, while the next request list holds only `add`. Two in both
  // means that the second heart added the lake and removed nothing.
  await expect.poll(() => sandbox.requests('/tour/remote/landmark/collect/')).toHaveLength(2)
  const sent = await sandbox.requests('/tour/remote/landmark/collect/add')
  expect(sent.map(({ query }) => query.landmarkId)).toEqual(['5', '1'])
})

test('a theme shows its own landmarks, and its strip opens one without a tap on a marker', async ({
  page,
  sandbox,
}) => {
  await openTab(page, sandbox)
  const theme = page.getByRole('navigation', { name: '主题' }).getByRole('button').nth(1)
  // Names are read from the page instead of being fixed here, so the test holds for whatever the
  // second theme contains.
  const name = (await theme.textContent())!.trim()
  await theme.click()
  const strip = page.getByRole('region', { name })
  const pick = strip.getByRole('listitem').first()
  const landmark = (await pick.textContent())!.trim()
  await pick.getByRole('button').click()
  await sheet(page, landmark).waitFor()
  // The strip makes room while the sheet is open and must come back once it is closed.
  await expect.poll(() => strip.isVisible()).toBe(false)
  await page.getByRole('button', { name: '关闭' }).click()
  await strip.waitFor()
})

test('the seasonal strip stands still while nobody can see it', async ({ page, sandbox }) => {
  // Asks for motion explicitly, since a page that respects reduced motion may not start the
  // animation at all.
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  await openTab(page, sandbox)
  const strip = page.locator('.moving')
  // Gives undefined as long as no animation exists, so the poll goes on instead of failing.
  const moves = () => strip.evaluate((row) => row.getAnimations()[0]?.playState)
  await expect.poll(moves).toBe('running')
  await button(page, '搜索').click()
  await expect.poll(moves).toBe('paused')
  await page.goBack()
  await expect.poll(moves).toBe('running')
  await sandbox.steer('app', { state: 'hidden' })
  await expect.poll(moves).toBe('paused')
})

test('a landmark from elsewhere opens on the tab', async ({ page, sandbox }) => {
  await sandbox.open(page)
  await sandbox.tapNotification({ kind: 'landmarkMap', id: whaleIsland.id })
  await sheet(page, whaleIsland.name).waitFor()
  // Arrives while the first sheet is still open, so the tab has to change from one landmark to the
  // other.
  await sandbox.tapNotification({ kind: 'landmarkMap', id: lake.id })
  await sheet(page, lake.name).waitFor()
})

test('a landmark does not open on the tab when the user has left before its own map came', async ({
  page,
  sandbox,
}) => {
  await page.clock.install()
  // The code of the separate map is never released, so the user leaves while that page is still on
  // its way.
  const code = await holdBack(page, '/assets/childExplore')
  await sandbox.open(page, `/pages/explore/exploreDetail?id=${lake.id}`)
  await button(page, '查看地图').click()
  await code.asked()
  await button(page, '返回').click()
  await button(page, '探索').click()
  await marker(page, lake.name).waitFor({ state: 'attached' })
  // Remembers how many records were asked for so far, since earlier pages may have needed one;
  // only a further request would be wrong.
  const asked = await sandbox.requests(LANDMARK)
  // The tab would open a landmark a little after it has come into sight.
  await page.clock.runFor(1000)
  await rest(page)
  expect(await sandbox.requests(LANDMARK)).toHaveLength(asked.length)
})

test('the landmark map stays on its landmark when the points load after the record', async ({ page, sandbox }) => {
  const points = await holdBack(page, POINTS)
  // Waiting starts before the page opens and is awaited later, otherwise a quick response could
  // slip by unseen.
  const record = page.waitForResponse(`**${LANDMARK}*`)
  await sandbox.open(page, `/pages/explore/childExplore?id=${whaleIsland.id}`)
  // Waits for the whole body, not just the headers, so the record has arrived before the points
  // are released.
  await (await record).finished()
  await points.asked()
  await points.letCome()
  await sheet(page, whaleIsland.name).waitFor()
  // The landmark is in the middle of the map: the late points have not moved the map away.
  await marker(page, whaleIsland.name).waitFor({ state: 'attached' })
  // The lake is far from the island, so its marker would be here only if the map had moved or
  // zoomed out.
  expect(await marker(page, lake.name).count()).toBe(0)
})

test('a tap on a theme cancels the landmark that is still loading', async ({ page, sandbox }) => {
  const landmark = await holdBack(page, LANDMARK)
  await sandbox.open(page, `/pages/explore/childExplore?id=${whaleIsland.id}`)
  // The request must be under way before the theme is tapped, or there would be nothing to cancel.
  await landmark.asked()
  await page.getByRole('navigation', { name: '主题' }).getByRole('button').nth(1).click()
  await landmark.letCome()
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test('sharing uses the landmark that shows, even before its second record has loaded', async ({ page, sandbox }) => {
  // Stays held to the end, so whatever is shared must come from the data already there.
  await holdBack(page, '/tour/remote/landmark/getLandmarkOne')
  await openTab(page, sandbox)
  await open(page, whaleIsland.name)
  await page.getByRole('button', { name: '分享' }).click()
  await page.waitForURL('**/explorePoster?*')
  // The route lies in the hash, so the parameter is cut from there and not from the address's own
  // query.
  const query = new URL(page.url()).hash.split('?param=')[1]!
  expect(JSON.parse(decodeURIComponent(query))).toMatchObject({ id: 5, toponym: whaleIsland.name })
})

test('a theme’s landmark without usable coordinates opens without moving the map', async ({ page, sandbox }) => {
  // Coordinates that are words cannot be turned into a position. The second entry has usable ones,
  // so the theme still has a place to show.
  const nowhere = { id: 5, toponym: '无处', latitude: '不详', longitude: '不详', scale: 5, scaleBar: 8 }
  const theme = {
    id: 9,
    name: '远方',
    landmarkThemeList: [nowhere, { ...nowhere, id: 1, latitude: 20, longitude: 110 }],
  }
  await sandbox.steer('answers', { path: '/tour/api/landmarkThemeMap', body: { status: 200, data: { data: theme } } })
  await sandbox.open(page, '/pages/explore/secondExplore?themeMapId=9')
  await page.getByRole('region', { name: '远方' }).getByRole('button', { name: '无处' }).first().click()
  // The sheet bears the island's name, not '无处', because id 5 is loaded as its own record.
  await sheet(page, whaleIsland.name).waitFor()
})

test('in a low window the map’s tools hide while a landmark is open', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 700, height: 350 })
  await sandbox.open(page, '/pages/explore/childExplore?id=1')
  const landmark = page.getByRole('dialog')
  await landmark.waitFor()
  await expect.poll(() => button(page, '重置').count()).toBe(0)
  await landmark.getByRole('button', { name: '关闭' }).press('Enter')
  await expect.poll(() => button(page, '重置').count()).toBe(1)
})

/** A coast full of fjords, without a marker or a name. */
async function openFjords(page: Page, sandbox: TestSandbox): Promise<void> {
  // With an empty list no marker covers the map, so the pixels read by `seen` come from the
  // drawing itself.
  const view = { centerLatitude: 61, centerLongitude: 5.8, defaultScale: 8 }
  const data = { data: { id: 9, name: '峡湾', ...view, landmarkThemeList: [] } }
  await sandbox.steer('answers', { path: '/tour/api/landmarkThemeMap', body: { status: 200, data } })
  await sandbox.open(page, '/pages/explore/secondExplore?themeMapId=9')
}

/** Tells whether the middle of the map shows land, and the fine lines that only the finest tiles have. */
async function seen(page: Page): Promise<{ land: boolean; lines: boolean }> {
  const picture = await page.screenshot({ clip: { x: 40, y: 300, width: 240, height: 240 } })
  // Without alpha each pixel takes three bytes, so the red value of pixel 10 is at index 30.
  const { data, info } = await sharp(picture).removeAlpha().raw().toBuffer({ resolveWithObject: true })
  const red = Array.from({ length: info.width * info.height }, (_, pixel) => data[3 * pixel]!)
  // Counts sharp changes between a pixel and its left neighbour. The first of each row is skipped:
  // in a picture 240 wide, pixel 240 would be compared with 239, the end of the row above.
  const steps = red.filter((value, pixel) => pixel % info.width && Math.abs(value - red[pixel - 1]!) > 24)
  // A single bright pixel is enough for land, but lines need more than 500 changes, so a plain
  // coast does not count as fine detail.
  return { land: red.some((value) => value > 230), lines: steps.length > 500 }
}

test('a map shows land even when nothing else loads, and everything once the network is back', async ({
  page,
  sandbox,
}) => {
  const lost = /assets\/(tiles|land-|\d-\d-\d)/
  await page.route(lost, (route) => route.abort())
  await openFjords(page, sandbox)
  await expect.poll(() => seen(page)).toEqual({ land: true, lines: false })
  await page.unroute(lost)
  // Requests can pass again before the device reports its network, so a new attempt started by
  // that report succeeds.
  await sandbox.steer('device', { networkType: '4g' })
  await expect.poll(() => seen(page)).toEqual({ land: true, lines: true })
})

test('a map shows its places even when the code that draws them loads only at the second try', async ({
  browser,
  sandbox,
  onTestFinished,
}) => {
  // This page does not come from the fixture, so the test closes its context itself, even when it
  // fails.
  const page = await newPhone(browser, sandbox)
  onTestFinished(() => page.context().close())
  let isLost = true
  await page.route('**/maplibre-gl-worker*', (route) => {
    const answered = isLost ? route.abort() : route.continue()
    // Cleared during the first request, so just that one is lost and later ones go through.
    isLost = false
    return answered
  })
  await sandbox.open(page, '/pages/explore/childExplore?id=1')
  // Closes the sheet, which could otherwise cover the marker in the screenshot.
  await page.getByRole('dialog').getByRole('button', { name: '关闭' }).press('Enter')
  /** Only the ring around a place is white. */
  const hasRing = async () => {
    const clip = await marker(page, lake.name).boundingBox()
    const pixels = await sharp(await page.screenshot({ clip: clip! }))
      .removeAlpha()
      .raw()
      .toBuffer()
    // Looks at the start of each group of three bytes and takes the darkest channel: 255, 255, 251
    // counts as white, 255, 255, 240 does not.
    return pixels.some((_, at) => at % 3 === 0 && Math.min(...pixels.subarray(at, at + 3)) > 250)
  }
  await expect.poll(hasRing).toBe(true)
})

test('a map is drawn again when its page returns after the browser has dropped the picture', async ({
  page,
  sandbox,
}) => {
  await openFjords(page, sandbox)
  await expect.poll(() => seen(page)).toEqual({ land: true, lines: true })
  await page.getByRole('button', { name: '搜索' }).click()
  await page.waitForURL('**/search*')
  await page.evaluate(() => {
    // Asking a canvas again for the same kind of context returns the one the map already draws
    // with, so the loss hits the map itself.
    const gl = document.querySelector<HTMLCanvasElement>('.maplibregl-canvas')!.getContext('webgl2')!
    gl.getExtension('WEBGL_lose_context')!.loseContext()
  })
  // The dropped map must leave the document while the search covers it, so the picture seen after
  // going back is a new one.
  await expect.poll(() => page.locator('.maplibregl-canvas').count()).toBe(0)
  await page.goBack()
  await expect.poll(() => seen(page)).toEqual({ land: true, lines: true })
})
