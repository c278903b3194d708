/*
 * Runs usePage in a small mounted app and reads the log records that its logTap causes. The taps
 * happen inside recordsOf, and the test then splits what comes back into event records, which
 * carry a pageInfo, and behaviour records.
 */
import { createApp } from 'vue'
import { expect, test } from 'vitest'
import { PageScope, pageScopeKey } from '@/platform/lifecycle'
import { recordsOf } from '../../tests/support/sentLogs'
import { usePage, type Page } from './usePage'

function openPage(route: string): Page {
  let page!: Page
  const setup = () => {
    page = usePage({ pageName: '积分' })
    return () => null
  }
  const scope = new PageScope({ id: 1, route, query: {}, view: null })
  // usePage injects its scope, so it has to run in the setup of an app that provides one.
  createApp({ setup }).provide(pageScopeKey, scope).mount(document.createElement('div'))
  return page
}

test('one call logs a tap in both records, under the name of the page or another one', () => {
  const page = openPage('pages/a')
  const tap = { moduleCode: 'card', moduleTitle: '卡片', eventName: 'cardClick' }
  const records = recordsOf(() => {
    page.logTap(tap)
    // The renamed tap has to come second: logTap copies `as` into the page's own pageInfo, so a
    // later tap would log 好物 as its pageName.
    page.logTap({ ...tap, as: { url: 'pages/b', pageName: '好物' }, args: { id: 5, title: '雪豹', pic: null } })
  })
  const component = { componentName: 'card', componentTitle: '卡片' }
  const events = records.flatMap(({ pageInfo }) => (pageInfo ? [JSON.parse(pageInfo)] : []))
  expect(events).toEqual([
    { url: 'pages/a', pageName: '积分', ...component },
    { url: 'pages/b', pageName: '好物', ...component },
  ])
  const [own, other] = records.filter(({ bhv_type }) => bhv_type === 'click')
  expect(own).toMatchObject({ page_code: 'pages/a', page_title: '积分', module_code: 'card', item_id: '' })
  expect(JSON.parse(own!.args!)).toMatchObject({ id: null, count: null })
  expect(other).toMatchObject({ page_code: 'pages/b', page_title: '好物', item_id: '5' })
  expect(other!.args).toBe('{"id":5,"title":"雪豹","pic":null}')
})
