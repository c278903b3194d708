import { computed } from 'vue'
import type { getTripInfo } from '@/api/landmarkApi'
import type { Id } from '@/api/records/common'
import type { Page } from '@/composables/usePage'
import { useRecord } from '@/composables/useRecord'
import { sameId } from '@/utils/sameId'
import { topicsOf, type Topics } from './topics'

/** The texts of one tab. They are null until they have loaded. */
export function useTopics(page: Page, ask: typeof getTripInfo, field: Topics) {
  let landmarkId: Id = ''
  const askForTopics = async () => ({ data: topicsOf((await ask({ landmarkId })).data, field) })
  const { record: topics, state, load } = useRecord(page, askForTopics, { tell: () => {} })
  const hasFailed = computed(() => state.value === 'failed')
  return {
    topics,
    hasFailed,
    /** Loads the texts once for each landmark, and again after a failure. */
    load(id: Id): void {
      if (sameId(id, landmarkId) && !hasFailed.value) return
      landmarkId = id
      void load()
    },
  }
}
