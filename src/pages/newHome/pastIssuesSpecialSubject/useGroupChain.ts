import { HOME_THEME } from '@/components/HomeActive/moduleTypes'
import { useContentChain } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'
import type { CreateChain } from '@/log/behaviorChain'

interface Group {
  curId: string
  pageTitle: string
  moduleType: string
}

/** The journey of one visit, for the log. It begins once the group has loaded; every tap in the group continues it. */
export function useGroupChain(page: Page, { curId, pageTitle, moduleType }: Group) {
  const isTheme = moduleType === HOME_THEME
  const title = isTheme ? '首页主题详情' : '首页往期专题详情'
  let isThere = false

  // Each visit begins a journey of its own, also when another one led here.
  const chain = useContentChain(
    { ...page, chainRef: null },
    {
      pageName: pageTitle,
      chainKey: isTheme ? HOME_THEME : 'past-issues-special-subject',
      component: `${moduleType}-detail`,
      title,
      content: () => (isThere ? { contentId: curId, contentTitle: pageTitle, contentType: 'topic' } : null),
      extra: () => ({ topicId: curId, topicTitle: pageTitle }),
      begins: () => ({ scene: moduleType }),
      enter: { event: 'pastIssueSpecialSubjectEnter' },
      exit: { event: 'pastIssueSpecialSubjectExit', component: `${moduleType}-detail-exit`, title: `${title}离开` },
      // Each tap names its own event.
      steps: { click: { event: '' } },
      ends: { unload: 'page-unload' },
    },
  )

  const createPastIssueChain: CreateChain = ({ moduleCode, moduleTitle, eventName, extra, ...tap }) =>
    chain.stepTo(
      'click',
      { moduleCode, moduleTitle, ...extra },
      {
        event: eventName || `pastIssue_${moduleCode}_click`,
        component: moduleCode,
        title: moduleTitle,
        content: {
          contentId: tap.contentId || curId,
          contentTitle: tap.contentTitle || pageTitle,
          contentType: tap.contentType || 'topic',
        },
      },
    )

  function enter(): void {
    isThere = true
    chain.enter()
  }
  return { enter, createPastIssueChain }
}
