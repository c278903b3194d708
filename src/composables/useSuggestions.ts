import { computed, ref, shallowRef } from 'vue'
import { getLandmarks } from '@/api/landmarkApi'
import type { Suggestion } from '@/api/records/landmark'
import { listOf } from '@/utils/listOf'
import { useAutoReload } from './useAutoReload'

/** The landmarks whose names hold the text that the user is typing. */
export function useSuggestions() {
  /** The text of the latest request. */
  const keyword = ref('')
  const answer = shallowRef<{ keyword: string; items: Suggestion[] }>({ keyword: '', items: [] })
  const hasFailed = ref(false)

  /** Only the answer to the latest request counts. */
  async function load(): Promise<void> {
    const asked = keyword.value
    hasFailed.value = false
    try {
      const { data } = await getLandmarks({ id: '', toponym: asked })
      if (asked === keyword.value) answer.value = { keyword: asked, items: listOf(data) }
    } catch {
      if (asked === keyword.value) hasFailed.value = true
    }
  }
  useAutoReload(() => hasFailed.value, load)

  return {
    keyword,
    answer,
    /** True when no landmark has such a name. */
    isNone: computed(
      () => Boolean(keyword.value) && answer.value.keyword === keyword.value && !answer.value.items.length,
    ),
    /** Asks again for the same text only if no answer came, and never for an empty text. */
    ask(text: string): void {
      if (text === keyword.value && !hasFailed.value) return
      keyword.value = text
      if (text) return void load()
      hasFailed.value = false
      answer.value = { keyword: '', items: [] }
    },
  }
}
