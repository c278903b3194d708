import type { Browser } from 'playwright-core'
import { setTimeout as pause } from 'node:timers/promises'
import { median, type SlowPage } from './chromium'
import { openUnwatchedPage, type UnwatchedPage } from './unwatched'

const RUNS = 7
const SETTLED = 2500

export interface FirstPaint {
  /** ms until the largest paint. */
  paint: number
  /** Compressed kB of script that arrived until then. */
  script: number
}

/** Each page in turn, in a fresh browser profile each time, so that all have the same share of a busy machine. */
export async function firstPaints<Name extends string>(
  browser: Browser,
  urls: Record<Name, string>,
): Promise<Record<Name, FirstPaint>> {
  const names = Object.keys(urls) as Name[]
  const runs = names.map((): FirstPaint[] => [])
  for (let run = 0; run < RUNS; run += 1) {
    for (const [place, name] of names.entries()) {
      const page = await openUnwatchedPage(browser)
      await page.open(urls[name])
      await pause(SETTLED)
      runs[place]!.push(await page.evaluate(measurePaint))
      await page.close()
    }
  }
  const middle = (figures: FirstPaint[]): FirstPaint => ({
    paint: median(figures.map(({ paint }) => paint)),
    script: median(figures.map(({ script }) => script)),
  })
  return Object.fromEntries(names.map((name, place) => [name, middle(runs[place]!)])) as Record<Name, FirstPaint>
}

async function measurePaint(): Promise<FirstPaint> {
  const paint = await new Promise<number>((resolve) => {
    new PerformanceObserver((list) => resolve(list.getEntries().at(-1)?.startTime ?? 0)).observe({
      type: 'largest-contentful-paint',
      buffered: true,
    })
  })
  const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
  const scripts = files.filter(({ name, responseEnd }) => /\.js(\?|$)/.test(name) && responseEnd <= paint)
  return { paint, script: scripts.reduce((sum, file) => sum + file.encodedBodySize, 0) / 1000 }
}

/** Until there is one, and the page around it has come to rest. */
export async function awaitCalm(page: UnwatchedPage, selector: string): Promise<void> {
  while (!(await page.evaluate((wanted) => Boolean(document.querySelector(wanted)), selector))) await pause(100)
  await pause(2000)
}

/** ms from a tap to the paint of the page that it opens: the first time, and once its code is there. */
export async function tapToPaint(page: UnwatchedPage, selector: string, route: string, times = 7) {
  const runs: number[] = []
  for (let run = 0; run < times; run += 1) {
    runs.push(await page.evaluate(measureTap, selector, route))
    await pause(300)
    if (run < times - 1) await page.evaluate(() => history.back())
    await pause(300)
  }
  return { first: runs[0] ?? 0, later: median(runs.slice(1)) }
}

const measureTap = (selector: string, route: string) =>
  new Promise<number>((resolve) => {
    const begun = performance.now()
    const watcher = new MutationObserver(() => {
      if (!document.querySelector(`[data-route="${route}"]`)) return
      watcher.disconnect()
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - begun)))
    })
    watcher.observe(document.body, { childList: true, subtree: true })
    document.querySelector<HTMLElement>(selector)!.click()
  })

/** ms from a tap on each tab of a landmark to the frame that shows its panel. */
export async function tabsToPaint({ page }: SlowPage): Promise<number[]> {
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
  return times
}

/** Once the log has been sent: its records wait for ten seconds. */
export async function restingHeap({ page, session }: SlowPage): Promise<number> {
  await page.waitForTimeout(11_000)
  await session.send('HeapProfiler.collectGarbage')
  await session.send('HeapProfiler.collectGarbage')
  return (await session.send('Runtime.getHeapUsage')).usedSize
}
