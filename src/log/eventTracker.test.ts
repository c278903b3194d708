import { beforeAll, expect, test, vi } from 'vitest'
import { pageTable } from '@/pages'
import { startNavigation } from '@/platform/navigation'
import { listenToLogs } from '../../tests/support/sentLogs'
import { EventTracker, noItem, switchTabEventLog } from './eventTracker'

const HOME = 'pages/newHome/newHome'
const MAP = 'pages/explore/explore'

beforeAll(() => startNavigation(pageTable, async () => ({ render: () => null })))

test.each([
  ['events on one page add up', [HOME, HOME], [1, 2]],
  ['a tab after another page starts a new path', [HOME, 'a', HOME], [1, 2, 1]],
  ['another tab starts a new path', ['a', 'b', MAP, 'c'], [1, 2, 1, 2]],
  ['a return to the first page starts a new path', ['a', 'b', 'a', 'b'], [1, 2, 1, 2]],
  ['a tab after an event without a page continues the path', [HOME, '', HOME], [1, 2, 3]],
])('%s', (_, urls, counts) => {
  const tracker = new EventTracker()
  expect(urls.map((url) => tracker.track({}, { url }).eventIds.length)).toEqual(counts)
})

test('an event record holds the path of events, which replaces fields of the same name in the content', () => {
  const tracker = new EventTracker()
  tracker.track(noItem, { url: 'pages/naturalCalendar/list', componentName: 'calendar-item' })
  const event = tracker.track({ id: 5, browsePath: 'x' }, { url: 'a', componentName: '' })
  expect(Object.keys(event)).toEqual(['id', 'browsePath', 'eventIds', 'pageInfo', 'accessChain'])
  expect(event.browsePath).toBe('pages/naturalCalendar/list@calendar-item,a')
  expect(event.accessChain.map(({ eventId }) => eventId)).toEqual(event.eventIds)
  expect(event.eventIds[0]).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/)
})

test('each event is sent separately, ten seconds after it was written', () => {
  const requests = listenToLogs()
  switchTabEventLog('首页', HOME, 'tab', 'tabs', '标签')
  vi.advanceTimersByTime(500)
  switchTabEventLog('首页', HOME, 'tab', 'tabs', '标签')
  vi.advanceTimersByTime(9500)
  expect(requests).toHaveLength(1)
  vi.advanceTimersByTime(500)
  expect(requests.map(({ records }) => records.length)).toEqual([1, 1])
  expect(requests[0]!.url).toContain('/logstores/event/track')
  expect(requests[0]!.records[0]).toMatchObject({
    id: '',
    user_id: '',
    imei: '',
    pageInfo: JSON.stringify({ pageName: '首页', url: HOME, componentName: 'tabs', componentTitle: '标签' }),
  })
})
