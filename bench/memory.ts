import { atFullSpeed, openSlowPage, startBrowser, type SlowPage } from './chromium'
import { HOME_LABEL, LABEL_PAGE } from './taps'

async function openAndClose({ page }: SlowPage, times: number): Promise<void> {
  const next = page.locator(LABEL_PAGE)
  const calm = page.locator('.stack:not(.changing)')
  for (let opened = 0; opened < times; opened += 1) {
    await page.locator(HOME_LABEL).first().click()
    await next.waitFor()
    await page.goBack()
    await next.waitFor({ state: 'detached' })
    // Taps are dropped while pages change.
    await calm.waitFor()
  }
}

/** The memory in use. It is read after the log has been sent, since its records wait for ten seconds. */
async function restingHeap({ page, session }: SlowPage): Promise<number> {
  await page.waitForTimeout(11_000)
  await session.send('HeapProfiler.collectGarbage')
  await session.send('HeapProfiler.collectGarbage')
  return (await session.send('Runtime.getHeapUsage')).usedSize
}

/** The growth of the memory in % while `pages` pages are opened and closed. */
export async function measureHeap(url: string, pages: number): Promise<number> {
  // This browser compiles no code, since compiled code would count as the app's memory.
  const browser = await startBrowser(['--js-flags=--no-opt --no-maglev --no-sparkplug'])
  const walk = await openSlowPage(browser)
  await atFullSpeed(walk)
  await walk.page.goto(url)
  await openAndClose(walk, 20)
  const before = await restingHeap(walk)
  await openAndClose(walk, pages)
  const after = await restingHeap(walk)
  await browser.close()
  return (after / before - 1) * 100
}
