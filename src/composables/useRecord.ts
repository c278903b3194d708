import { ref, shallowRef } from 'vue'
import type { Envelope } from '@/api/apiClient'
import { toast } from '@/platform/feedback'
import { handleErrorMessage } from '@/utils/errors'
import { useAutoReload } from './useAutoReload'
import type { Page } from './usePage'

/** The one record that a page is about. `message` is what the user reads when it did not come; else the backend's. */
export function useRecord<T>({ forView }: Page, ask: () => Promise<Envelope<T | null>>, message = '') {
  const record = shallowRef<T | null>(null)
  const state = ref<'coming' | 'there' | 'none' | 'failed'>('coming')

  async function load(): Promise<void> {
    state.value = 'coming'
    try {
      record.value = (await forView(ask())).data
      state.value = record.value ? 'there' : 'none'
    } catch (failure) {
      state.value = 'failed'
      if (message) void toast(message)
      else handleErrorMessage(failure)
    }
  }
  useAutoReload(() => state.value === 'failed', load)
  return { record, state, load }
}
