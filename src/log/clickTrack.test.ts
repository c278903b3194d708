import { expect, test } from 'vitest'
import { useAppStore } from '@/store'
import { listenToLogs, recordsOf } from '../../tests/support/sentLogs'
import { initData } from './alilog'
import { createPageClickTracker } from './clickTrack'

test('one call writes the record of a tap for the given page, and an event record when the tap names an event', () => {
  listenToLogs()
  const store = useAppStore()
  const track = createPageClickTracker({ pageCode: 'pages/a', pageTitle: '地标' })
  const none = { id: null, title: null, useid: null, index: null, count: null }
  expect(track({ moduleCode: 'fold', itemType: 'course' })).toMatchObject({
    bhv_type: 'click',
    module_code: 'fold',
    page_code: 'pages/a',
    page_title: '地标',
    item_type: 'course',
    args: none,
  })

  store.login('abc')
  store.setUserInfo({ uid: 7 })
  const customLog = () => ({ ...initData(), page_code: 'pages/b' })
  const card = { moduleCode: 'card', moduleTitle: '卡片' }
  expect(track({ ...card, args: { id: 0, index: 0 }, customLog })).toMatchObject({
    page_code: 'pages/b',
    module_code: 'card',
    args: { ...none, index: 0, useid: 7 },
  })

  const [event] = recordsOf(() => {
    const tap = { ...card, eventName: 'open', eventTitle: '文章', args: { useid: null } }
    expect(track(tap).args).toMatchObject(none)
  }).filter(({ pageInfo }) => pageInfo)
  expect(JSON.parse(event!.pageInfo!)).toEqual({
    pageName: '地标',
    url: 'pages/a',
    componentName: 'card',
    componentTitle: '文章',
  })
})
