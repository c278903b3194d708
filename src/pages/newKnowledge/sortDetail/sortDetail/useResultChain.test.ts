/*
 * Checks which events reach the log when a results page unloads, with and without an earlier
 * `view()`. A bare app supplies the page scope, and only the event names are compared.
 */
import { createApp } from 'vue'
import { expect, test } from 'vitest'
import { usePage } from '@/composables/usePage'
import { PageScope, pageScopeKey } from '@/platform/lifecycle'
import { recordsOf } from '../../../../../tests/support/sentLogs'
import { useResultChain } from './useResultChain'

/** The events of a search that is left before or after its results have come. */
const eventsOf = (hasResults: boolean) =>
  recordsOf(() => {
    // The type has to be a key of `names` in useResultChain, or the chain has no content. It also
    // begins the expected names: "home" and "SearchResultView".
    const query = { type: 'home', searchSessionId: 'search-home-1' }
    const scope = new PageScope({ id: 1, route: 'pages/newKnowledge/sortDetail/sortDetail', query, view: null })
    const setup = () => {
      const chain = useResultChain(usePage({}), { keyword: () => '鸟', count: () => 0, hasClicked: () => false })
      if (hasResults) chain.view()
      return () => null
    }
    // Mounting runs `setup` at once, so the chain exists before "unload" is emitted.
    createApp({ setup }).provide(pageScopeKey, scope).mount(document.createElement('div'))
    scope.emit('unload')
  }).map(({ eventName }) => eventName)

test('the log counts a search as left only if the user has seen its results', () => {
  expect(eventsOf(false)).toEqual([])
  expect(eventsOf(true)).toEqual(['homeSearchResultView', 'homeSearchResultExit'])
})
