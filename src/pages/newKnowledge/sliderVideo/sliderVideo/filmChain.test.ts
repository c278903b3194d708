/*
 * Checks the records that the film feed writes to its log, and the reference that carries a
 * journey from one page to the next. The log writer is replaced by a list that starts empty before
 * each test, so the records can be compared in order.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import type { Page } from '@/composables/usePage'
import * as eventTracker from '@/log/eventTracker'
import { useFilmChain } from './filmChain'

const film = { id: 7001, title: '黑马河的日出', owner: { uid: 20002, nickname: '贺野' } }
let steps: Record<string, unknown>[]

beforeEach(() => {
  steps = []
  vi.spyOn(eventTracker, 'writeEventLog').mockImplementation((event) => void steps.push(event as never))
})

/**
 * The app context stands in for a mounted component, for code that injects. Each chain gets 3 as
 * the film's index, which the records hold as the text "3".
 */
const chainOf = (query: object, chainRef: object | null, shown: typeof film | undefined = film) =>
  createApp({}).runWithContext(() =>
    useFilmChain(
      { route: 'pages/newKnowledge/sliderVideo/sliderVideo', query, chainRef } as unknown as Page,
      () => shown,
      () => 3,
    ),
  )

test('each step logs the film and itself, and the journey goes on to the next page', () => {
  const chain = chainOf({ id: '7001' }, null)
  chain.enter({ anew: true })
  chain.step('like', { actionResult: 'add' })
  const ref = chain.step('author_click', { contentId: '20002', contentTitle: '贺野', contentType: 'user' })
  const place = { videoId: '7001', videoTitle: film.title, authorId: '20002', videoIndex: '3' }
  // Extra fields in a record do not matter here. The author click names the user as its content,
  // while the place still names the film.
  expect(steps).toMatchObject([
    { ...place, chainKey: 'slider-video-7001', scene: 'slider-video', step: 'enter', actionCount: 0 },
    {
      ...place,
      step: 'like',
      eventName: 'sliderVideoLike',
      actionResult: 'add',
      actionCount: 1,
      currentComponentName: 'slider-video-like',
      currentContentId: '7001',
      currentContentType: 'video',
    },
    { ...place, currentContentId: '20002', contentTitle: '贺野', currentContentType: 'user' },
  ])
  expect(steps[1]).not.toHaveProperty('contentCategory')
  expect(ref!.steps.map(({ stepName }) => stepName)).toEqual(['enter', 'like', 'author_click'])

  // This page has no id in its query, so its key ends in "page". The chain id and the scene "home"
  // come from the reference.
  const next = chainOf({}, { ...ref, scene: 'home' })
  next.step('share')
  expect(steps.at(-1)).toMatchObject({ chainId: ref!.chainId, chainKey: 'slider-video-page', scene: 'home' })
})
