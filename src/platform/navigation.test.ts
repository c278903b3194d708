/*
 * Drives the navigation through one mounted `PageStack` and checks which events the pages hear and
 * which pages stay in the stack. The tests share that app and the variables below: the hooks of
 * the test pages write into `heard`, while `keyIsUsed` and `letSlowPageCome` steer the answer to
 * the back key and the arrival of slow code. A relaunch of home before each test clears the stack,
 * and then the record is emptied.
 */
import { createApp, defineComponent, h, type Component } from 'vue'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { askUser, feedback, loadings } from './feedback'
import {
  closeOnBack,
  keepShown,
  onAppHide,
  onAppLaunch,
  onAppShow,
  onBackKey,
  onPageHide,
  onPageLoad,
  onPageReady,
  onPageShow,
  onPageUnload,
} from './lifecycle'
import {
  closePages,
  goBack,
  isInFront,
  listenForBackKey,
  openPage,
  pagesChange,
  pageStack,
  relaunch,
  replacePage,
  startNavigation,
  swipeBack,
  switchTab,
  type PageTable,
} from './navigation'
import PageStack from './PageStack.vue'

const tab = (path: string) => ({ path, text: path, icon: '', activeIcon: '' })
const table: PageTable = {
  entry: 'home',
  tabs: [tab('home'), tab('map')],
  pages: { home: {}, map: {}, a: {}, b: { pullDown: true }, lost: {}, slow: {} },
}
const stack = () => pageStack().map(({ route }) => route)
const heard: string[] = []
let keyIsUsed = false
let letSlowPageCome = () => {}
const tap = () => document.body.click()

/** Writes down what a page hears; its hooks stand in another order than their events. */
const pageAt = (path: string): Component =>
  defineComponent(() => {
    const note = (event: string) => () => void heard.push(`${path} ${event}`)
    note('created')()
    onPageReady(note('ready'))
    onPageShow(note('show'))
    onPageLoad(({ id = '' }) => note(`load ${id}`.trim())())
    onPageHide(note('hide'))
    // A closing page is told before it leaves the stack, so it still finds itself on top.
    onPageUnload(() => note(`unload, in front: ${stack().at(-1)}`)())
    onBackKey(() => keyIsUsed)
    return () => h('p', path)
  })

beforeAll(async () => {
  onAppLaunch(() => heard.push('launch'))
  onAppShow(() => heard.push('app show'))
  onAppHide(() => heard.push('app hide'))
  listenForBackKey()
  startNavigation(table, async (path) => {
    if (path === 'lost') throw new Error('no network')
    if (path === 'slow') await new Promise<void>((resolve) => (letSlowPageCome = resolve))
    return pageAt(path)
  })
  createApp(PageStack).mount(document.body)
  // Waits its turn behind the relaunch that `startNavigation` has begun. Home is in front by then,
  // so this switch adds no second `home show`.
  await switchTab('home')
  expect(heard).toEqual(['launch', 'app show', 'home created', 'home load', 'home show', 'home ready'])
})

beforeEach(async () => {
  await relaunch('home')
  heard.length = 0
})

test('pages hear what happens to them, in order', async () => {
  await openPage('/a', { id: 5 })
  // `splice(0)` empties the record as it returns it, so the next check sees newer events alone.
  expect(heard.splice(0)).toEqual(['home hide', 'a created', 'a load 5', 'a show', 'a ready'])
  await replacePage('/b')
  await vi.waitFor(() => expect(heard).toContain('b ready'))
  expect(heard.splice(0)).toEqual(['a unload, in front: a', 'b created', 'b load', 'b show', 'b ready'])
  await goBack()
  expect(heard.splice(0)).toEqual(['b unload, in front: b', 'home show'])
  await switchTab('/map')
  expect(heard.splice(0)).toEqual(['home hide', 'map created', 'map load', 'map show', 'map ready'])
  await openPage('/a')
  heard.length = 0
  // A tab's address leads to `switchTab`, which drops the id. Home was alive in the background and
  // just shows again; map had its `hide` when `a` opened, so it hears nothing now.
  await openPage('/home?id=1')
  expect(heard).toEqual(['a unload, in front: a', 'home show'])
})

test('navigations run one after the other, whatever becomes of each', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  // The second `a` shares the pending opening of the first. `constructor` must fail although
  // objects inherit that name, so the table is asked for its own keys. In turn `a` opens, `lost`
  // fails, `goBack` closes `a`, and `b` opens above home.
  const opened = [openPage('/a'), openPage('a'), openPage('/lost'), openPage('/nowhere'), openPage('constructor')]
  const back = goBack()
  expect(await Promise.all([...opened, switchTab('/a'), openPage('b')])).toEqual([
    ...[true, true, false, false, false],
    ...[false, true],
  ])
  await back
  expect(stack()).toEqual(['home', 'b'])
  expect(feedback.toast?.text).toBe('页面打开失败，请检查网络情况')
})

test.for<[string, () => unknown, string[]]>([
  ['another page', () => openPage('a'), ['home', 'b', 'a']],
  ['another tab', () => switchTab('map'), ['map']],
  ['the way back', () => goBack(), ['home']],
  ['the arrow of the title bar', () => swipeBack(), ['home']],
])('%s takes the place of a page that is slow to come', async ([, wish, pages]) => {
  await openPage('b')
  tap()
  const overtaken = openPage('slow')
  // The opening is only queued here, so `b` still counts as in front. Once the load has begun it
  // no longer does, though it stays on top of the stack.
  expect(isInFront(pageStack().at(-1))).toBe(true)
  await vi.waitFor(() => expect(isInFront(pageStack().at(-1))).toBe(false))
  tap()
  await wish()
  expect(stack()).toEqual(pages)
  letSlowPageCome()
  expect(await overtaken).toBe(false)
  expect(stack()).toEqual(pages)
})

test('a page that is asked for again while it is on its way opens once', async () => {
  tap()
  const first = openPage('slow')
  tap()
  const second = openPage('slow')
  await vi.waitFor(() => expect(loadings).toHaveLength(1))
  letSlowPageCome()
  expect(await Promise.all([first, second])).toEqual([true, true])
  expect(stack()).toEqual(['home', 'slow'])
  expect(loadings).toEqual([])
})

test('a page that closes itself leaves what lies above it', async () => {
  await openPage('a')
  const [, page] = pageStack()
  await openPage('b')
  // `a` lies under `b` by now. It goes without an animation, and `b` is not told to show, as it
  // was in front all along.
  await closePages([page!])
  expect(stack()).toEqual(['home', 'b'])
  await closePages(pageStack().slice(1))
  expect(stack()).toEqual(['home'])
})

test('a page that is coming in is not opened again by a step of another chain, later it is', async () => {
  const open = (step: number) => openPage('/a?id=1', { chainRef: { step } })
  // The step does not change the address, so these two share one opening, and step 3 finds that
  // page still coming in. `id=2` is another address and opens a second `a`; asked for again after
  // the change has ended, it opens a third.
  await Promise.all([open(1), open(2)])
  await open(3)
  await openPage('/a?id=2')
  expect(stack()).toEqual(['home', 'a', 'a'])
  await vi.waitFor(() => expect(pagesChange.value).toBe(false))
  await openPage('/a?id=2')
  expect(stack()).toEqual(['home', 'a', 'a', 'a'])
})

test('the lowest page stays; a lone page that is no tab gives way to the entry page', async () => {
  await openPage('a')
  // Five steps back from two pages are cut to one, and a step back from the lone tab does nothing.
  // From a lone page that is no tab, `goBack` starts a relaunch without awaiting it, hence the
  // `waitFor` below.
  await goBack(5)
  await goBack()
  expect(stack()).toEqual(['home'])
  await relaunch('a')
  expect(stack()).toEqual(['a'])
  await goBack()
  await vi.waitFor(() => expect(stack()).toEqual(['home']))
})

test('the back key closes what lies over the page, then asks the page, then closes it', async () => {
  const below = vi.fn()
  const above = vi.fn()
  closeOnBack(below)
  await openPage('a')
  closeOnBack(above)
  const answer = askUser({ content: '?' })
  // Four presses: the first answers the question with false, the second calls `above`, the third
  // is used up by the page's own hook, the fourth closes `a`. `below` was registered while home
  // was in front, so none of them reaches it.
  swipeBack()
  expect(await answer).toBe(false)
  swipeBack()
  expect(above).toHaveBeenCalledOnce()
  keyIsUsed = true
  swipeBack()
  expect(stack()).toEqual(['home', 'a'])
  keyIsUsed = false
  swipeBack()
  expect(stack()).toEqual(['home'])
  expect(below).not.toHaveBeenCalled()
})

const turn = (state: DocumentVisibilityState) => {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state)
  document.dispatchEvent(new Event('visibilitychange'))
}

test('a page that opens in the background shows when the user is back', async () => {
  turn('hidden')
  await openPage('a')
  expect(heard.splice(0)).toEqual(['home hide', 'app hide', 'a created', 'a load', 'a ready'])
  turn('visible')
  expect(heard).toEqual(['app show', 'a show'])
})

test('the page leaves before the app and comes back after it; an own picker hides nothing', async () => {
  turn('hidden')
  turn('visible')
  expect(heard.splice(0)).toEqual(['home hide', 'app hide', 'app show', 'home show'])
  const picked = keepShown(Promise.resolve())
  // Both turns run before the first `await`, so even a promise that is already resolved still
  // counts as an open picker.
  turn('hidden')
  turn('visible')
  await picked
  expect(heard).toEqual([])
})

test('an own picker that never answers hides nothing either, until the user has been back for a while', async () => {
  vi.useFakeTimers()
  const giveUp = vi.fn()
  void keepShown(new Promise(() => {}), giveUp)
  turn('hidden')
  turn('visible')
  // The user has only looked into the app.
  await vi.advanceTimersByTimeAsync(1000)
  // Leaving after 1000 ms stops the wait, and the minute in the background does not count towards
  // it. `giveUp` comes within 5000 ms of the next return, and from then on hiding is heard again.
  turn('hidden')
  await vi.advanceTimersByTimeAsync(60_000)
  turn('visible')
  expect([heard, giveUp.mock.calls]).toEqual([[], []])
  await vi.advanceTimersByTimeAsync(5000)
  expect(giveUp).toHaveBeenCalledOnce()
  vi.useRealTimers()
  turn('hidden')
  turn('visible')
  expect(heard).toEqual(['home hide', 'app hide', 'app show', 'home show'])
})
