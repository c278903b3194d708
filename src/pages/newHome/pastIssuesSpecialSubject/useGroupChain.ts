import { HOME_THEME } from '@/components/HomeActive/moduleTypes'
import type { Page } from '@/composables/usePage'
import type { CreateChain, ModuleTap } from '@/log/behaviorChain'

const ENTER_EVENT = 'pastIssueSpecialSubjectEnter'

interface Group {
  curId: string
  pageTitle: string
  moduleType: string
}

/** The journey of one visit: it begins when the group is there, and every tap in it goes on from here. */
export function useGroupChain(page: Page, { curId, pageTitle, moduleType }: Group) {
  const isTheme = moduleType === HOME_THEME
  const chainKey = isTheme ? HOME_THEME : 'past-issues-special-subject'
  const detailTitle = isTheme ? '首页主题详情' : '首页往期专题详情'
  const topic = { topicId: curId, topicTitle: pageTitle }
  let entered = false

  const pageInfoOf = (componentName: string, componentTitle: string) => ({
    pageName: pageTitle,
    url: 'pages/newHome/pastIssuesSpecialSubject',
    componentName,
    componentTitle,
  })
  const contentOf = (pageInfo: object, tap: Partial<ModuleTap> = {}) => ({
    ...pageInfo,
    contentId: String(tap.contentId || curId),
    contentTitle: tap.contentTitle || pageTitle,
    contentType: tap.contentType || 'topic',
  })
  const detail = pageInfoOf(`${moduleType}-detail`, detailTitle)

  function ensureChain(): void {
    if (page.getBehaviorChain(chainKey)) return
    page.startBehaviorChain({
      scene: moduleType,
      chainKey,
      pageInfo: detail,
      source: contentOf(detail),
      entry: contentOf(detail),
      autoEnter: false,
    })
  }

  function enter(): void {
    if (entered) return
    entered = true
    ensureChain()
    page.pushBehaviorStep('enter', {
      chainKey,
      eventName: ENTER_EVENT,
      pageInfo: detail,
      current: contentOf(detail),
      countAsAction: false,
      extra: topic,
    })
  }

  const createPastIssueChain: CreateChain = (tap) => {
    const { moduleCode = '', moduleTitle = '', eventName } = tap
    const pageInfo = pageInfoOf(moduleCode, moduleTitle)
    const extra = { ...topic, moduleCode, moduleTitle, ...tap.extra }
    ensureChain()
    page.pushBehaviorStep('click', {
      chainKey,
      eventName: eventName || ['pastIssue', moduleCode || 'module', 'click'].join('_'),
      pageInfo,
      current: contentOf(pageInfo, tap),
      extra,
    })
    return page.createBehaviorChainRef(chainKey, extra)
  }

  function exit(): void {
    const pageInfo = pageInfoOf(`${moduleType}-detail-exit`, `${detailTitle}离开`)
    page.endBehaviorChain({
      chainKey,
      exitEventName: 'pastIssueSpecialSubjectExit',
      pageInfo,
      current: contentOf(pageInfo),
      extra: { ...topic, exitType: 'page-unload' },
    })
  }

  return { enter, exit, createPastIssueChain }
}
