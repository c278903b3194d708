/*
 * Checks what a map page logs by collecting the events passed to `writeEventLog` in `steps`.
 * `chainOf` enters the page at once, so the first event of each chain is "enter", and the tests
 * count their positions from there.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Page } from '@/composables/usePage'
import * as eventTracker from '@/log/eventTracker'
import { useMapChain } from './useMapChain'
import { exploreTab, landmarkMap, themeMap, type MapVariant } from './variants'

const island = { id: 5, toponym: '涠洲岛' }
const theme = { id: 9, name: '海洋巨兽' }
let steps: Record<string, unknown>[]

beforeEach(() => {
  steps = []
  vi.spyOn(eventTracker, 'writeEventLog').mockImplementation((event) => void steps.push(event as never))
})

/**
 * `shown` stands for the landmark in the sheet; null makes the chain fall back to the theme.
 */
function chainOf(variant: MapVariant, chainRef: object | null = null, shown: typeof island | null = island) {
  const page = { pageInfo: { pageName: variant.pageName, url: 'pages/explore/…' }, chainRef } as unknown as Page
  const chain = useMapChain(
    page,
    variant,
    () => shown,
    () => theme,
  )
  chain.enter(variant.isTab ? undefined : 9)
  return chain
}

it('logs a tap with the names that belong to its page', () => {
  for (const variant of [exploreTab, landmarkMap, themeMap]) chainOf(variant).marker(7)
  expect(steps.filter(({ step }) => step === 'marker_click')).toMatchObject([
    { eventName: 'exploreMapMarkerClick', currentComponentName: 'explore-marker', landmarkId: 7 },
    { eventName: 'childExploreMarkerClick', currentComponentName: 'child-explore-marker', contentId: 7 },
    { eventName: 'secondExploreMarkerClick', currentContentId: '7', currentContentTitle: '涠洲岛' },
  ])
  // Each variant adds an "enter" and a "marker_click", so index 1 is the tab's click and index 3
  // the landmark map's.
  expect(steps[1]).not.toHaveProperty('contentCategory')
  expect(steps[1]).not.toHaveProperty('contentId')
  expect(steps[3]).toHaveProperty('contentCategory', '')
})

it('continues the journey of the page before, and hands it to the next one', () => {
  const before = chainOf(exploreTab)
  const ref = before.detail()
  const chain = chainOf(landmarkMap, ref)
  // The restored chain counts on: enter and detail_click on the tab, then enter here, make step 3.
  expect(steps.at(-1)).toMatchObject({
    chainId: ref!.chainId,
    chainKey: 'child-explore-map',
    stepIndex: 3,
    pathSteps: 'enter>detail_click>enter',
    sourceComponentName: 'explore-map-page',
    entrySource: 'explore-map',
    entryLandmarkTitle: '涠洲岛',
  })
  expect(chain.detail('自然指南', { id: 3, name: '观鸟指南', pic: '' })!.meta).toMatchObject({
    entrySource: 'child-explore-map',
    entryLandmarkId: 5,
    activeTab: '自然指南',
    courseLabelId: '3',
  })
  expect(chain.tool('search')).toBeNull()
  expect(before.tool('search')!.meta).toMatchObject({ entrySource: 'explore-toolbar', toolbarType: 'search' })
})

it('ends the journey once, with the first exit', () => {
  const chain = chainOf(themeMap, null, null)
  // The first `back` logs the click and the exit. The second one and the unload find the page left
  // and log nothing.
  expect([chain.back(), chain.back()]).toEqual([true, false])
  chain.leave('unload')
  expect(steps.map(({ step, exitType }) => [step, exitType])).toEqual([
    ['enter', undefined],
    ['back_click', undefined],
    ['exit', 'back'],
  ])
  // No landmark is shown, so the id and the title come from the theme.
  expect(steps[1]).toMatchObject({ currentContentId: '9', currentContentTitle: theme.name })
})
