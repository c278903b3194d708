import { reactive } from 'vue'
import { getTitle } from '@/api/homeApi'
import { storage } from '@/store/storage'

const KEY = 'setAllTitle'
const HOME_TITLES = ['index_find_first', 'index_find_second', 'index_find_third', 'index_find_four']

function storedTitles(): Record<string, string> {
  const stored = storage.get(KEY)
  try {
    return ((typeof stored === 'string' ? JSON.parse(stored) : stored) as Record<string, string> | null) ?? {}
  } catch {
    return {}
  }
}

/** The headings of all tabs as the backend words them, by their keys. */
export const sectionTitles = reactive({ ...storedTitles() })

async function refresh(key: string): Promise<boolean> {
  try {
    const { data } = await getTitle({ key })
    if (data) {
      Object.assign(sectionTitles, typeof data === 'object' ? data : { [key]: data })
      storage.set(KEY, JSON.stringify(sectionTitles))
    }
    return true
  } catch {
    console.debug('The heading stays', key)
    return false
  }
}

/** Asks for the home tab's headings, and answers whether all came. The answers bring those of the other tabs too. */
export const refreshTitles = async (): Promise<boolean> => (await Promise.all(HOME_TITLES.map(refresh))).every(Boolean)
