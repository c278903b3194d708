import type { Page } from '@/composables/usePage'
import type { CreateChain } from '@/log/behaviorChain'

const here = { pageName: '首页', url: 'pages/newHome/newHome' }

/** Every tap that leaves the home tab begins a journey of its own. */
export const createHomeChainMaker =
  (page: Page): CreateChain =>
  ({ moduleCode, moduleTitle, contentId, contentTitle = '', contentType = '', extra, chainKey: given }) => {
    const chainKey = given || `home-${moduleCode}-${Date.now()}`
    const pageInfo = { ...here, componentName: moduleCode, componentTitle: moduleTitle }
    const content = { ...pageInfo, contentId: String(contentId ?? ''), contentTitle, contentType }
    const meta = { homeModuleCode: moduleCode, homeModuleTitle: moduleTitle, ...extra }
    const title = contentTitle || moduleTitle || '首页'
    page.startBehaviorChain({
      scene: 'home',
      chainKey,
      chainTitle: title,
      autoEnter: false,
      pageInfo,
      source: content,
      entry: content,
      meta,
    })
    page.pushBehaviorStep('click', {
      chainKey,
      eventName: `home_${moduleCode}_click`,
      pageInfo,
      current: content,
      title,
      type: 'home',
      countAsAction: true,
      extra: meta,
    })
    const ref = page.createBehaviorChainRef(chainKey, meta)
    // From here the journey goes on in the next page; this one lives as long as the app.
    page.clearBehaviorChain(chainKey)
    return ref
  }
