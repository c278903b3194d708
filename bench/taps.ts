import { setTimeout as pause } from 'node:timers/promises'
import { PATIENCE } from '../tests/support/patience'
import { median, openSlowPage } from './chromium'
import type { Servers } from './servers'
import { openUnwatchedPage, type UnwatchedPage } from './unwatched'

export const HOME_LABEL = '[data-route="pages/newHome/newHome"] header + ul button'
export const LABEL_PAGE = '[data-route="pages/newHome/pastIssuesSpecialSubject"]'

/** Waits until the page has such an element and has come to rest. */
export async function awaitCalm(page: UnwatchedPage, selector: string): Promise<void> {
  const end = Date.now() + PATIENCE
  while (!(await page.evaluate((wanted) => Boolean(document.querySelector(wanted)), selector))) {
    if (Date.now() > end) throw new Error(`${selector} does not come`)
    await pause(100)
  }
  await pause(2000)
}

export interface TapTimes {
  first: number
  /** The time once the code of the opened page has loaded. */
  later: number
}

/** The time in ms from a tap to the paint of the element that it brings. The back key removes that element again. */
export async function tapToPaint(page: UnwatchedPage, selector: string, brought: string, times = 7): Promise<TapTimes> {
  const runs: number[] = []
  for (let run = 0; run < times; run += 1) {
    runs.push(await page.evaluate(measureTap, selector, brought, PATIENCE))
    await pause(300)
    if (run < times - 1) await page.evaluate(() => history.back())
    await pause(300)
  }
  return { first: runs[0] ?? 0, later: median(runs.slice(1)) }
}

const measureTap = (selector: string, brought: string, patience: number) =>
  new Promise<number>((resolve, reject) => {
    setTimeout(() => reject(new Error(`${brought} does not come`)), patience)
    const begun = performance.now()
    const watcher = new MutationObserver(() => {
      if (!document.querySelector(brought)) return
      watcher.disconnect()
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - begun)))
    })
    watcher.observe(document.body, { childList: true, subtree: true })
    document.querySelector<HTMLElement>(selector)!.click()
  })

/** A tap on the home tab that opens a page of past groups, and a tap on a bare page that shows a line of text. */
export async function tapNext({ browser, app, bare }: Servers): Promise<{ app: TapTimes; bare: TapTimes }> {
  const home = await openUnwatchedPage(browser)
  await home.open(app)
  await awaitCalm(home, HOME_LABEL)
  const next = await tapToPaint(home, HOME_LABEL, LABEL_PAGE)
  await home.close()
  const plain = await openUnwatchedPage(browser)
  await plain.open(bare)
  await awaitCalm(plain, 'button')
  const text = await tapToPaint(plain, 'button', '[data-route="next"]', 1)
  await plain.close()
  return { app: next, bare: text }
}

const FOOT = 'footer button'

/** A tap in the trip planner that opens the suitable places. */
export async function tapPlanner({ browser, app }: Servers): Promise<TapTimes> {
  const planner = await openUnwatchedPage(browser)
  await planner.open(`${app}#/pages/explore/plan/planner`)
  await awaitCalm(planner, `${FOOT}:enabled`)
  await planner.evaluate((button) => document.querySelector<HTMLElement>(button)!.click(), FOOT)
  await awaitCalm(planner, '.submit:enabled')
  const times = await tapToPaint(planner, '.submit', '[data-route="pages/explore/plan/newResult"]')
  await planner.close()
  return times
}

/** The median time in ms from a tap on a landmark's tab to the frame that shows its panel. */
export async function tapTabs({ browser, app }: Servers): Promise<number> {
  const { page } = await openSlowPage(browser)
  await page.goto(`${app}#/pages/explore/exploreDetail?id=1`)
  await page.getByRole('tab').first().waitFor()
  await page.waitForTimeout(3000)
  const tabs = await page.getByRole('tab').all()
  const times: number[] = []
  for (const tab of [...tabs.slice(1), ...tabs]) {
    times.push(
      await tab.evaluate(
        (button) =>
          new Promise<number>((resolve) => {
            const begun = performance.now()
            ;(button as HTMLElement).click()
            requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - begun)))
          }),
      ),
    )
    await page.waitForTimeout(600)
  }
  await page.context().close()
  return median(times)
}
