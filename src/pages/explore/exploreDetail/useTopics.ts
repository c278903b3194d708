import { ref, shallowRef } from 'vue'
import type { getTripInfo } from '@/api/landmarkApi'
import type { Id } from '@/api/records/common'
import { useAutoReload } from '@/composables/useAutoReload'
import type { Page } from '@/composables/usePage'
import { topicsOf, type Topic, type Topics } from './topics'

/** The texts of one tab; null while they are on their way. */
export function useTopics({ forView }: Page, ask: typeof getTripInfo, field: Topics) {
  const topics = shallowRef<Topic[] | null>(null)
  const hasFailed = ref(false)
  let asked: Id = ''

  /** Asks once for each landmark, and again after a failure. */
  async function load(landmarkId: Id): Promise<void> {
    if (String(landmarkId) === asked && !hasFailed.value) return
    const current = (asked = String(landmarkId))
    hasFailed.value = false
    try {
      const { data } = await forView(ask({ landmarkId }))
      if (current === asked) topics.value = topicsOf(data, field)
    } catch {
      if (current === asked) hasFailed.value = true
    }
  }
  useAutoReload(
    () => hasFailed.value,
    () => void load(asked),
  )
  return { topics, hasFailed, load: (id: Id) => void load(id) }
}
