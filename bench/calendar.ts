import type { Browser } from 'playwright-core'
import { median } from './chromium'
import { awaitCalm, tapToPaint, type TapTimes } from './taps'
import { openUnwatchedPage } from './unwatched'

const PREVIEW = '#/pages/newHome/newHomePreview'
const CARD = '[data-route="pages/newHome/newHomePreview"] .day'
const CALENDAR = '#/pages/naturalCalendar/list'
const DAY = '[data-route="pages/naturalCalendar/list"] article h2'
const SWIPES = 30

/** Sets the page's clock forward. */
function travel(ms: number): void {
  const { now } = Date
  Date.now = () => now() + ms
  window.Date = new Proxy(Date, {
    construct: (clock, given: [number]) => new clock(...(given.length ? given : ([clock.now()] as const))),
  })
}

/** How fast the calendar opens after some years, in each of which it grows by 365 days. */
export async function tapCalendar(browser: Browser, url: string, years: number): Promise<TapTimes> {
  // Nobody would answer the phone's question for the permission.
  const permissions = { ACCESS_FINE_LOCATION: 'denied' }
  await fetch(`${url}_sandbox/device`, { method: 'POST', body: JSON.stringify({ permissions }) })
  const page = await openUnwatchedPage(browser)
  await page.open(url + PREVIEW)
  await awaitCalm(page, CARD)
  await page.evaluate(travel, years * 365 * 24 * 3_600_000)
  const times = await tapToPaint(page, CARD, DAY)
  await page.close()
  return times
}

/** The share of late frames in %, while the left arrow moves the slides. */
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

/** A page with three full-screen pictures in a row, which slide at the same key. */
const barePage = (pictures: string[]) => `<!doctype html><meta name="viewport" content="width=device-width">
<body style="margin:0;overflow:hidden"><div style="position:relative;height:100vh;will-change:transform">${pictures
  .map(
    (src, place) =>
      `<img src="${src}" style="position:absolute;left:${(place - 1) * 100}vw;width:100vw;height:100vh;object-fit:cover">`,
  )
  .join('')}</div><script>addEventListener('keydown', () => document.querySelector('div').animate(
  [{ transform: 'none' }, { transform: 'translate3d(100vw, 0, 0)' }], 320))</script>`

async function compareOnce(browser: Browser, url: string): Promise<{ app: number; bare: number }> {
  const days = await openUnwatchedPage(browser, true)
  await days.open(url + CALENDAR)
  await awaitCalm(days, DAY)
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

/** The share of late frames in % while the calendar's days slide, and on a plain page. */
export async function compareSwipes(browser: Browser, url: string): Promise<{ app: number; bare: number }> {
  // The first run does not count: the sandbox still draws the pictures.
  await compareOnce(browser, url)
  const runs = [await compareOnce(browser, url), await compareOnce(browser, url), await compareOnce(browser, url)]
  return { app: median(runs.map(({ app }) => app)), bare: median(runs.map(({ bare }) => bare)) }
}
