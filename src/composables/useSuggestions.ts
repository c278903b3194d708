import { computed, ref, shallowRef } from 'vue'
import { getLandmarks } from '@/api/landmarkApi'
import type { Suggestion } from '@/api/records/landmark'
import { useAutoReload } from './useAutoReload'

/** The landmarks whose names hold what is being typed. */
export function useSuggestions() {
  /** What was asked for last. */
  const keyword = ref('')
  const answer = shallowRef<{ keyword: string; items: Suggestion[] }>({ keyword: '', items: [] })
  const hasFailed = ref(false)

  /** Only the answer to the last question counts. */
  async function load(): Promise<void> {
    const asked = keyword.value
    hasFailed.value = false
    try {
      const { data } = await getLandmarks({ id: '', toponym: asked })
      if (asked === keyword.value) answer.value = { keyword: asked, items: Array.isArray(data) ? data : [] }
    } catch {
      if (asked === keyword.value) hasFailed.value = true
    }
  }
  useAutoReload(() => hasFailed.value, load)

  return {
    keyword,
    answer,
    /** Nothing bears that name. */
    isNone: computed(
      () => Boolean(keyword.value) && answer.value.keyword === keyword.value && !answer.value.items.length,
    ),
    /** The same text asks again only if no answer came; without text there is nothing to ask. */
    ask(text: string): void {
      if (text === keyword.value && !hasFailed.value) return
      keyword.value = text
      if (text) return void load()
      hasFailed.value = false
      answer.value = { keyword: '', items: [] }
    },
  }
}
