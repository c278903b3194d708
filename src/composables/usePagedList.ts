import { onScopeDispose, ref, shallowRef, type Ref } from 'vue'

export type ListState = 'first' | 'refreshing' | 'idle' | 'loading' | 'end' | 'failed' | 'empty' | 'emptyFailed'

export interface PagedList<T> {
  items: Ref<T[]>
  /** What came last: the items that were new, from that page on. */
  page: Ref<{ number: number; items: T[] }>
  state: Ref<ListState>
  /** The next page; after a failure the same one again. */
  more(): Promise<void>
  /** Page 1 again; its items take the place of the others when they arrive. False: they did not come. */
  reload(): Promise<boolean>
  /** A reload of every page that shows, so that the list stays as long as it is. */
  renew(): Promise<boolean>
  /** Puts in front what the user has just made. Page 1, if it is still to come, is asked for again: it may lack that. */
  add(item: T): void
  /** Takes items out. What the backend has moved up by that comes with the next page. */
  remove(isGone: (item: T) => boolean): void
}

interface Options<T> {
  /** Names an item where its id does not; null for what may come again. */
  keyOf?: (item: T) => string | null
  size?: number | string
  immediate?: boolean
  /** Whether an answer was the last one; else the first short page is. */
  isLast?: (answer: unknown, shown: T[], page: number) => boolean
}

/** A list, or an answer's envelope that carries one. */
function itemsOf<T>(answer: unknown): T[] {
  if (Array.isArray(answer)) return answer as T[]
  const { data, content, records, list, rows } = (answer ?? {}) as Record<string, unknown>
  const found = content ?? records ?? list ?? rows
  if (Array.isArray(found)) return found as T[]
  return data ? itemsOf(data) : []
}

/** Courses and moments, which some lists mix, are numbered apart. */
function usualKey(item: unknown): string | null {
  const { id, type } = (item ?? {}) as Record<string, unknown>
  return id ? `${type} ${id}` : null
}

/** The shown items, then those of the page that do not show already. */
function withPage<T>(shown: T[], page: T[], keyOf: (item: T) => string | null): T[] {
  const keys = new Set(shown.map(keyOf))
  const fresh = page.filter((item) => {
    const key = keyOf(item)
    const isNew = key === null || !keys.has(key)
    keys.add(key)
    return isNew
  })
  return [...shown, ...fresh]
}

/** A backend that ignores the page number would otherwise be asked without end. */
const MOST_REPEATED_PAGES = 2

export function usePagedList<T>(
  load: (page: number, size: number | string) => Promise<unknown>,
  { size = '10', immediate = true, isLast, keyOf = usualKey }: Options<T> = {},
): PagedList<T> {
  const items = shallowRef<T[]>([])
  const page = shallowRef<{ number: number; items: T[] }>({ number: 1, items: [] })
  const state = ref<ListState>('first')
  let shownPages = 0
  let nextPage = 1
  /** The next page that comes takes the place of all others. */
  let isAfresh = true
  let repeatedPages = 0
  let turn = 0

  /** An answer that another request overtook is dropped, and so is its failure. */
  async function fetchPages(first: number, last = first): Promise<boolean> {
    const current = ++turn
    const none = isAfresh && !items.value.length
    state.value = none ? 'first' : isAfresh ? 'refreshing' : 'loading'
    try {
      const asked = Array.from({ length: last - first + 1 }, (_, index) => load(first + index, size))
      const received = await Promise.all(asked)
      const answers = received.map(itemsOf<T>)
      if (current !== turn) return true
      const shown = isAfresh ? [] : items.value
      items.value = answers.reduce((list, answer) => withPage(list, answer, keyOf), shown)
      page.value = { number: first, items: items.value.slice(shown.length) }
      repeatedPages = items.value.length > shown.length ? 0 : repeatedPages + 1
      isAfresh = false
      shownPages = last
      nextPage = last + 1
      const isShort = answers.at(-1)!.length < Number(size)
      const isEnd = isLast ? isLast(received.at(-1), items.value, last) : isShort
      state.value = !items.value.length ? 'empty' : isEnd || repeatedPages === MOST_REPEATED_PAGES ? 'end' : 'idle'
      return true
    } catch (failure) {
      if (current !== turn) return true
      console.warn('A page of the list did not come', failure)
      state.value = none ? 'emptyFailed' : 'failed'
      return false
    }
  }

  function reload(pages = 1): Promise<boolean> {
    nextPage = 1
    isAfresh = true
    return fetchPages(1, pages)
  }

  onScopeDispose(() => void (turn += 1))
  if (immediate) void fetchPages(1)

  return {
    items: items as Ref<T[]>,
    page: page as PagedList<T>['page'],
    state,
    more: async () => {
      if (['idle', 'failed', 'emptyFailed'].includes(state.value)) await fetchPages(nextPage)
    },
    reload: () => reload(),
    renew: () => reload(Math.max(1, shownPages)),
    add(item): void {
      items.value = [item, ...items.value]
      if (isAfresh) void reload(Math.max(1, shownPages))
      else if (state.value === 'empty') state.value = 'end'
    },
    remove(isGone): void {
      items.value = items.value.filter((item) => !isGone(item))
      nextPage = Math.floor(items.value.length / Number(size)) + 1
      if (!items.value.length && state.value === 'end') state.value = 'empty'
    },
  }
}

/** A list that comes whole. */
export const useWholeList = <T>(load: () => Promise<unknown>): PagedList<T> =>
  usePagedList<T>(load, { isLast: () => true })
