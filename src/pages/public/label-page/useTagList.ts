import { ref, shallowRef } from 'vue'
import { getRemoteTag } from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import type { RemoteTag } from '@/api/records/posting'
import { useAutoReload } from '@/composables/useAutoReload'
import type { Page } from '@/composables/usePage'
import { listOf } from '@/utils/listOf'

/** Loads all topics, landmarks or tags. Only the answer to the last request counts. */
export function useTagList(page: Page, type: 'topic' | 'landmark' | 'tag', interestId?: () => Id | undefined) {
  /** Null until the list has loaded. */
  const items = shallowRef<RemoteTag[] | null>(null)
  const hasFailed = ref(false)
  let asked = 0

  async function load(): Promise<void> {
    const turn = ++asked
    hasFailed.value = false
    const question = { limit: 500, page: 1, type, ...(interestId && { interestId: interestId() }) }
    const answer = await page.forView(getRemoteTag(question)).catch(() => null)
    if (turn !== asked) return
    if (answer) items.value = listOf(answer.data)
    else hasFailed.value = true
  }
  useAutoReload(() => hasFailed.value, load)
  return { items, hasFailed, load, isAsked: () => asked > 0 }
}
