import type { Browser, Page } from 'playwright-core'
import { atFullSpeed, median, openSlowPage, slowDown } from './chromium'

const RUNS = 3
/** The scrolling speed of somebody who reads, in px per ms. */
const READING = 1.2
const SECONDS = 6
const SETTLED = 3000

export interface Feed {
  /** The page with the feed, as in the address bar. '' is the home tab. */
  page: string
  /** The element that holds the cards. */
  list: string
  card: string
  /** The backend's path for the items, with the query of the first page if the path is read by GET. */
  items: string
  /** The body that asks for the first page, if the path is read by POST. */
  posted?: object
  cards?: number
  /** The scrolling speed in px per ms. */
  speed?: number
}

/** Makes the backend answer all items at once, each with pictures of its own. */
async function fill(url: string, { items, posted, cards: length = 1000 }: Feed): Promise<void> {
  const asked = posted && { method: 'POST', body: JSON.stringify(posted) }
  const { data } = (await (await fetch(url + items.slice(1), asked)).json()) as { data: object[] }
  const cards = Array.from({ length }, (_, index) => {
    const id = 100_000 + index
    const item = JSON.stringify({ ...data[index % data.length], id, ...(posted && { speciesId: id }) })
    return JSON.parse(item.replace(/-\d+(?=(-[a-z]+)?\.(jpg|png)")/g, `-${index}`)) as object
  })
  const [path] = items.split('?')
  const body = JSON.stringify({ path, body: { status: 200, msg: '', data: cards } })
  await fetch(`${url}_sandbox/answers`, { method: 'POST', body })
}

/** A plain page with the same boxes, texts and pictures at the same places. */
export function plainCopy(list: Element): string {
  const from = list.getBoundingClientRect()
  const copies = [...list.querySelectorAll('*')].map((element) => {
    const { left, top, width, height } = element.getBoundingClientRect()
    const style = getComputedStyle(element)
    const text = [...element.childNodes].map((node) => (node.nodeType === 3 ? node.nodeValue : '')).join('')
    const isPicture = element instanceof HTMLImageElement
    const isBox = style.backgroundColor !== 'rgba(0, 0, 0, 0)'
    if (!width || (!isPicture && !isBox && !text.trim())) return ''
    let clip = element
    while (clip !== list && getComputedStyle(clip).borderRadius === '0px') clip = clip.parentElement!
    const copy = document.createElement(isPicture ? 'img' : 'div')
    const { font, color, textAlign, padding, backgroundColor, objectFit } = style
    Object.assign(copy.style, { font, color, textAlign, padding, backgroundColor, objectFit })
    copy.style.borderRadius = getComputedStyle(clip).borderRadius
    copy.style.cssText += `;position:absolute;box-sizing:border-box;overflow:hidden;left:${left - from.left}px;top:${top - from.top}px;width:${width}px;height:${height}px`
    copy.textContent = text
    if (isPicture)
      for (const name of ['loading', 'decoding', 'src']) copy.setAttribute(name, element.getAttribute(name)!)
    return copy.outerHTML
  })
  return `<!doctype html><meta name="viewport" content="width=device-width"><body style="margin:0"><div data-scroller
    style="position:relative;height:100vh;overflow:hidden auto"><main style="height:${from.height}px">${copies.join('')}</main></div>`
}

/** The share of late frames in %, while the list scrolls. */
async function lateFrames(page: Page, list: string, speed = READING): Promise<number> {
  await page.waitForTimeout(SETTLED)
  return page
    .locator(list)
    .first()
    .evaluate(
      async (cards, [duration, pixels]) => {
        const scroller = cards.closest('[data-scroller]')!
        scroller.scrollTop += cards.getBoundingClientRect().top - scroller.getBoundingClientRect().top
        const frame = 1000 / 60
        const begun = performance.now()
        let last = begun
        let late = 0
        while (last - begun < duration) {
          const now = await new Promise<number>((resolve) => requestAnimationFrame(resolve))
          late += Math.max(0, Math.round((now - last) / frame) - 1)
          scroller.scrollTop += (now - last) * pixels
          last = now
        }
        return (late / (duration / frame)) * 100
      },
      [SECONDS * 1000, speed] as const,
    )
}

/** The plain copy and the height of the whole feed. Lists draw all cards here, also those far from the screen. */
async function modelOf(browser: Browser, url: string, { page, list, card, cards: length = 1000 }: Feed) {
  const model = await openSlowPage(browser)
  await atFullSpeed(model)
  await model.page.addInitScript(() => void (IntersectionObserver.prototype.observe = () => {}))
  await model.page.goto(url + (page && `#/${page}`))
  const cards = model.page.locator(list).first().locator(card)
  while ((await cards.count()) < length) await model.page.waitForTimeout(500)
  const copy = await model.page.locator(list).first().evaluate(plainCopy)
  const height = await model.page
    .locator(list)
    .first()
    .evaluate((element) => element.clientHeight)
  await model.page.context().close()
  return { copy, height }
}

/** Opens the feed. The cards load at full speed, since only scrolling is measured. */
async function openFeed(browser: Browser, url: string, { page, list }: Feed, height: number): Promise<Page> {
  const feed = await openSlowPage(browser)
  await atFullSpeed(feed)
  await feed.page.goto(url + (page && `#/${page}`))
  const shown = feed.page.locator(list).first()
  while ((await shown.evaluate((element) => element.clientHeight)) < 0.98 * height) await feed.page.waitForTimeout(500)
  await slowDown(feed)
  return feed.page
}

/** Measures a feed of the app and a plain page with the same cards in turns. */
export async function compareFeed(browser: Browser, url: string, feed: Feed): Promise<{ app: number; bare: number }> {
  await fill(url, feed)
  const { copy, height } = await modelOf(browser, url, feed)
  const runs: { app: number; bare: number }[] = []
  for (let run = 0; run < RUNS; run += 1) {
    const page = await openFeed(browser, url, feed, height)
    const app = await lateFrames(page, feed.list, feed.speed)
    await page.context().close()
    const plain = await openSlowPage(browser)
    await plain.page.setContent(copy)
    const bare = await lateFrames(plain.page, 'main', feed.speed)
    runs.push({ app, bare })
    await plain.page.context().close()
  }
  return { app: median(runs.map(({ app }) => app)), bare: median(runs.map(({ bare }) => bare)) }
}
