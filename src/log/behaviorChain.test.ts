/*
 * Follows chains of steps through their life: begun, extended, handed to another page and ended.
 * The clock is fixed, so stay times can be checked to the millisecond. All tests share one set of
 * chains, and a chain that a test leaves open is replaced when the next one starts under the same
 * key.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createBehaviorChains, parseChainRef } from './behaviorChain'

const page = () => ({ pageName: '首页', url: 'pages/newHome/newHome', componentTitle: '轮播' })
const chains = createBehaviorChains(page)

beforeEach(() => void vi.useFakeTimers({ now: 1_700_000_000_000 }))

test('a journey goes on over two pages', () => {
  // Starting already logs the step "enter", so the click below is step 2. Entering is no action,
  // which leaves `actionCount` at 1 after the click.
  const begun = chains.start({ scene: 'home', source: { id: 5, title: '雪豹' } })
  expect(begun).toMatchObject({ chainKey: 'home', chainTitle: '雪豹', source: { contentId: '5', pageName: '首页' } })
  expect(begun.chainId).toMatch(/^home-1700000000000-\d{1,3}$/)
  vi.advanceTimersByTime(1000)
  const click = chains.push('click', { chainKey: 'home', current: { contentTitle: '卡片' } })
  expect(click).toMatchObject({
    eventName: 'behavior_home_click',
    stepIndex: 2,
    actionCount: 1,
    hasAction: '1',
    stayTime: 1000,
    pathSteps: 'enter>click',
    pathTitles: '轮播>卡片',
    title: '卡片',
    type: 'home',
    sourceContentId: '5',
    currentPageUrl: 'pages/newHome/newHome',
    contentCategory: '',
  })

  // The reference passes through JSON, as it does in a page's address.
  const ref = parseChainRef(JSON.stringify(chains.createRef('home', { from: 'banner' })))
  const next = createBehaviorChains()
  vi.advanceTimersByTime(500)
  // Without an enter step of its own, the view becomes step 3. The journey has lasted 1000 + 500 =
  // 1500 ms, of which 500 passed since the click.
  next.restore(ref, { chainKey: 'detail', autoEnter: false, meta: { to: 'detail' } })
  expect(next.push('view', { chainKey: 'detail' })).toMatchObject({
    chainId: begun.chainId,
    stepIndex: 3,
    actionCount: 1,
    stayTime: 1500,
    stepStayTime: 500,
    from: 'banner',
    to: 'detail',
  })
  // The reference holds copies, so steps on the next page do not reach this chain.
  expect(chains.get('home')?.steps).toHaveLength(2)
})

test('the end of a journey removes its chain unless it is kept, and without a chain nothing is written', () => {
  chains.start({ autoEnter: false })
  expect(chains.end({ keepAlive: true, extra: { exitType: 'hide' } })).toMatchObject({
    step: 'exit',
    hasAction: '0',
    exitType: 'hide',
  })
  expect(chains.end()).not.toBeNull()
  expect([chains.get(), chains.push('click'), chains.end(), chains.createRef()]).toEqual([null, null, null, null])
})

test('the fields and the count that a step names replace those of the chain', () => {
  chains.start({ meta: { title: 'meta', type: 'meta' }, autoEnter: false })
  // `meta` overrides the chain's own fields, and `extra` overrides `meta`.
  expect(chains.push('view', { countAsAction: true, extra: { type: 'extra' } })).toMatchObject({
    title: 'meta',
    type: 'extra',
    actionCount: 1,
  })
  expect(chains.push('submit', { countAsAction: false })).toMatchObject({ actionCount: 1 })
})

test("a broken reference in a page's address does no harm", () => {
  for (const text of [undefined, '', '{"chainId', 'null', '5']) expect(parseChainRef(text)).toBeNull()
  // The id is enough to continue a chain. Steps that are no list become an empty one, and null
  // nodes become empty nodes.
  const odd = parseChainRef('{"chainId":"x","steps":5,"source":null,"meta":null}')
  expect(chains.restore(odd).steps.map(({ stepName }) => stepName)).toEqual(['enter'])
  expect(chains.restore(null, { scene: 'search' }).chainId).toMatch(/^search-/)
})
