/*
 * Describes the results of a search to `useContentChain` and returns the calls with which the page
 * logs that they were seen or tapped. The type, session and entry are read once from the query,
 * while keyword, count and clicks are functions, so that a record can carry their present values.
 * `view` has to run once results are there, since `content` gives null until then.
 */
import { useContentChain, type Content } from '@/composables/useContentChain'
import type { Page } from '@/composables/usePage'

const names: Record<string, string> = { home: '首页', newKnowledge: '专题', travelPlan: '旅行' }

interface Results {
  keyword: () => string
  count: () => number
  hasClicked: () => boolean
}

/** Continues the search's journey among its results, for the log. */
export function useResultChain(page: Page, { keyword, count, hasClicked }: Results) {
  const { type = '', searchSessionId = '', entrySource = 'unknown', entryKeyword = '' } = page.query
  const name = names[type]
  // For the type "home", the suffix "item" and the event "SearchResultClick" give
  // "home-search-result-item" and "homeSearchResultClick".
  const part = (suffix: string, title: string, event: string) => ({
    component: `${type}-search-result-${suffix}`,
    title: `${name}${title}`,
    event: `${type}${event}`,
  })
  const extra = () => ({
    entryKeyword,
    entrySource,
    searchKeyword: keyword(),
    searchType: type,
    resultCount: String(count()),
    hasResultClick: hasClicked() ? '1' : '0',
  })
  let hasResults = false
  const chain = useContentChain(page, {
    pageName: '搜索结果',
    chainKey: `${type}-search`,
    component: `${type}-search-result-list`,
    title: `${name}搜索结果列表`,
    type,
    // Null for a type that is not in `names`, and as long as `view` has not run.
    content: () => (name && hasResults ? { contentTitle: keyword() || entryKeyword, contentType: 'keyword' } : null),
    extra,
    enter: { event: '' },
    exit: {
      ...part('exit', '搜索结果离开', 'SearchResultExit'),
      // A getter, so that clicks made after the setup count. A plain field would be settled while
      // this function runs.
      get extra() {
        return { exitResult: hasClicked() ? 'clicked_result' : 'left_without_click' }
      },
    },
    ends: { unload: 'page-unload' },
    // In the log, a journey that began elsewhere keeps the entry that it has.
    goesOn: () => ({ entry: undefined }),
    begins: searchSessionId
      ? () => ({ scene: 'search', chainId: searchSessionId, chainTitle: keyword() || entryKeyword, meta: extra() })
      : undefined,
    steps: {
      enter: { ...part('list', '搜索结果列表', 'SearchResultView'), isPassive: true },
      click: part('item', '搜索结果点击', 'SearchResultClick'),
    },
  })

  const told = ({ contentId, contentTitle, contentType }: Content) => ({
    resultId: String(contentId ?? ''),
    resultTitle: contentTitle,
    resultType: contentType,
  })
  return {
    view(): void {
      // Set before the step, because `content` depends on it.
      hasResults = true
      chain.step('enter')
    },
    /** The next page gets the journey as it was before this tap. */
    click(content: Content) {
      const ref = chain.refOf({ searchKeyword: keyword(), ...told(content) })
      chain.step('click', told(content), { content, record: { title: keyword() || content.contentTitle } })
      return ref
    },
    // Shares the "click" step, but names one event for all search types and returns no reference
    // for a next page.
    species(content: Content, component: string, title: string): void {
      const named = { event: 'speciesSearchResultClick', component, title, record: { type: 'species' } }
      chain.step('click', told(content), { ...named, content })
    },
  }
}
