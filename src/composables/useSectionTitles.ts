import { reactive } from 'vue'
import { getTitle } from '@/api/homeApi'
import { storage } from '@/store/storage'

const KEY = 'setAllTitle'

/** The headings that the home tab has stored for all tabs. */
export function storedTitles(): Record<string, string> {
  const stored = storage.get(KEY)
  try {
    return ((typeof stored === 'string' ? JSON.parse(stored) : stored) as Record<string, string> | null) ?? {}
  } catch {
    return {}
  }
}

/** A tab's headings as the backend words them, by their keys. */
export function useSectionTitles(...keys: string[]) {
  const titles = reactive<Record<string, string>>({
    ...Object.fromEntries(keys.map((key) => [key, ''])),
    ...storedTitles(),
  })

  async function refresh(key: string): Promise<void> {
    try {
      const { data } = await getTitle({ key })
      if (!data) return
      Object.assign(titles, typeof data === 'object' ? data : { [key]: data })
      storage.set(KEY, JSON.stringify(titles))
    } catch {
      console.debug('The heading stays', key)
    }
  }

  return { titles, refreshTitles: () => keys.forEach((key) => void refresh(key)) }
}
