import { shallowRef, type Ref } from 'vue'
import { addSearchRelation, addSearchRelationLogin } from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import { onPageShow } from '@/platform/lifecycle'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'

const MOST = 10

interface Kept<T> {
  key: 'mapHistorySearchTerms' | 'historySearchTerms'
  read(text: string): T[]
  write(terms: T[]): string
  isSame(one: T, other: T): boolean
}

interface Search {
  deviceId: Id
  name: string
  entrance: string
}

/** The latest searches, newest first. */
export function useSearchHistory<T>({ key, read, write, isSame }: Kept<T>) {
  const terms = shallowRef<T[]>([]) as Ref<T[]>
  onPageShow(() => void (terms.value = read(storage.get(key))))

  return {
    terms,

    /** Adds a term, unless the list holds it already, and reports the search to the backend. */
    add(term: T, search: Search): void {
      const send = useAppStore().isLogin ? addSearchRelationLogin : addSearchRelation
      send(search).catch(() => console.debug('The search was not noted', search))
      if (terms.value.some((kept) => isSame(kept, term))) return
      terms.value = [term, ...terms.value.slice(0, MOST - 1)]
      storage.set(key, write(terms.value))
    },

    clear(): void {
      storage.remove(key)
      terms.value = []
    },
  }
}
