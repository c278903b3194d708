/*
 * Wraps a single request for up to 500 entries of one kind in `useRecord`, and tells whether it
 * was ever sent.
 */
import { computed } from 'vue'
import { getRemoteTag } from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import type { Page } from '@/composables/usePage'
import { listed, useRecord } from '@/composables/useRecord'

/** Loads all topics, landmarks or tags. `items` is null until they have come. */
export function useTagList(page: Page, type: 'topic' | 'landmark' | 'tag', interestId?: () => Id | undefined) {
  let isAsked = false
  function ask() {
    isAsked = true
    // `interestId` is called for each request, so a later `load` sends the present interest.
    // Without the function the field is left out.
    return listed(getRemoteTag({ limit: 500, page: 1, type, ...(interestId && { interestId: interestId() }) }))
  }
  const { record: items, state, load } = useRecord(page, ask, { tell: () => {} })
  return { items, hasFailed: computed(() => state.value === 'failed'), load, isAsked: () => isAsked }
}
