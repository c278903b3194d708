import type { Browser } from 'playwright-core'
import { setTimeout as pause } from 'node:timers/promises'
import { median } from './chromium'
import { openUnwatchedPage } from './unwatched'

const RUNS = 7
const SETTLED = 2500

export interface FirstPaint {
  /** The time in ms until the largest paint. */
  paint: number
  /** The compressed kB of script that arrived until then. */
  script: number
}

/** Opens the pages in turns, so that a busy machine slows all of them alike. Each run has a fresh browser profile. */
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
