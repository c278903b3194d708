import { reactive } from 'vue'
import { currentTab, frontPage } from './navigation'
import { windowSize } from './windowSize'

/** Changes the title of the page in front. */
export function setTitle(title: string): void {
  if (frontPage.value) frontPage.value.title = title
}

/** A tab hides the tab bar for itself only: on the other tabs people need the bar to get away. */
export const tabBarState = reactive({ hiddenOn: '', dots: new Set<number>() })
export const hasTabBar = (): boolean => Boolean(currentTab.value) && currentTab.value !== tabBarState.hiddenOn
export const tabBar = {
  show: (): void => void (tabBarState.hiddenOn = ''),
  hide: (): void => void (tabBarState.hiddenOn = frontPage.value?.page.route ?? ''),
  showDot: (index: number): void => void tabBarState.dots.add(index),
  hideDot: (index: number): void => void tabBarState.dots.delete(index),
}

interface LockableOrientation {
  lock?(to: string): Promise<void>
}
export function lockOrientation(to: 'portrait-primary' | 'landscape-primary'): void {
  const orientation = screen.orientation as (ScreenOrientation & LockableOrientation) | undefined
  void orientation?.lock?.(to).catch(() => {})
}

export function colorSystemBar(color: string): void {
  document.querySelector('meta[name="theme-color"]')?.setAttribute('content', color)
}

export function allowSwipeBack(on: boolean): void {
  if (frontPage.value) frontPage.value.swipeBack = on
}

/** How far a finger has moved to the right; 0 when it rather moved up or down. */
export function wentRight(from: Touch, to: Touch): number {
  const across = to.clientX - from.clientX
  return across > Math.abs(to.clientY - from.clientY) ? across : 0
}

const frontElement = () => document.querySelector('[data-route]:not([inert])')

const moves = new WeakMap<Element, object>()

/** Scrolls in each frame until the time is over, a finger or the wheel takes the scroller, or another move begins. */
async function move(scroller: Element, ms: number, topAt: (progress: number) => number): Promise<void> {
  const own = {}
  moves.set(scroller, own)
  const taken = new AbortController()
  for (const touch of ['touchstart', 'wheel'] as const) {
    scroller.addEventListener(touch, () => taken.abort(), { passive: true, signal: taken.signal })
  }
  const start = performance.now()
  for (let progress = 0; progress < 1 && !taken.signal.aborted && moves.get(scroller) === own;) {
    progress = ms > 0 ? Math.min(1, (performance.now() - start) / ms) : 1
    scroller.scrollTo({ top: topAt(progress), behavior: 'instant' })
    if (progress < 1) await new Promise(requestAnimationFrame)
  }
  taken.abort()
}

/** The target may be a function, since it may move while the page scrolls. */
type Target = number | (() => number)
const now = (target: Target) => (typeof target === 'function' ? target() : target)

export function scrollElement(scroller: Element, to: Target, ms = 300): Promise<void> {
  const from = scroller.scrollTop
  const still = matchMedia('(prefers-reduced-motion: reduce)').matches
  return move(scroller, still ? 0 : ms, (progress) => from + (now(to) - from) * (1 - (1 - progress) ** 3))
}

/** Keeps a place in sight while what lies above it still changes its height. */
export const holdElement = (scroller: Element, at: () => number, ms: number): Promise<void> => move(scroller, ms, at)

/** The scroll position at which an element begins right below the sticky bars. They are `covered` px high. */
export function placeOf(element: HTMLElement | null | undefined, covered: () => number) {
  const scroller = element?.closest('[data-scroller]')
  if (!element || !scroller) return null
  const distance = () => element.getBoundingClientRect().top - scroller.getBoundingClientRect().top - covered()
  return { scroller, distance, at: () => scroller.scrollTop + distance() }
}

export async function scrollPage(top: number, ms?: number): Promise<void> {
  const scroller = frontElement()?.querySelector('.scroller')
  if (scroller) await scrollElement(scroller, top, ms)
}

/** Window width × value / 750, rounded down. */
export const rpx = (value: number): number => Math.floor((windowSize.width * value) / 750)
/** The unit that stops growing on foldables and tablets, as the styles have it. */
export const ux = (value: number): number => value * Math.min(windowSize.width / 750, 0.62)

const isTextField = (element: Element | null) =>
  element instanceof HTMLTextAreaElement ||
  (element instanceof HTMLInputElement && !['checkbox', 'radio', 'button', 'range'].includes(element.type)) ||
  (element instanceof HTMLElement && element.isContentEditable)

/**
 * A tap takes the focus from a field before it reaches its target. Whatever moves the page when a field loses the focus
 * waits for this, or the target would no longer be below the finger.
 */
export const afterTap = (run: () => void): void => void setTimeout(run)

/**
 * Tells how much of the window's foot the keyboard covers. The browser may move the window up to show the field: the
 * keyboard then covers less of it.
 */
export function onKeyboardHeight(run: (height: number) => void): () => void {
  const viewport = window.visualViewport
  if (!viewport) return () => {}
  let told = 0
  const tell = () => {
    // Zooming in shrinks the viewport, too.
    const keyboard = window.innerHeight - viewport.height * viewport.scale
    const isOpen = isTextField(document.activeElement) && keyboard > 80
    const covered = isOpen ? Math.max(0, Math.round(keyboard - viewport.offsetTop)) : 0
    if (covered !== told) run((told = covered))
  }
  const left = () => afterTap(tell)
  viewport.addEventListener('resize', tell)
  viewport.addEventListener('scroll', tell)
  document.addEventListener('focusout', left)
  return () => {
    viewport.removeEventListener('resize', tell)
    viewport.removeEventListener('scroll', tell)
    document.removeEventListener('focusout', left)
  }
}
