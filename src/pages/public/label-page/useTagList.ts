import { computed } from 'vue'
import { getRemoteTag } from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import type { RemoteTag } from '@/api/records/posting'
import type { Page } from '@/composables/usePage'
import { useRecord } from '@/composables/useRecord'
import { listOf } from '@/utils/listOf'

/** Loads all topics, landmarks or tags. `items` is null until they have come. */
export function useTagList(page: Page, type: 'topic' | 'landmark' | 'tag', interestId?: () => Id | undefined) {
  let isAsked = false
  async function ask(): Promise<{ data: RemoteTag[] }> {
    isAsked = true
    const question = { limit: 500, page: 1, type, ...(interestId && { interestId: interestId() }) }
    return { data: listOf((await getRemoteTag(question)).data) }
  }
  const { record: items, state, load } = useRecord(page, ask, { tell: () => {} })
  return { items, hasFailed: computed(() => state.value === 'failed'), load, isAsked: () => isAsked }
}
