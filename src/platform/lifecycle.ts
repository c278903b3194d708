import { getCurrentInstance, inject, onBeforeMount, onMounted, onScopeDispose, type InjectionKey } from 'vue'
import type { Query } from './address'
import type { OpenPage } from './navigation'
import { definePort } from './port'

export interface LaunchOptions {
  launcher?: string
}

interface PageEvents {
  show: []
  hide: []
  unload: []
  backKey: []
  leave: []
  scroll: [top: number]
  bottom: []
  pullDown: []
}
type PageHook<E extends keyof PageEvents> = (...data: PageEvents[E]) => unknown

/** The hooks that a page and the components below it have registered. */
export class PageScope {
  /** True once the page is mounted. A component that is created later has missed the first `show`. */
  ready = false
  private readonly hooks = new Map<keyof PageEvents, Set<PageHook<never>>>()

  constructor(readonly page: OpenPage) {}

  on<E extends keyof PageEvents>(event: E, run: PageHook<E>): () => void {
    const hooks = this.hooks.get(event) ?? new Set()
    this.hooks.set(event, hooks.add(run as PageHook<never>))
    return () => void hooks.delete(run as PageHook<never>)
  }

  /** Returns the answers of all hooks. A hook that throws does not stop the others. */
  emit<E extends keyof PageEvents>(event: E, ...data: PageEvents[E]): unknown[] {
    const hooks = [...(this.hooks.get(event) ?? [])] as unknown as PageHook<E>[]
    return hooks.map((run) => guarded(() => run(...data)))
  }
}

function guarded(run: () => unknown): unknown {
  try {
    return run()
  } catch (error) {
    reportError(error)
    return undefined
  }
}

export const pageScopeKey: InjectionKey<PageScope> = Symbol('page')

const launchHooks: ((options: LaunchOptions) => void)[] = []
const showHooks: (() => void)[] = []
const hideHooks: (() => void)[] = []
export const onAppLaunch = (run: (options: LaunchOptions) => void): void => void launchHooks.push(run)
export const onAppShow = (run: () => void): void => void showHooks.push(run)
export const onAppHide = (run: () => void): void => void hideHooks.push(run)

function onPageEvent<E extends keyof PageEvents>(event: E, run: PageHook<E>): void {
  const scope = inject(pageScopeKey, null)
  if (scope) onScopeDispose(scope.on(event, run))
}

const firstRuns = new WeakMap<object, Record<'load' | 'show', (() => void)[]>>()

/** Load and the first show come between a component's creation and its mounting, load first. */
function beforeMount(event: 'load' | 'show', run: () => void): void {
  const component = getCurrentInstance()!
  let runs = firstRuns.get(component)
  if (!runs) {
    const { load, show } = (runs = { load: [], show: [] })
    firstRuns.set(component, runs)
    onBeforeMount(() => [...load, ...show].forEach(guarded))
  }
  runs[event].push(run)
}

export function onPageLoad(run: (query: Query) => void): void {
  const scope = inject(pageScopeKey, null)
  if (scope) beforeMount('load', () => run(scope.page.query))
}

export function onPageShow(run: () => void): void {
  const scope = inject(pageScopeKey, null)
  if (!scope) return
  if (!scope.ready && shown) beforeMount('show', run)
  onScopeDispose(scope.on('show', run))
}

export const onPageReady = (run: () => void): void => onMounted(run)
export const onPageHide = (run: () => void): void => onPageEvent('hide', run)
export const onPageUnload = (run: () => void): void => onPageEvent('unload', run)
/** Answers true when the page has used the key itself. */
export const onBackKey = (run: () => boolean): void => onPageEvent('backKey', run)
/** Runs before a switch to another tab closes the page. The page may ask its user, and stays when it answers false. */
export const onPageLeave = (run: () => boolean | Promise<boolean>): void => onPageEvent('leave', run)
export const onPageScroll = (run: (top: number) => void): void => onPageEvent('scroll', run)
export const onPageBottom = (run: () => void): void => onPageEvent('bottom', run)
/** Answers once the new content is there, or false when it did not come. */
export const onPullDown = (run: () => unknown): void => onPageEvent('pullDown', run)

type EveryPageHooks = Partial<Record<'load' | 'show' | 'hide' | 'unload', (page: OpenPage) => void>>
const everyPage: EveryPageHooks[] = []
export const onEveryPage = (hooks: EveryPageHooks): void => void everyPage.push(hooks)

/** The page stack calls this before the page's own hooks. */
export function tellEveryPage(event: keyof EveryPageHooks, page: OpenPage): void {
  for (const hooks of everyPage) guarded(() => hooks[event]?.(page))
}

/** No page shows or hides in the background. The one in front then hears `show` as soon as the user is back. */
export function tellPage(scope: PageScope, event: 'show' | 'hide' | 'unload'): void {
  if (event !== 'unload' && !shown) return
  tellEveryPage(event, scope.page)
  scope.emit(event)
}

let frontPage: () => PageScope | undefined = () => undefined
export const frontScope = (): PageScope | undefined => frontPage()

/** Layers that close at the back key, the newest first: those of the page in front and those over all pages. */
const layers = new Set<{ page: PageScope | null; close: () => void }>()

/** Closes a layer at the back key. `page` is the page that it belongs to, or null for a layer over all pages. */
export function closeOnBack(close: () => void, page: PageScope | null = frontPage() ?? null): () => void {
  const layer = { page, close }
  layers.add(layer)
  return () => void layers.delete(layer)
}

/** True when a layer closed or the page used the key itself. */
export function offerBackKey(scope: PageScope | undefined): boolean {
  const layer = [...layers].findLast(({ page }) => !page || page === scope)
  if (!layer) return Boolean(scope?.emit('backKey').some(Boolean))
  layers.delete(layer)
  layer.close()
  return true
}

/** Resolves when the next frame is on the screen, or soon in a hidden window, which draws none. */
export const nextPaint = () =>
  new Promise<void>((resolve) => {
    const painted = () => void setTimeout(resolve)
    if (document.hidden) painted()
    else requestAnimationFrame(painted)
  })

const FIRST_SCREEN = 1500
let endWait = (): void => {}
/** Resolves when the first screen shows, or when that takes too long. Work that no screen waits for begins then. */
export const firstScreenShown = new Promise<void>((resolve) => (endWait = resolve))
/** Each page that may be the first one calls this as soon as it is drawn. */
export const tellFirstScreenDrawn = (): Promise<void> => nextPaint().then(endWait)

const LATEST = 3000
const SOON = 200
/** iPhones don't tell when they have nothing to do. */
const idle = () =>
  new Promise((resolve) => void (globalThis.requestIdleCallback?.(resolve) ?? setTimeout(resolve, SOON)))

/** Large files that can wait are loaded after this: the first screen shows, and the browser is idle. */
export async function quietMoment(): Promise<void> {
  const latest = new Promise((resolve) => setTimeout(resolve, LATEST))
  await firstScreenShown
  await Promise.race([idle(), latest])
}

/** In ms. An answer may take this long once the user is back. */
const PATIENCE = 5000

/** For each task of another app or window of the phone, what gives it up. */
const errands = new Set<() => void>()
let patience: ReturnType<typeof setTimeout> | undefined

/**
 * While another app or a window of the phone does what this app has asked for, this app does not count as hidden. A user
 * who leaves WeChat by the phone's own buttons may never bring an answer. Some time after they are back `giveUp` runs, and
 * the app hears again when it is hidden. An answer that comes even later still settles this.
 */
export async function keepShown<T>(task: Promise<T>, giveUp = () => {}): Promise<T> {
  errands.add(giveUp)
  try {
    return await task
  } finally {
    errands.delete(giveUp)
  }
}

function waitForAnswers(isBack: boolean): void {
  clearTimeout(patience)
  if (!isBack) return
  const open = [...errands]
  patience = setTimeout(() => {
    for (const giveUp of open) if (errands.delete(giveUp)) giveUp()
  }, PATIENCE)
}

const appState = definePort('app')
let shown = true
/** False, too, once the app has ended: what comes then is for the next start. */
export const isAppShown = (): boolean => shown

let isOver = false
export const isAppOver = (): boolean => isOver
/** From now on the app's hooks hear nothing any more, though the window may show for a moment before the next start. */
export function endLifecycle(): void {
  isOver = true
  shown = false
}

/** Runs the launch and the first show, then follows the app to the background and back. */
export function startLifecycle(
  options: LaunchOptions,
  front: () => PageScope | undefined,
  hand: (launchArguments: string) => void,
): void {
  frontPage = front
  setTimeout(endWait, FIRST_SCREEN)
  for (const run of launchHooks) guarded(() => run(options))
  for (const run of showHooks) guarded(run)

  const change = (toShown: boolean) => {
    if (isOver) return
    waitForAnswers(toShown)
    if (toShown === shown || (!toShown && errands.size)) return
    const page = frontPage()
    if (toShown) {
      shown = true
      for (const run of showHooks) guarded(run)
      if (page) tellPage(page, 'show')
    } else {
      if (page) tellPage(page, 'hide')
      shown = false
      for (const run of hideHooks) guarded(run)
    }
  }
  document.addEventListener('visibilitychange', () => change(document.visibilityState === 'visible'))
  appState.on(({ state, launchArguments }) => {
    if (launchArguments) hand(launchArguments)
    change(state === 'shown')
  })
}
