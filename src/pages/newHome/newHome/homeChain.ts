import { startTapChain } from '@/composables/startTapChain'
import type { Page } from '@/composables/usePage'
import type { CreateChain } from '@/log/behaviorChain'

/** Each tap that leaves the home tab begins a journey of its own in the log. */
export const createHomeChainMaker =
  (page: Page): CreateChain =>
  ({ moduleCode, moduleTitle, contentId, contentTitle = '', contentType = '', extra, chainKey }) =>
    startTapChain(page, {
      scene: 'home',
      chainKey: chainKey || `home-${moduleCode}-${Date.now()}`,
      eventName: `home_${moduleCode}_click`,
      place: {
        pageName: '首页',
        url: 'pages/newHome/newHome',
        componentName: moduleCode,
        componentTitle: moduleTitle,
      },
      content: { contentId, contentTitle, contentType },
      title: contentTitle || moduleTitle || '首页',
      meta: { homeModuleCode: moduleCode, homeModuleTitle: moduleTitle, ...extra },
    })
