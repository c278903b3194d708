import { ref, shallowRef } from 'vue'
import type { Envelope } from '@/api/apiClient'
import { toast } from '@/platform/feedback'
import { useAutoReload } from './useAutoReload'
import type { Page } from './usePage'

/** The one record that a page is about. `failure` is what the user reads when it did not come. */
export function useRecord<T>({ forView }: Page, ask: () => Promise<Envelope<T | null>>, failure: string) {
  const record = shallowRef<T | null>(null)
  const state = ref<'coming' | 'there' | 'none' | 'failed'>('coming')

  async function load(): Promise<void> {
    state.value = 'coming'
    try {
      record.value = (await forView(ask())).data
      state.value = record.value ? 'there' : 'none'
    } catch {
      state.value = 'failed'
      void toast(failure)
    }
  }
  useAutoReload(() => state.value === 'failed', load)
  return { record, state, load }
}
