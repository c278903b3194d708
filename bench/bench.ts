import { build } from 'vite'
import { startSandbox } from '../sandbox/server'
import { builtApp } from '../sandbox/window/appFiles'
import { compareBodies } from './article'
import { measureCalendar } from './calendar'
import { atFullSpeed, median, openSlowPage, startBrowser, startMapBrowser, type SlowPage } from './chromium'
import { compareFeed } from './feed'
import { swipeFilms } from './films'
import { awaitCalm, firstPaints, restingHeap, tabsToPaint, tapToPaint } from './figures'
import { compareMaps } from './map'
import { openPlaylist } from './playlist'
import { openUnwatchedPage } from './unwatched'

const LABEL = '[data-route="pages/newHome/newHome"] header + ul button'
const NEXT = 'pages/newHome/pastIssuesSpecialSubject'
const FOOT = 'footer button'
const PAGES = 200

/** The two pages that every figure stands beside, built and served as the app is. */
async function serveBaseline() {
  const input = ['bench/baseline/bare.html', 'bench/baseline/vant.html']
  await build({ logLevel: 'warn', build: { outDir: 'dist-bench', rolldownOptions: { input } } })
  return startSandbox(0, () => builtApp('dist-bench'))
}

const ms = (value: number) => `${value.toFixed(0)} ms`
const percent = (value: number) => `${value.toFixed(1)} %`
const kB = (value: number) => `${value.toFixed(0)} kB`

async function openAndClose({ page }: SlowPage, times: number): Promise<void> {
  const next = page.locator(`[data-route="${NEXT}"]`)
  for (let opened = 0; opened < times; opened += 1) {
    await page.locator(LABEL).first().click()
    await next.waitFor()
    await page.goBack()
    await next.waitFor({ state: 'detached' })
  }
}

const app = await startSandbox(0, () => builtApp())
const baseline = await serveBaseline()
const browser = await startBrowser()
const bare = `${baseline.url}bench/baseline/bare.html`

const paints = await firstPaints(browser, {
  // As phones keep it: without what the sandbox adds around it.
  home: `${app.url}index.html`,
  bare,
  vant: `${baseline.url}bench/baseline/vant.html`,
})

const page = await openUnwatchedPage(browser)
await page.open(app.url)
await awaitCalm(page, LABEL)
const tap = await tapToPaint(page, LABEL, NEXT)
await page.close()

const landmark = await openSlowPage(browser)
await landmark.page.goto(`${app.url}#/pages/explore/exploreDetail?id=1`)
await landmark.page.getByRole('tab').first().waitFor()
await landmark.page.waitForTimeout(3000)
const tabs = await tabsToPaint(landmark)

const planner = await openUnwatchedPage(browser)
await planner.open(`${app.url}#/pages/explore/plan/planner`)
await awaitCalm(planner, `${FOOT}:enabled`)
await planner.evaluate((button) => document.querySelector<HTMLElement>(button)!.click(), FOOT)
await awaitCalm(planner, '.submit:enabled')
const results = await tapToPaint(planner, '.submit', 'pages/explore/plan/newResult')
await planner.close()

/** Compiled code would count as the app's memory: this browser keeps none. */
const plainBrowser = await startBrowser(['--js-flags=--no-opt --no-maglev --no-sparkplug'])
const walk = await openSlowPage(plainBrowser)
await atFullSpeed(walk)
await walk.page.goto(app.url)
await openAndClose(walk, 20)
const before = await restingHeap(walk)
await openAndClose(walk, PAGES)
const after = await restingHeap(walk)
await plainBrowser.close()

const barePage = await openUnwatchedPage(browser)
await barePage.open(bare)
await awaitCalm(barePage, 'button')
const bareTap = await tapToPaint(barePage, 'button', 'next', 1)
await barePage.close()

const feed = await compareFeed(browser, app.url, {
  page: '',
  list: '.groups',
  card: 'button',
  items: '/tour/api/getPastHomeGroupRandom?page=1&limit=5',
})
const waterfall = await compareFeed(browser, app.url, {
  page: 'pages/explore/exploreDetail?id=1&activeTab=影像动态',
  list: '.moments',
  card: 'article',
  items: `/tour/api/landmarkMomentSearch?page=1&limit=10&keyword=${encodeURIComponent('青海湖')}`,
})
const topic = await compareFeed(browser, app.url, {
  page: 'pages/active/active?id=9001',
  list: '.moments',
  card: 'article',
  items: '/tour/api/activitys/getMoment?topicId=9001&page=1&limit=10',
  cards: 300,
  speed: 3,
})
const checklist = await compareFeed(browser, app.url, {
  page: 'pages/explore/list?id=2024',
  list: '.species',
  card: 'article',
  items: '/tour/api/speciesChecklist/checklist/species',
  posted: { checklistsId: 2024, limit: 60, page: 1 },
})
const goods = await compareFeed(browser, app.url, {
  page: 'pages/perimeter/perimeter',
  list: '.offers',
  card: 'button',
  items: '/tour/api/product/hot?page=1&limit=10',
})

const bodies = await compareBodies(browser)
const playlist = await openPlaylist(browser, app.url)

const calendar = await measureCalendar(browser, app.url)

const films = await swipeFilms(browser, app.url)

const mapBrowser = await startMapBrowser()
const maps = await compareMaps(mapBrowser, app.url)
await mapBrowser.close()

console.table({
  'Home tab, largest paint': {
    app: ms(paints.home.paint),
    'bare page': ms(paints.bare.paint),
    'ten components': ms(paints.vant.paint),
  },
  'Script until then, compressed': {
    app: kB(paints.home.script),
    'bare page': kB(paints.bare.script),
    'ten components': kB(paints.vant.script),
  },
  'Tap to next page, first time': { app: ms(tap.first), 'bare page': ms(bareTap.first) },
  'Tap to next page, later': { app: ms(tap.later) },
  'Tap on a landmark’s tab to its panel': { app: ms(median(tabs)) },
  'Tap to the places of a trip, first time': { app: ms(results.first) },
  'Tap to the places of a trip, later': { app: ms(results.later) },
  'Article of 150 paragraphs': { app: ms(bodies.app), 'bare page': ms(bodies.bare) },
  'Tap to a listening list of 220': { app: ms(playlist) },
  'Swipe to the next film’s first move': { app: ms(median(films)) },
  'Late frames, 1,000 past groups': { app: percent(feed.app), 'bare page': percent(feed.bare) },
  'Late frames, waterfall of 1,000 moments': { app: percent(waterfall.app), 'bare page': percent(waterfall.bare) },
  'Late frames, topic of 300 moments': { app: percent(topic.app), 'bare page': percent(topic.bare) },
  'Late frames, checklist of 1,000 species': { app: percent(checklist.app), 'bare page': percent(checklist.bare) },
  'Late frames, grid of 1,000 goods': { app: percent(goods.app), 'bare page': percent(goods.bare) },
  'Calendar to its first day, in 2030': { app: ms(calendar.old), 'in July 2023': ms(calendar.young) },
  'Late frames, 30 days of the calendar': {
    app: percent(calendar.late.app),
    'bare page': percent(calendar.late.bare),
  },
  'Land missing while the map opens': { app: ms(maps.full.holes) },
  'Late frames, map panned with 2,000 landmarks': {
    app: percent(maps.full.pan),
    'same map, two landmarks': percent(maps.empty.pan),
  },
  'Late frames, flight over 2,000 landmarks': {
    app: percent(maps.full.flight),
    'same map, two landmarks': percent(maps.empty.flight),
  },
  'Tap in the open sheet to paint': { app: ms(maps.full.tap) },
  [`Heap after ${PAGES} pages`]: { app: percent((after / before - 1) * 100) },
})

await browser.close()
await app.stop()
await baseline.stop()
