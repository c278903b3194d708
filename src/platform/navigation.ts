import { computed, nextTick, ref, shallowReactive, shallowRef, type Component, type ComponentPublicInstance } from 'vue'
import { pageAddress, routeAndQuery, routeOf, splitUrl, type Query, type QueryInput } from './address'
import { handOver, quitApp } from './app'
import { deviceProfile } from './device'
import { showLoadingIfSlow, toast } from './feedback'
import { openedAddress, showAddress, startHistory } from './history'
import { closeOnBack, isAppOver, offerBackKey, PageScope, startLifecycle, tellPage } from './lifecycle'
import { endOlderNavigations, inTurn, rowToJoin, wishAnew, type Row } from './wishes'

export interface OpenPage {
  readonly id: number
  readonly route: string
  readonly query: Query
  readonly view: ComponentPublicInstance | null
}

export interface PageStyle {
  title?: string
  ownBar?: boolean
  lightStatusText?: boolean
  /** The colour of the phone's status bar. Without one it follows from the bar's text. */
  systemBar?: string
  transparent?: boolean
  pullDown?: boolean
  bottomDistance?: number
  swipeBack?: boolean
  keyboard?: 'resize' | 'pan'
  /** The page shows data of the signed-in user, so it is made anew after a logout and for another user. */
  personal?: boolean
}

export interface PageTable {
  entry: string
  /** Icons are SVG paths on a grid of 256. As files they would delay the start. */
  tabs: { path: string; text: string; icon: string; activeIcon: string }[]
  pages: Record<string, PageStyle>
}

/** A page that is alive: in the stack, a tab in the background, or on its way out. */
export interface LivePage {
  page: { id: number; route: string; query: Query; view: ComponentPublicInstance | null }
  component: Component
  style: PageStyle
  scope: PageScope
  leaving: boolean
  title: string
  swipeBack: boolean
}

/** As long as the animations of `PageWindow`. */
const LEAVE_MS = 220
const ENTER_MS = 280

let table: PageTable = { entry: '', tabs: [], pages: {} }
let loadCode: (path: string) => Promise<Component> = () => Promise.reject(new Error('no pages yet'))
let lastId = 0

/** The id of the user whose data the personal pages show; '' for guests. */
export const pagesUser = ref('')

/** The current tab or the one lone page, then the pages opened above it. */
const stack = shallowReactive<LivePage[]>([])
const tabsAlive = shallowReactive(new Map<string, LivePage>())
const leaving = shallowReactive<LivePage[]>([])

export const livePages = computed(() => [...new Set([...tabsAlive.values(), ...stack, ...leaving])])
export const frontPage = computed(() => stack.at(-1))
export const currentTab = shallowRef('')
export const pageTable = (): PageTable => table

const openPages = computed<readonly OpenPage[]>(() => stack.map(({ page }) => page))
/** Lowest first; reactive. */
export const pageStack = (): readonly OpenPage[] => openPages.value

export const isTab = (route: string): boolean => table.tabs.some((tab) => tab.path === route)

function create(route: string, query: Query, component: Component): LivePage {
  const style = table.pages[route] ?? {}
  const page = { id: ++lastId, route, query, view: null }
  return shallowReactive({
    page,
    component,
    style,
    scope: new PageScope(page),
    leaving: false,
    title: style.title ?? '',
    swipeBack: style.swipeBack ?? true,
  })
}

const changes = ref(0)
/** True while a page comes in or goes. Taps are dropped then: a hasty second tap is not meant for the new page. */
export const pagesChange = computed(() => changes.value > 0)

/** Lasts as long as the animation of the change, also on phones that show no animation. */
async function change(duration: number): Promise<void> {
  changes.value += 1
  await nextTick()
  await new Promise((resolve) => setTimeout(resolve, duration))
  changes.value -= 1
}

async function leave(live: LivePage): Promise<void> {
  const end = change(LEAVE_MS)
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
  live.leaving = true
  leaving.push(live)
  await end
  leaving.splice(leaving.indexOf(live), 1)
}

function close(live: LivePage, animated = false): void {
  tellPage(live.scope, 'unload')
  stack.splice(stack.indexOf(live), 1)
  tabsAlive.delete(live.page.route)
  if (animated) void leave(live)
}

const closeDownTo = (count: number) => {
  const front = frontPage.value
  while (stack.length > count) close(stack.at(-1)!, stack.at(-1) === front)
}

async function settle(): Promise<true> {
  await nextTick()
  const { route, query } = frontPage.value!.page
  showAddress(route, query)
  return true
}

/** How many pages are about to open and still wait for their code. */
const comingPages = ref(0)
const PATIENCE = 30_000

/**
 * The code of a page, or null when it does not come or the user has overtaken it. The page in front stays usable
 * meanwhile. After a moment it shows that another one is loading, and the back key cancels that.
 */
async function codeOf(route: string, row: Row): Promise<Component | null> {
  const forget = frontPage.value ? closeOnBack(() => row.end(), null) : () => {}
  let limit: ReturnType<typeof setTimeout> | undefined
  const code = new Promise<Component | null>((resolve, reject) => {
    loadCode(route).then(resolve, reject)
    limit = setTimeout(() => reject(new Error(`${route} does not come`)), PATIENCE)
    row.onOver = () => {
      forget()
      resolve(null)
    }
  })
  comingPages.value += 1
  try {
    return await showLoadingIfSlow(code)
  } catch (error) {
    console.error(error)
    void toast('页面打开失败，请检查网络情况')
    return null
  } finally {
    comingPages.value -= 1
    clearTimeout(limit)
    forget()
  }
}

/** Whether the user is on this page and not on the way to another one. */
export const isInFront = (page: OpenPage | undefined): boolean =>
  Boolean(page) && frontPage.value?.page === page && !comingPages.value

/** Fetches a page's code before the tap that opens it. */
export const preparePage = (path: string): void => void loadCode(routeOf(path)).catch(() => {})

/** Answers whether the page is open then. */
type Open = (url: string, query?: QueryInput) => Promise<boolean>

/** Whether this page is just coming in. A second request for it then opens no second one. */
function comesIn(address: string): boolean {
  const { route, query } = frontPage.value?.page ?? { route: '', query: {} }
  return pagesChange.value && pageAddress(route, query) === address
}

/** With `afresh` the page is made anew even when it is a tab that is alive, or in front. */
function openBy(place: (route: string, query: Query, component: Component) => void, afresh = false): Open {
  const opening = new Map<string, { row: Row; opened: Promise<boolean> }>()
  return (url, input = {}) => {
    const { route, query } = routeAndQuery(url, input)
    const address = pageAddress(route, query)
    const pending = opening.get(address)
    if (pending && !pending.row.isOver) {
      pending.row.renew()
      return pending.opened
    }
    if (!Object.hasOwn(table.pages, route)) {
      console.warn(`The page table has no page "${route}"`)
      return Promise.resolve(false)
    }
    if (!afresh && isTab(route)) return switchTab(route)
    if (!afresh && comesIn(address)) return Promise.resolve(true)
    const row = rowToJoin()
    const opened = inTurn(async () => {
      const component = await codeOf(route, row)
      if (!component || row.isOver) return false
      place(route, isTab(route) ? {} : query, component)
      return settle()
    }, false)
    const asked = { row, opened }
    opening.set(address, asked)
    return opened.finally(() => opening.get(address) === asked && opening.delete(address))
  }
}

export const openPage: Open = openBy((route, query, component) => {
  if (frontPage.value) tellPage(frontPage.value.scope, 'hide')
  stack.push(create(route, query, component))
  void change(ENTER_MS)
})

export const replacePage: Open = openBy((route, query, component) => {
  if (frontPage.value) close(frontPage.value)
  stack.push(create(route, query, component))
  void change(ENTER_MS)
  if (stack.length === 1) currentTab.value = ''
})

/** Closes every page first, the tabs in the background too, and creates the target afresh. */
export const relaunch: Open = openBy((route, query, component) => {
  closeDownTo(0)
  for (const tab of [...tabsAlive.values()]) close(tab)
  showLowest(create(route, query, component))
}, true)

function showLowest(live: LivePage): void {
  const { route } = live.page
  currentTab.value = isTab(route) ? route : ''
  if (isTab(route)) tabsAlive.set(route, live)
  stack.unshift(live)
}

/** Pages that hold something unfinished ask their user before they close, the uppermost first. */
async function mayClose(pages: LivePage[]): Promise<boolean> {
  for (const { scope } of pages.toReversed()) {
    for (const answer of scope.emit('leave')) if (!(await answer)) return false
  }
  return true
}

/** Closes the pages above the tabs. Any path but a tab's opens nothing. */
export function switchTab(url: string): Promise<boolean> {
  const route = routeOf(splitUrl(url).path)
  if (!isTab(route)) return Promise.resolve(false)
  return inTurn(async (row) => {
    const known = tabsAlive.get(route)
    const component = known ? known.component : await codeOf(route, row)
    if (!component || row.isOver || !(await mayClose(stack.slice(1))) || row.isOver) return false
    const wasInFront = stack.length === 1
    closeDownTo(1)
    const lowest = stack[0]
    if (lowest && lowest === known) {
      if (!wasInFront) tellPage(known.scope, 'show')
      return settle()
    }
    if (lowest && isTab(lowest.page.route)) {
      if (wasInFront) tellPage(lowest.scope, 'hide')
      stack.shift()
    } else if (lowest) {
      close(lowest)
    }
    showLowest(known ?? create(route, {}, component))
    if (known) tellPage(known.scope, 'show')
    return settle()
  }, false)
}

/** Stops at the lowest page; from a lone page that is no tab it opens the entry page. */
export function goBack(count = 1): Promise<void> {
  return inTurn(async () => {
    const lowest = stack[0]
    if (!lowest || count < 1) return
    if (stack.length === 1) {
      if (!isTab(lowest.page.route)) void relaunch(table.entry)
      return
    }
    stepBack(count)
    await settle()
  }, undefined)
}

function stepBack(count: number): void {
  closeDownTo(Math.max(1, stack.length - count))
  if (frontPage.value) tellPage(frontPage.value.scope, 'show')
}

/** Closes these pages alone, wherever they lie by now: what the user has opened above them stays. */
export async function closePages(pages: readonly OpenPage[]): Promise<void> {
  const front = frontPage.value
  const closing = stack.filter(({ page }) => pages.includes(page))
  if (closing.length === stack.length) return goBack(stack.length)
  for (const live of closing.toReversed()) close(live, live === front)
  if (frontPage.value !== front) tellPage(frontPage.value!.scope, 'show')
  if (closing.length) await settle()
}

/** Closes the uppermost layer or page. Answers false when only a tab is left. */
function closeByKey(): boolean {
  const front = frontPage.value
  if (offerBackKey(front?.scope) || !front) return true
  if (stack.length > 1) {
    stepBack(1)
    void settle()
  } else if (isTab(front.page.route)) {
    return false
  } else {
    void goBack()
  }
  return true
}

/** Two quick presses close two things, but they don't leave the app when only one was left. */
function pressBack(presses: number): boolean {
  wishAnew()
  let closed = 0
  while (closed < presses && closeByKey()) closed += 1
  return closed > 0
}

/** The edge swipe, and the arrow of the system's title bar: they leave the page that they belong to. */
export function swipeBack(): void {
  wishAnew()
  endOlderNavigations()
  closeByKey()
}

/** Call it before the first page opens, so that the back key does not leave the question of the first start. */
export function listenForBackKey(): void {
  handOver(openedAddress())
  const onAddress = (address: string) => {
    wishAnew()
    // The site that the back key leads to may be slow to come, so the window still holds the ended app.
    if (isAppOver()) handOver(address)
    else void openPage(address)
  }
  startHistory({ onBack: pressBack, onLeave: quitApp, onAddress })
}

export function startNavigation(given: PageTable, load: (path: string) => Promise<Component>): void {
  table = given
  loadCode = load
  const handIn = (address: string) => {
    wishAnew()
    handOver(address)
  }
  startLifecycle({ launcher: deviceProfile().launcher }, () => frontPage.value?.scope, handIn)
  void relaunch(table.entry)
}
