import { useContentChain } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'
import { searchTypes } from './searchTypes'

interface Search {
  type: string
  searchSessionId: string
  entryKeyword: string
  entrySource: string
  /** The word that was searched for last, or else the typed one. */
  keyword: () => string
  hasSearched: () => boolean
}

/** The journey through a search, for the log. A search from an unknown place is not logged. */
export function useContentSearchChain(page: Page, search: Search) {
  const { type, searchSessionId, entryKeyword, entrySource, keyword, hasSearched } = search
  const known = searchTypes[type]
  const { title = '', component = '', scene = '', event = '' } = known ?? {}
  const named = (suffix: string, part: string, name: string) => ({
    component: `${component}-${suffix}`,
    title: `${title}${part}`,
    event: `${event}${name}`,
  })
  const extra = () => ({
    entryKeyword,
    entrySource,
    searchKeyword: keyword(),
    searchType: type,
    hasSearchAction: hasSearched() ? '1' : '0',
  })
  return useContentChain(page, {
    pageName: '搜索页',
    chainKey: component,
    component: `${component}-page`,
    title: `${title}搜索页`,
    type,
    content: () => (known && { contentTitle: keyword(), contentType: 'keyword' }) || null,
    extra,
    enter: named('page', '搜索页', 'PageEnter'),
    exit: {
      ...named('exit', '搜索离开', 'Exit'),
      get extra() {
        return { exitResult: hasSearched() ? 'continued' : 'returned_directly' }
      },
    },
    steps: {
      input: named('input', '搜索输入', 'InputStart'),
      submit: named('submit', '搜索提交', 'Submit'),
      clear_history: named('clear', '搜索清空历史', 'HistoryClear'),
    },
    ends: { unload: 'page-unload' },
    // In the log, a journey that began elsewhere keeps the entry that it has.
    goesOn: () => ({ entry: undefined }),
    begins: () => ({ scene, chainId: searchSessionId, chainTitle: entryKeyword, meta: extra() }),
  })
}
