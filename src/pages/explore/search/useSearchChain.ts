/*
 * Sets up the log of the destination search and wraps its steps in functions for the page. The
 * page passes in a function for the searched text, so each record can take the text of its own
 * moment. Typing is logged once, choosing and clearing each time.
 */
import type { Suggestion } from '@/api/records/landmark'
import { useContentChain } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'

const TITLE = '搜索目的地'

/** The journey through a search for the log. `searched` gives the last searched text, or else the typed one. */
export function useSearchChain(page: Page, searched: () => string) {
  const contentOf = (contentTitle: string, contentId: Suggestion['value'] = '') => ({
    contentId,
    contentTitle,
    contentType: 'search',
  })
  // A journey that the page was opened with keeps its key. Only without one does a journey of the
  // search's own name start.
  const chain = useContentChain(page, {
    pageName: '目的地搜索页',
    chainKey: page.chainRef?.chainKey || 'explore-search',
    component: 'explore-search-page',
    title: '目的地搜索页',
    type: 'explore_search',
    // An empty text falls back to the page's title here, while searchKeyword below stays empty.
    content: () => contentOf(searched() || TITLE),
    extra: () => ({ searchKeyword: searched() }),
    enter: { event: 'exploreSearchPageEnter' },
    exit: { event: 'exploreSearchExit', component: 'explore-search-exit', title: '目的地搜索离开' },
    steps: {
      input: { event: 'exploreSearchInputStart', component: 'explore-search-input', title: '目的地搜索输入' },
      select: {
        event: 'exploreSearchResultClick',
        component: 'explore-search-result-item',
        title: '目的地搜索结果点击',
      },
      clear_history: {
        event: 'exploreSearchHistoryClear',
        component: 'explore-search-history-clear',
        title: '目的地搜索清空历史',
      },
    },
    ends: { unload: 'page-unload' },
    begins: () => ({ scene: 'explore_search', chainTitle: TITLE, meta: { searchKeyword: '' } }),
  })

  // Belongs to one call of useSearchChain and is never reset, so a new visit needs a new call.
  let hasBegun = false
  return {
    enter: chain.enter,
    end: chain.end,
    /** Logs only the first text of a visit. */
    input(text: string): void {
      if (hasBegun) return
      hasBegun = true
      chain.step('input', {}, { content: contentOf(text) })
    },
    select({ value, label }: Suggestion, selectSource: string): void {
      // The content names the chosen place instead of the searched text. Its id keeps its type,
      // while resultId is made a string.
      chain.step('select', { resultId: String(value), selectSource }, { content: contentOf(label, value) })
    },
    clear: () => chain.step('clear_history'),
  }
}
