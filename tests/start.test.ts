/*
 * Checks that the built app starts under bad conditions: without consent, without some of its
 * files, storage or device data, without a connection, and after a newer build has been put in
 * place. Most tests break one thing before the app opens or reloads and take the home button as
 * the sign that it runs. The last two start servers of their own and allow service workers,
 * because they have to stop or replace the server or falsify an answer. They take their files from
 * the build folder that inject names, which has to exist beforehand.
 */
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { inject } from 'vitest'
import { startSandbox } from '../sandbox/server'
import { builtApp, type AppFiles } from '../sandbox/window/appFiles'
import { expect, newPhone, test, TestSandbox } from './support/app'

const DEVICE = '**/_sandbox/device'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const home = (page: Page) => button(page, '首页')

test('the first start asks for consent, shows the agreements, and asks only once', async ({ page, sandbox }) => {
  await sandbox.steer('device', { consent: false, safeTop: 47 })
  await sandbox.open(page)
  await page.getByRole('link', { name: '《隐私政策》' }).click()
  await page.frameLocator('iframe').getByRole('heading').first().waitFor()
  // The button begins right below the 47 pixels that the device reports as safeTop.
  expect(await button(page, '返回').boundingBox()).toMatchObject({ y: 47 })
  await button(page, '返回').click()
  await button(page, '同意').click()
  await home(page).waitFor()
  // Nothing answers the question after this reload, so home can appear only if the consent was
  // kept.
  await page.reload()
  await home(page).waitFor()
})

test('the first start asks for consent even when the code of the question fails to load at first', async ({
  page,
  sandbox,
}) => {
  await sandbox.steer('device', { consent: false })
  // Only the first request for this code fails, so a further attempt by the app succeeds.
  await page.route('**/assets/consent*', (route) => route.abort(), { times: 1 })
  await sandbox.open(page)
  await button(page, '同意').click()
  await home(page).waitFor()
})

test('a start without its script or style begins anew by itself once, then on request', async ({ page, sandbox }) => {
  // Asks for two signs together: the document came from a reload rather than a plain visit, and
  // the body has the overflow that the app's style gives it. The first alone would also hold for a
  // reload that lacked its style again.
  const beganAnew = () =>
    page.evaluate(() => {
      const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
      return start!.type === 'reload' && getComputedStyle(document.body).overflow === 'hidden'
    })
  for (const file of ['index-*.js', 'index-*.css']) {
    await page.route(`**/assets/${file}`, (route) => route.abort(), { times: 1 })
    // Leaves the app between the rounds, so that a reload found below belongs to the start of this
    // round.
    await page.goto('about:blank')
    await sandbox.open(page)
    await expect.poll(beganAnew).toBe(true)
    await home(page).waitFor()
  }
  // This time there is no limit, so the start without help fails too and the button has to appear.
  await page.route('**/assets/index-*', (route) => route.abort())
  await page.reload()
  await button(page, '重新加载').waitFor()
  // The files can be had again before the button is pressed, otherwise the new start would fail as
  // well.
  await page.unroute('**/assets/index-*')
  await button(page, '重新加载').click()
  await home(page).waitFor()
})

test('the built styles keep what only the oldest phones need', () => {
  // Reads the built files, since a build step may drop prefixed properties that the sources
  // contain.
  const folder = join(inject('built'), 'assets')
  const files = readdirSync(folder).filter((file) => file.endsWith('.css'))
  const styles = files.map((file) => readFileSync(join(folder, file), 'utf8')).join('')
  // Without the first an iPhone enlarges texts when it is turned, without the second Androids show boxes for icons.
  for (const kept of ['-webkit-text-size-adjust:100%', '-webkit-mask:var(--icon)']) expect(styles).toContain(kept)
})

test('without an answer about the device the app starts with the device of the last start', async ({
  page,
  sandbox,
}) => {
  // This start gets its answer, so that there is a last device to fall back on.
  await sandbox.open(page)
  await home(page).waitFor()
  // The handler neither answers nor aborts, so the request stays open. The app has to stop waiting
  // for it instead of reacting to an error.
  await page.route(DEVICE, () => {})
  await page.reload()
  await home(page).waitFor()
})

test('the app runs in a browser that stores nothing', async ({ page, sandbox }) => {
  // The script runs before those of the page, on each load, so the app never sees working storage.
  await page.addInitScript(() => {
    const deny = () => {
      throw new DOMException('Access is denied', 'SecurityError')
    }
    // Merely reading the property throws, as in a browser that blocks storage. Even a test for its
    // presence would fail if it were not guarded.
    Object.defineProperty(window, 'localStorage', { get: deny })
    // This throws at once, where a failed opening would normally be told by an error event.
    indexedDB.open = deny
  })
  await sandbox.open(page)
  await button(page, '开始探索').click()
  await button(page, '我的').click()
  await home(page).click()
  await page.getByRole('heading').first().waitFor()
  // The start page must not come back. Since nothing could be stored, the app has to remember this
  // while it runs.
  expect(await button(page, '开始探索').count()).toBe(0)
})

test('a double tap opens one page and touches nothing on it', async ({ page, sandbox }) => {
  await sandbox.open(page)
  const label = page.locator('header + ul button').first()
  const opened = page.locator('[data-route$="pastIssuesSpecialSubject"]')
  // A first visit loads the code of the page, so that its second opening need not wait for it.
  await label.click()
  await opened.waitFor()
  await page.goBack()
  await opened.waitFor({ state: 'detached' })
  // A trial waits until the label could be clicked but does not click it, so the tap below is not
  // lost to a page that is still changing.
  await label.click({ trial: true })
  // Both taps are made inside the page, which keeps the messages between test and browser out of
  // the 150 milliseconds. Each looks up what lies at the point at that moment, so the second may
  // hit the new page rather than the label.
  const isHeard = await label.evaluate(async (element) => {
    const { x, y, width, height } = element.getBoundingClientRect()
    const tap = () => {
      const target = document.elementFromPoint(x + width / 2, y + height / 2)!
      // The result is false when a listener cancelled the event, which here means that the app
      // swallowed the tap.
      return target.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1 }))
    }
    tap()
    await new Promise((resolve) => setTimeout(resolve, 150))
    return tap()
  })
  expect(isHeard).toBe(false)
  // Another trial: the button can be reached, so the new page is in front and was not left again.
  await button(page, '返回').click({ trial: true })
  expect(await opened.count()).toBe(1)
})

test('without its frame the app fills a wide window', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  await page.route('**/_sandbox/desk.js', (route) => route.abort())
  await sandbox.open(page)
  // A locator of the page does not look into an iframe, so this finds the app only when it runs in
  // the window itself.
  await home(page).waitFor()
})

/**
 * Opens the explore tab and waits until its page is in front, as pages behind are inert. The tab's
 * code has to load for this, which is what the offline tests rely on.
 */
async function openExplore(page: Page): Promise<void> {
  await button(page, '探索').click()
  await page.locator('[data-route="pages/explore/explore"]:not([inert])').waitFor()
}

/** A copy of the build that differs only in its title. */
function newerBuild(title: string): string {
  // The folder is new for each call, and whoever calls has to remove it.
  const folder = mkdtempSync(join(tmpdir(), 'morvatell-'))
  cpSync(inject('built'), folder, { recursive: true })
  const page = join(folder, 'index.html')
  // The pattern ends with the < of the closing tag and the replacement puts it back, so
  // <title>Old</title> becomes <title>Newer</title>.
  writeFileSync(page, readFileSync(page, 'utf8').replace(/<title>.*?</, `<title>${title}<`))
  return folder
}

/** Many hosts redirect `/index.html`, and let browsers keep the page for some time. */
function usualHost(): AppFiles {
  const app = builtApp(inject('built'))
  const html = readFileSync(join(inject('built'), 'index.html'))
  // True says that the request has been answered here. Anything but the two addresses of the start
  // page is left to app, with its own result.
  return async (request, response) => {
    if (request.url === '/index.html') response.writeHead(301, { Location: '/' }).end()
    else if (request.url !== '/') return app(request, response)
    else response.writeHead(200, { 'Content-Type': 'text/html', 'Cache-Control': 'max-age=3600' }).end(html)
    return true
  }
}

test('the app starts without a connection, and starts its newest build with one', async ({
  browser,
  onTestFinished,
}) => {
  // Port 0 lets the system choose a free one.
  const first = await startSandbox(0, usualHost)
  const phone = await newPhone(browser, new TestSandbox(first.url), { serviceWorkers: 'allow' })
  onTestFinished(() => phone.context().close())
  await phone.goto(first.url)
  // The controller stays null until a service worker has taken over the page. A timeout of 0 means
  // no limit, as storing the files may take long on a busy machine.
  await phone.waitForFunction(() => navigator.serviceWorker.controller, null, { timeout: 0 })
  // What the keeper does not answer fails from now on, even if the browser's own cache holds it.
  await phone.route('**/assets/**', (route) => route.abort())
  // The server is gone before the tab is opened for the first time, so its code can come only from
  // what was stored.
  await first.stop()
  await openExplore(phone)

  await phone.context().setOffline(true)
  const offline = await phone.context().newPage()
  // The message comes at once and soon goes.
  const message = offline.getByText('未检测到网络，请正确连接网络')
  await Promise.all([message.waitFor(), offline.goto(first.url, { waitUntil: 'domcontentloaded' })])
  await openExplore(offline)

  const folder = newerBuild('Newer')
  // The port must be the same, because a service worker and its caches belong to one origin, and
  // the port is part of it.
  const second = await startSandbox(Number(new URL(first.url).port), () => builtApp(folder))
  // The server stops before its folder is removed, so that it does not answer from missing files.
  onTestFinished(async () => {
    await second.stop()
    rmSync(folder, { recursive: true })
  })
  await phone.context().setOffline(false)
  const next = await phone.context().newPage()
  await next.goto(first.url)
  await home(next).waitFor()
  // The first host let browsers keep the page for 3600 seconds, that is an hour. The new title
  // must show all the same.
  expect(await next.title()).toBe('Newer')
})

/** The code of the explore tab, which the home tab does not need. */
const exploreCode = () =>
  `/assets/${readdirSync(join(inject('built'), 'assets')).find((name) => /^explore-.*\.js$/.test(name))}`

test('a page that a server answers in place of a file is not stored, and a stored one is replaced', async ({
  browser,
  onTestFinished,
}) => {
  const app = builtApp(inject('built'))
  const code = exploreCode()
  let answers = 0
  const running = await startSandbox(0, () => (request, response) => {
    // The count rises only for requests for this code. At the first it is 0, so the start page is
    // sent in its place. At the second it is 1, and the true file goes out.
    if (request.url === code && !answers++) request.url = '/index.html'
    return app(request, response)
  })
  onTestFinished(running.stop)
  const phone = await newPhone(browser, new TestSandbox(running.url), { serviceWorkers: 'allow' })
  onTestFinished(() => phone.context().close())
  // A picture from the same origin gives access to its caches without starting the app.
  await phone.goto(`${running.url}icons/32.png`)
  await phone.evaluate(async (file) => {
    // An older cache holds a page under the address of the code, which must not be served once the
    // app has its own files.
    const kept = await caches.open('morvatell-older')
    await kept.put(file, new Response('<!doctype html>'))
  }, code)

  await phone.goto(running.url)
  // The promise gives a registration, which cannot be handed to the test, so it is replaced by
  // nothing.
  await phone.evaluate(() => navigator.serviceWorker.ready.then(() => {}))
  await phone.context().setOffline(true)
  await phone.reload()
  await openExplore(phone)
  // The false answer was the first request and the true file the second. Opening the tab offline
  // made no third.
  expect(answers).toBe(2)
})
