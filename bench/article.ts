import type { Browser } from 'playwright-core'
import { buildProbe } from '../tests/support/probe'
import { median, openSlowPage } from './chromium'

const RUNS = 5

/** The time in ms from a long article's HTML to its layout, in pages that have drawn no article before. */
export async function compareBodies(browser: Browser) {
  const content = await buildProbe('../../bench/baseline/article')
  const times = { app: [] as number[], bare: [] as number[] }
  for (let run = 0; run < RUNS; run += 1) {
    for (const kind of ['app', 'bare'] as const) {
      const { page } = await openSlowPage(browser)
      await page.setContent('<meta charset="utf-8" />')
      await page.addScriptTag({ content })
      times[kind].push(await page.evaluate<number>(`probe.${kind}()`))
      await page.context().close()
    }
  }
  return { app: median(times.app), bare: median(times.bare) }
}
