/**
 * The browser's history mirrors the page stack: entry 0 is a floor, entry n the nth page.
 * The floor makes the back key heard on the lowest page.
 */
import { buildUrl, pageAddress, type Query } from './address'

interface Mark {
  depth: number
  route?: string
  query?: Query
  /** True on entry 0 when nothing was open in this window before the app. */
  isFirst?: boolean
  /** The places of the entries below. */
  places?: number[]
}

/** Browsers keep 50 entries. The pages above these share the last one. */
const MOST = 40

let depth = 0
/** The place of each of these entries among all entries of the window, which web pages in frames add to. */
let places: number[] = []
let arrived: (() => void) | undefined
let line: Promise<unknown> = Promise.resolve()

const addressOf = (route: string, query: Query) => `#/${pageAddress(route, query)}`
const markNow = () => (history.state ?? {}) as Partial<Mark>

/** The address of the page that the app was opened at, or that was in front before a reload. */
export function openedAddress(): string {
  const { route, query } = markNow()
  if (route) return buildUrl(`/${route}`, query)
  const hash = location.hash.slice(1)
  return hash.startsWith('/pages/') ? hash : ''
}

/** Steps through the history run one after the other. */
function inLine(step: () => void | Promise<void>): Promise<void> {
  const done = line.then(step)
  line = done.catch((error) => reportError(error))
  return done
}

/** Adds the entry of the next page. It is the last one then, so the length tells its place. */
function push(mark: Mark, address = ''): void {
  places = places.slice(0, mark.depth)
  history.pushState({ ...mark, places }, '', address)
  places[mark.depth] = history.length - 1
}

/** `history.go` also counts the entries that a web page in a frame has made. */
function travel(steps: number): void {
  const { navigation } = globalThis
  const entry = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + steps]
  if (entry) navigation.traverseTo(entry.key).committed?.catch(() => {})
  else history.go(steps < 0 ? stepsOver(steps) : steps)
}

/** For browsers without `navigation`. It adds an entry, which is the last one, so the length tells its place. */
function stepsOver(steps: number): number {
  const from = markNow().depth ?? 0
  const target = places[from + steps]
  if (target === undefined || history.length - 1 === places[from]) return steps
  history.pushState(history.state, '')
  return target - (history.length - 1)
}

/** Moves through the history; the `popstate` that follows does not count as the back key. */
async function go(steps: number): Promise<void> {
  if (!steps) return
  await new Promise<void>((resolve) => {
    arrived = () => {
      clearTimeout(timer)
      arrived = undefined
      resolve()
    }
    const timer = setTimeout(arrived, 1000)
    travel(steps)
  })
}

/** `onBack` hears of the back key and answers how many pages there are then. */
export function startHistory(onBack: (pages: number) => number, onAddress: (address: string) => void): void {
  addEventListener('popstate', () => {
    const isAwaited = Boolean(arrived)
    arrived?.()
    if (typed()) return void takeTyped(onAddress)
    if (isAwaited) return
    const reached = markNow().depth ?? 0
    const steps = depth - reached
    depth = reached
    const pages = steps > 0 ? onBack(steps) : depth + steps
    // Pages that stay keep their entries.
    const missing = Math.min(pages, MOST) - reached
    if (missing) void inLine(() => go(missing))
    depth += missing
  })
  void inLine(async () => {
    const { state } = history
    const { href } = location
    places = markNow().places ?? []
    await go(-(markNow().depth ?? 0))
    const isFirst = state ? markNow().isFirst : history.length === 1
    history.replaceState({ depth: 0, isFirst } satisfies Mark, '', `${location.pathname}${location.search}`)
    push({ ...state, depth: 1 }, href)
    places[0] = places[1]! - 1
    depth = 1
  })
  if (isSafari) addEventListener('click', () => void inLine(makeAnew), { capture: true, once: true })
}

/**
 * Safari's back key skips entries that were added before the first tap, and so leaves the app when another site was
 * open before it. Other browsers count these entries too once the user has tapped.
 */
const isSafari = navigator.vendor.startsWith('Apple')

/** Adds the entries of all pages once more. */
async function makeAnew(): Promise<void> {
  const { state } = history
  const { href } = location
  const pages = depth
  await go(-pages)
  for (let page = 1; page <= pages; page += 1) push({ ...state, depth: page }, href)
}

/** An address typed while the app runs has made an entry that is not the app's own: 1 while that entry is in front. */
const typed = () => (history.state ? 0 : 1)

async function takeTyped(onAddress: (address: string) => void): Promise<void> {
  const { hash } = location
  const address = openedAddress()
  await inLine(() => go(-typed()))
  if (address && hash !== location.hash) onAddress(address)
}

/** Brings the history to `pages` entries, the last of which shows this page. */
export function mirror(pages: number, route: string, query: Query): Promise<void> {
  return inLine(async () => {
    const wanted = Math.min(pages, MOST)
    await go(Math.min(0, wanted - depth) - typed())
    // An address that was typed a moment ago may have taken the place of entries.
    depth = markNow().depth ?? depth
    const address = addressOf(route, query)
    const mark: Mark = { depth: wanted, route, query, places: places.slice(0, wanted) }
    if (wanted <= depth) history.replaceState(mark, '', address)
    while (depth < wanted) push({ depth: ++depth, route, query }, address)
    depth = wanted
  })
}

/**
 * Leaves the app for the page that was open in this window before. Answers false when there was none: then the app
 * stays as it is, and the phone closes the window when the key is pressed once more. A tap in between calls that off.
 */
export function leaveApp(route: string, query: Query): boolean {
  const { isFirst } = markNow()
  if (!isFirst) {
    history.back()
    return true
  }
  const address = addressOf(route, query)
  const stay = () => {
    if (!depth) push({ depth: ++depth, route, query }, address)
  }
  history.replaceState({ depth, isFirst, route, query } satisfies Mark, '', address)
  addEventListener('click', () => void inLine(stay), { capture: true, once: true })
  return false
}
