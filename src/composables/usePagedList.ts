import { onScopeDispose, ref, shallowRef, type Ref } from 'vue'

export type ListState = 'first' | 'refreshing' | 'idle' | 'loading' | 'end' | 'failed' | 'empty' | 'emptyFailed'

export interface PagedList<T> {
  items: Ref<T[]>
  state: Ref<ListState>
  /** The next page; after a failure the same one again. */
  more(): Promise<void>
  /** Page 1 again; its items take the place of the others when they arrive. */
  reload(): Promise<void>
}

interface Options {
  size?: number | string
  immediate?: boolean
}

/** A list, or an answer's envelope that carries one. */
function itemsOf<T>(answer: unknown): T[] {
  if (Array.isArray(answer)) return answer as T[]
  const { data, content, records, list, rows } = (answer ?? {}) as Record<string, unknown>
  const found = content ?? records ?? list ?? rows
  if (Array.isArray(found)) return found as T[]
  return data ? itemsOf(data) : []
}

export function usePagedList<T>(
  load: (page: number, size: number | string) => Promise<unknown>,
  { size = '10', immediate = true }: Options = {},
): PagedList<T> {
  const items = shallowRef<T[]>([])
  const state = ref<ListState>('first')
  let lastPage = 0
  let turn = 0

  async function fetchPage(page: number): Promise<void> {
    const current = ++turn
    const none = page === 1 && !items.value.length
    state.value = none ? 'first' : page === 1 ? 'refreshing' : 'loading'
    try {
      const fresh = itemsOf<T>(await load(page, size))
      if (current !== turn) return
      items.value = page === 1 ? fresh : [...items.value, ...fresh]
      lastPage = page
      if (!items.value.length) state.value = 'empty'
      else state.value = fresh.length < Number(size) ? 'end' : 'idle'
    } catch (failure) {
      if (current !== turn) return
      console.warn('A page of the list did not come', failure)
      state.value = none ? 'emptyFailed' : 'failed'
    }
  }

  onScopeDispose(() => void (turn += 1))
  if (immediate) void fetchPage(1)

  return {
    items: items as Ref<T[]>,
    state,
    more: async () => {
      if (['idle', 'failed', 'emptyFailed'].includes(state.value)) await fetchPage(lastPage + 1)
    },
    reload: () => {
      lastPage = 0
      return fetchPage(1)
    },
  }
}
