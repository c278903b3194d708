import { expect, test, vi } from 'vitest'
import { useAppStore } from '@/store'
import { listenToLogs } from '../../tests/support/sentLogs'
import { initData } from './alilog'
import { createPageClickTracker } from './clickTrack'

test('one call writes the record of a tap, and its event when it has a name', () => {
  listenToLogs()
  const store = useAppStore()
  const page = { writeEventFun: vi.fn() }
  const track = createPageClickTracker(page, { pageCode: 'pages/a', pageTitle: '地标' })
  const none = { id: null, title: null, useid: null, index: null, count: null }
  expect(track({ moduleCode: 'fold' })).toMatchObject({
    ...{ bhv_type: 'click', module_code: 'fold', page_code: 'pages/a', page_title: '地标', args: none },
  })
  expect(page.writeEventFun).not.toHaveBeenCalled()

  store.login('abc')
  store.setUserInfo({ uid: 7 })
  const customLog = () => ({ ...initData(), page_code: 'pages/b' })
  const tap = { eventName: 'open', moduleCode: 'card', moduleTitle: '卡片', args: { id: 0, index: 0 }, customLog }
  expect(track(tap)).toMatchObject({
    ...{ page_code: 'pages/b', module_code: 'card', args: { ...none, index: 0, useid: 7 } },
  })
  expect(page.writeEventFun).toHaveBeenCalledWith('open', {}, '卡片', 'card')
})
