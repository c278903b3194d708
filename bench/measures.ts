/*
 * Maps the name of each measure to a function that takes the running servers, calls a benchmark
 * and turns its raw numbers into texts. The outer key of a result becomes the label of a printed
 * line and the inner keys its columns, so units and rounding are settled here. Measures of
 * scrolling feeds are built by `scroll` from a description, while the others call their benchmark
 * directly.
 */
import { compareBodies } from './article'
import { compareSwipes, tapCalendar } from './calendar'
import { median } from './chromium'
import { compareFeed, type Feed } from './feed'
import { swipeFilms } from './films'
import { compareMaps } from './map'
import { measureHeap } from './memory'
import { firstPaints } from './paints'
import { openPlaylist } from './playlist'
import type { Servers } from './servers'
import { tapNext, tapPlanner, tapTabs, type TapTimes } from './taps'

/** Figures by their label, each with the figures of the plain pages in the same run. */
type Figures = Record<string, Record<string, string>>

const ms = (value: number) => `${value.toFixed(0)} ms`
/**
 * Takes a share that is already in percent: 2.34 gives `2.3 %`.
 */
const percent = (value: number) => `${value.toFixed(1)} %`
const kB = (value: number) => `${value.toFixed(0)} kB`

const taps = ({ first, later }: TapTimes) => ({ 'first time': ms(first), later: ms(later) })

/**
 * Returns a measure without running it: the backend is filled and the feed scrolled only when the
 * measure is called. The card count in a label is plain text and has to follow `cards`, which is
 * 1,000 if left out.
 */
const scroll =
  (label: string, feed: Feed) =>
  async ({ browser, app: url }: Servers): Promise<Figures> => {
    const { app, bare } = await compareFeed(browser, url, feed)
    return { [`Late frames, ${label}`]: { app: percent(app), 'bare page': percent(bare) } }
  }

/** The measures, by the name that `npm run bench -- …` takes. */
export const measures: Record<string, (servers: Servers) => Promise<Figures>> = {
  async start({ browser, app, bare, vant }) {
    // `index.html` is the page that phones store, without the sandbox's additions.
    const paints = await firstPaints(browser, { app: `${app}index.html`, 'bare page': bare, 'ten components': vant })
    // Makes one row with a column per page: paints of 812.4, 300 and 650 give `812 ms`, `300 ms`
    // and `650 ms`. Both rows below come from the same call of `firstPaints`.
    const each = (show: (figures: (typeof paints)['app']) => string) =>
      Object.fromEntries(Object.entries(paints).map(([page, figures]) => [page, show(figures)]))
    return {
      'Home tab, largest paint': each(({ paint }) => ms(paint)),
      'Script until then, compressed': each(({ script }) => kB(script)),
    }
  },
  async next(servers) {
    const { app, bare } = await tapNext(servers)
    return { 'Tap to next page': { ...taps(app), 'bare page': ms(bare.first) } }
  },
  async landmark(servers) {
    return { 'Tap on a landmark’s tab to its panel': { app: ms(await tapTabs(servers)) } }
  },
  async planner(servers) {
    return { 'Tap to the places of a trip': taps(await tapPlanner(servers)) }
  },
  // Needs no server, since the script is put into an empty page.
  async article({ browser }) {
    const { app, bare } = await compareBodies(browser)
    return { 'Article of 150 paragraphs': { app: ms(app), 'bare page': ms(bare) } }
  },
  async playlist({ browser, app }) {
    return { 'Tap to a listening list of 220': { app: ms(await openPlaylist(browser, app)) } }
  },
  // Ten swipes have no single middle value: `median` takes index 10 >> 1 = 5 of the sorted times,
  // the slower of the two in the middle.
  async films({ browser, app }) {
    return { 'Swipe to the next film’s first move': { app: ms(median(await swipeFilms(browser, app))) } }
  },
  // The second call starts after the first has ended, so the two do not compete for the CPU. Ten
  // years move the page's clock by 3,650 days, zero years leave it as it is.
  async calendar({ browser, app }) {
    return {
      'Tap to the calendar': taps(await tapCalendar(browser, app, 0)),
      'Tap to the calendar in ten years': taps(await tapCalendar(browser, app, 10)),
    }
  },
  // The 30 in the label repeats `SWIPES` of the calendar benchmark, so both have to change
  // together.
  async days({ browser, app: url }) {
    const { app, bare } = await compareSwipes(browser, url)
    return { 'Late frames, 30 days of the calendar': { app: percent(app), 'bare page': percent(bare) } }
  },
  groups: scroll('1,000 past groups', {
    page: '',
    list: '.groups',
    card: 'button',
    items: '/tour/api/getPastHomeGroupRandom?page=1&limit=5',
  }),
  moments: scroll('waterfall of 1,000 moments', {
    page: 'pages/explore/exploreDetail?id=1&activeTab=影像动态',
    list: '.moments',
    card: 'article',
    items: `/tour/api/landmarkMomentSearch?page=1&limit=10&keyword=${encodeURIComponent('青海湖')}`,
  }),
  topic: scroll('topic of 300 moments', {
    page: 'pages/active/active?id=9001',
    list: '.moments',
    card: 'article',
    items: '/tour/api/activitys/getMoment?topicId=9001&page=1&limit=10',
    cards: 300,
    speed: 3,
  }),
  checklist: scroll('checklist of 1,000 species', {
    page: 'pages/explore/list?id=2024',
    list: '.species',
    card: 'article',
    items: '/tour/api/speciesChecklist/checklist/species',
    posted: { checklistsId: 2024, limit: 60, page: 1 },
  }),
  goods: scroll('grid of 1,000 goods', {
    page: 'pages/perimeter/perimeter',
    list: '.offers',
    card: 'button',
    items: '/tour/api/product/hot?page=1&limit=10',
  }),
  // `compareMaps` starts a browser of its own with flags for WebGL, so only the address is taken
  // from the servers.
  async map({ app }) {
    const { full, empty } = await compareMaps(app)
    // The empty map still has the two landmarks of the flight; the full one has 2,000 more.
    const beside = (value: number, two: number) => ({ app: percent(value), 'two landmarks': percent(two) })
    return {
      'Land missing while the map opens': { app: ms(full.holes) },
      'Late frames, map panned with 2,000 landmarks': beside(full.pan, empty.pan),
      'Late frames, flight over 2,000 landmarks': beside(full.flight, empty.flight),
      'Tap in the open sheet to paint': { app: ms(full.tap) },
    }
  },
  async memory({ app }) {
    return { 'Heap after 200 pages': { app: percent(await measureHeap(app, 200)) } }
  },
}
