import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { pageTable } from '@/pages'
import { goBack, listenForBackKey, openPage, startNavigation, switchTab } from '@/platform/navigation'
import PageStack from '@/platform/PageStack.vue'
import { storage } from '@/platform/storage'
import { listenToLogs } from '../../tests/support/sentLogs'
import { registerPageStayTracker } from './pageStay'
import { trackTabbarEnter } from './tabbarTracker'

const HOME = 'pages/newHome/newHome'
const ARTICLE = 'pages/newKnowledge/article/courseArticle'

beforeAll(() => {
  registerPageStayTracker()
  listenForBackKey()
  startNavigation(pageTable, async () => ({ render: () => null }))
  createApp(PageStack).mount(document.body)
})

beforeEach(async () => {
  vi.useRealTimers()
  localStorage.clear()
  await switchTab(HOME)
})

test('each stay on a listed page writes one record', async () => {
  const requests = listenToLogs()
  const stays = () => {
    vi.advanceTimersByTime(10_000)
    return requests
      .splice(0)
      .flatMap(({ records }) =>
        records.map(({ page_code, page_title, bhv_value }) => [
          page_code,
          page_title,
          JSON.parse(bhv_value!).stay_time,
        ]),
      )
  }
  await openPage(ARTICLE)
  stays()
  await openPage('pages/explore/childExplore')
  expect(stays()).toEqual([[ARTICLE, '专题-图文', 10_000]])
  await goBack()
  vi.advanceTimersByTime(300)
  await goBack()
  expect(stays()).toEqual([[ARTICLE, '专题-图文', 300]])
})

test('a change of tab is recorded, even if the app was restarted in between', async () => {
  const enter = () => trackTabbarEnter({ pageInfo: {}, chainId: 'c1' }, { scene: 'tabbar_page_show' })
  expect(enter()).toBeUndefined()
  expect(storage.get('APP_LAST_TABBAR_INFO')).toEqual({ pagePath: `/${HOME}`, tabName: 'home', tabTitle: '首页' })
  await openPage(ARTICLE)
  expect(enter()).toBeUndefined()
  await switchTab('/pages/explore/explore')
  expect(enter()).toMatchObject({
    fromTab: 'home',
    fromPage: `/${HOME}`,
    toTab: 'explore',
    toPage: '/pages/explore/explore',
    currentPageTitle: '探索',
    triggerType: 'tabbar_onShow',
    chainId: 'c1',
    scene: 'tabbar_page_show',
  })
  expect(enter()).toBeUndefined()
})
