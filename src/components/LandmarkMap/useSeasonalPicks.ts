/*
 * Loads up to ten landmarks for the current month, by the request that fits the login state.
 * `isMissing` remembers a failed request, so that both the automatic reload and `loadMissingPicks`
 * ask again only after a failure.
 */
import { shallowRef } from 'vue'
import { getBySeasonLandmark, getLoginBySeasonLandmark } from '@/api/homeApi'
import type { Landmark } from '@/api/records/landmark'
import { useAutoReload } from '@/composables/useAutoReload'
import type { Page } from '@/composables/usePage'
import { useAppStore } from '@/store'
import { listOf } from '@/utils/listOf'

/** The landmarks of this month. */
export function useSeasonalPicks({ forView }: Page) {
  const store = useAppStore()
  /** Null until the request has ended, and empty when it has failed. */
  const picks = shallowRef<Landmark[] | null>(null)
  let isMissing = false

  async function loadPicks(): Promise<void> {
    // Cleared before the request starts, so `loadMissingPicks` starts no second one while this is
    // running.
    isMissing = false
    const ask = store.isLogin ? getLoginBySeasonLandmark : getBySeasonLandmark
    const answer = await forView(ask({ month: new Date().getMonth() + 1, page: 1, limit: 10 })).catch(() => null)
    picks.value = listOf(answer?.data)
    isMissing = !answer
  }
  useAutoReload(() => isMissing, loadPicks)

  return { picks, loadPicks, loadMissingPicks: () => void (isMissing && loadPicks()) }
}
