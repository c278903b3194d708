import { device } from '@/platform/device'
import { pageStack } from '@/platform/navigation'
import { storage } from '@/store/storage'
import { tabbarSendTracker } from './alilog'
import type { PageInfo } from './eventTracker'

const KEY = 'APP_LAST_TABBAR_INFO'

export const TABBAR_PAGE_MAP: Readonly<Record<string, { tabName: string; tabTitle: string }>> = {
  '/pages/newHome/newHome': { tabName: 'home', tabTitle: '首页' },
  '/pages/explore/explore': { tabName: 'explore', tabTitle: '探索' },
  '/pages/explore/plan/index': { tabName: 'travel', tabTitle: '旅行' },
  '/pages/newKnowledge/newKnowledge': { tabName: 'subject', tabTitle: '专题' },
  '/pages/user/User/index': { tabName: 'my', tabTitle: '我的' },
}

export interface TabInfo {
  pagePath: string
  tabName: string
  tabTitle: string
}

export function getCurrentPagePath(): string {
  const front = pageStack().at(-1)
  return front ? `/${front.route}` : ''
}

export function getCurrentTabInfo(): TabInfo {
  const pagePath = getCurrentPagePath()
  return { pagePath, ...(TABBAR_PAGE_MAP[pagePath] ?? { tabName: '', tabTitle: '' }) }
}

export const getLastTabInfo = (): TabInfo | null => storage.get(KEY) || null
export const setLastTabInfo = (info: TabInfo): void => storage.set(KEY, info)
export const clearLastTabInfo = (): void => storage.remove(KEY)

interface CallingPage {
  pageInfo: PageInfo
  chainId?: string
}

/** Records a change of tab, even if the app was restarted in between. */
export function trackTabbarEnter({ pageInfo, chainId }: CallingPage, extra: object = {}): object | undefined {
  const to = getCurrentTabInfo()
  if (!to.tabName) return undefined
  const from = getLastTabInfo()
  setLastTabInfo(to)
  if (!from?.tabName || from.tabName === to.tabName) return undefined
  return tabbarSendTracker({
    event: 'tabbar_switch',
    step: 'tabbar_switch',
    fromTab: from.tabName,
    fromTabTitle: from.tabTitle,
    fromPage: from.pagePath,
    devicePlatform: device().platform,
    toTab: to.tabName,
    toTabTitle: to.tabTitle,
    toPage: to.pagePath,
    currentPageName: pageInfo.pageName || to.tabName,
    currentPageTitle: pageInfo.pageTitle || to.tabTitle,
    currentPageUrl: pageInfo.url || to.pagePath,
    componentName: pageInfo.componentName || '',
    triggerType: 'tabbar_onShow',
    chainId: chainId ?? '',
    ts: Date.now(),
    ...extra,
  })
}
