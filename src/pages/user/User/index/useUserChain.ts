/*
 * Gathers the taps on the my tab into one chain, which the page holds under `KEY`. The first
 * `step` begins it, later ones add to it, and `end` closes it, after which the next `step` begins
 * another. `refFor` begins nothing itself, so it belongs after the step of the same tap.
 */
import type { Content } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'
import type { ChainRef } from '@/log/behaviorChain'

const KEY = 'user-center'

/** The journey of one visit to the my tab, for the log, from the first tap until the tab shows again. */
export function useUserChain(page: Page) {
  let session = ''

  // Without content, the component's own title and the type "module" stand in.
  const placeOf = (componentName: string, componentTitle: string, content: Content = {}) => {
    const pageInfo = { pageName: '个人中心', url: 'pages/user/User/index', componentName, componentTitle }
    const { contentId = '', contentTitle = componentTitle, contentType = 'module' } = content
    return { pageInfo, current: { ...pageInfo, contentId, contentTitle, contentType } }
  }

  function begin(): void {
    // Keeps the running chain and its session. Without this check each tap would begin a new
    // journey.
    if (page.getBehaviorChain(KEY)) return
    session = `${Date.now()}_${Math.random().toString(36).slice(2, 8)}`
    const { pageInfo, current } = placeOf('user-center-page', '个人中心页', { contentType: 'page' })
    page.startBehaviorChain({ scene: KEY, chainKey: KEY, pageInfo, source: current, entry: current, autoEnter: false })
  }

  return {
    step(name: string, component: string, title: string, content: Content, extra: Record<string, unknown>): void {
      begin()
      // A step "tab_click" becomes "userCenterTabClick": the first letter and each one after an
      // underscore are raised, and the underscores go.
      const eventName = `userCenter${name.replace(/(?:^|_)(\w)/g, (_, letter: string) => letter.toUpperCase())}`
      const { pageInfo, current } = placeOf(component, title, content)
      page.pushBehaviorStep(name, { chainKey: KEY, eventName, pageInfo, current, extra, countAsAction: true })
    },
    /** The reference for the page that opens next. */
    refFor: (entrySource: string, entryTitle: string): ChainRef | null =>
      page.createBehaviorChainRef(KEY, { entrySource, entryTitle }),
    end(exitType: 'reenter' | 'unload'): void {
      // A visit without a tap has no chain, so no exit is logged for it.
      if (!page.getBehaviorChain(KEY)) return
      const { pageInfo, current } = placeOf('user-center-exit', '个人中心离开', { contentType: 'page' })
      const extra = { exitType, pageSessionId: session }
      page.endBehaviorChain({ chainKey: KEY, exitEventName: 'userCenterExit', pageInfo, current, extra })
    },
  }
}
