import type { Browser, Page } from 'playwright-core'
import { median, openSlowPage } from './chromium'
import { awaitCalm } from './figures'
import { openUnwatchedPage } from './unwatched'

const CALENDAR = '#/pages/naturalCalendar/list'
const RUNS = 5
const SWIPES = 30
const YOUNG = '2023-07-20T08:00:00'
const OLD = '2030-07-20T08:00:00'

async function open(browser: Browser, url: string, today: string): Promise<{ page: Page; ms: number }> {
  const { page } = await openSlowPage(browser, { reducedMotion: 'no-preference' })
  await page.clock.setFixedTime(new Date(today))
  const begun = performance.now()
  await page.goto(url + CALENDAR)
  await page.locator('article h2').first().waitFor()
  return { page, ms: performance.now() - begun }
}

/** Late frames in %, while the left arrow moves the slides. */
async function lateFrames(count: number): Promise<number> {
  const frame = 1000 / 60
  let late = 0
  let all = 0
  for (let swipe = 0; swipe < count; swipe += 1) {
    let last = await new Promise<number>((resolve) => requestAnimationFrame(resolve))
    const end = last + 400
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowLeft', bubbles: true }))
    while (last < end) {
      const now = await new Promise<number>((resolve) => requestAnimationFrame(resolve))
      late += Math.max(0, Math.round((now - last) / frame) - 1)
      all += (now - last) / frame
      last = now
    }
    await new Promise((resolve) => setTimeout(resolve, 300))
  }
  return (late / all) * 100
}

/** Three pictures of that size in a row, which slide at the same key. */
const barePage = (pictures: string[]) => `<!doctype html><meta name="viewport" content="width=device-width">
<body style="margin:0;overflow:hidden"><div style="position:relative;height:100vh;will-change:transform">${pictures
  .map(
    (src, place) =>
      `<img src="${src}" style="position:absolute;left:${(place - 1) * 100}vw;width:100vw;height:100vh;object-fit:cover">`,
  )
  .join('')}</div><script>addEventListener('keydown', () => document.querySelector('div').animate(
  [{ transform: 'none' }, { transform: 'translate3d(100vw, 0, 0)' }], 320))</script>`

/** The days beside a bare page, one after the other. */
export async function compareSwipes(browser: Browser, url: string): Promise<{ app: number; bare: number }> {
  const days = await openUnwatchedPage(browser, true)
  await days.open(url + CALENDAR)
  await awaitCalm(days, 'article h2')
  const app = await days.evaluate(lateFrames, SWIPES)
  const sources = await days.evaluate(() =>
    [...document.querySelectorAll('article img')].map((img) => img.getAttribute('src')!),
  )
  await days.close()
  const plain = await openUnwatchedPage(browser, true)
  await plain.open(`data:text/html,${encodeURIComponent(barePage(sources.slice(0, 3)))}`)
  await awaitCalm(plain, 'img')
  const bare = await plain.evaluate(lateFrames, SWIPES)
  await plain.close()
  return { app, bare }
}

/** How fast the calendar opens when it is young and old, and how smoothly its days go by. */
export async function measureCalendar(browser: Browser, url: string) {
  const opened = { young: [] as number[], old: [] as number[] }
  for (let run = 0; run < RUNS; run += 1) {
    for (const [age, today] of [
      ['young', YOUNG],
      ['old', OLD],
    ] as const) {
      const { page, ms } = await open(browser, url, today)
      opened[age].push(ms)
      await page.context().close()
    }
  }
  // The first time only lets the sandbox draw its pictures.
  await compareSwipes(browser, url)
  const late = [await compareSwipes(browser, url), await compareSwipes(browser, url), await compareSwipes(browser, url)]
  return {
    young: median(opened.young),
    old: median(opened.old),
    late: { app: median(late.map(({ app }) => app)), bare: median(late.map(({ bare }) => bare)) },
  }
}
