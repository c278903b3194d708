import { onScopeDispose, ref, shallowRef, type Ref } from 'vue'
import { forReader } from '@/services/forUser'

export type ListState = 'first' | 'refreshing' | 'idle' | 'loading' | 'end' | 'failed' | 'empty' | 'emptyFailed'

export interface PagedList<T> {
  items: Ref<T[]>
  /** The page that came last, with those of its items that were new. Its number is 1 only when they replace all others. */
  page: Ref<{ number: number; items: T[] }>
  state: Ref<ListState>
  /** Why the latest page that failed did not come. */
  failure: Ref<unknown>
  /** The next page; after a failure the same one again. */
  more(): Promise<void>
  /** Asks for page 1 again, whose items replace all others. Answers false when they did not come. */
  reload(): Promise<boolean>
  /** Reloads every page that shows, so that the list keeps its length. */
  renew(): Promise<boolean>
  /** Puts a new item of the user in front. If page 1 is still on its way, it is asked for again, as it may lack it. */
  add(item: T): void
  /**
   * Removes items that the backend has removed. The items that move up there come with the next page. A page that is
   * still on its way is asked for again, since it may belong to the time before.
   */
  remove(isGone: (item: T) => boolean): void
}

interface Options<T> {
  /** The key of an item when its id is not unique. Null allows the item to appear again. */
  keyOf?: (item: T) => string | null
  size?: number | string
  immediate?: boolean
  /** Whether an answer was the last page. By default the first short page is. */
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

/** Some lists mix collections, courses and moments, which may have the same id. */
function usualKey(item: unknown): string | null {
  const { id, t, type } = (item ?? {}) as Record<string, unknown>
  return id ? `${t} ${type} ${id}` : null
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
  const failure = shallowRef<unknown>()
  let shownPages = 0
  let nextPage = 1
  /** True when the next page replaces all that show. */
  let isAfresh = true
  let repeatedPages = 0
  let turn = 0

  /** Drops an answer or a failure when a newer request has begun. */
  async function fetchPages(first: number, last = first): Promise<boolean> {
    const current = ++turn
    const none = isAfresh && !items.value.length
    state.value = none ? 'first' : isAfresh ? 'refreshing' : 'loading'
    try {
      const asked = Array.from({ length: last - first + 1 }, (_, index) => forReader(() => load(first + index, size)))
      const received = await Promise.all(asked)
      const answers = received.map(itemsOf<T>)
      if (current !== turn) return true
      const shown = isAfresh ? [] : items.value
      items.value = answers.reduce((list, answer) => withPage(list, answer, keyOf), shown)
      page.value = { number: isAfresh ? 1 : Math.max(2, first), items: items.value.slice(shown.length) }
      repeatedPages = items.value.length > shown.length ? 0 : repeatedPages + 1
      isAfresh = false
      shownPages = last
      nextPage = last + 1
      const isShort = answers.at(-1)!.length < Number(size)
      const isEnd = isLast ? isLast(received.at(-1), items.value, last) : isShort
      state.value = !items.value.length ? 'empty' : isEnd || repeatedPages === MOST_REPEATED_PAGES ? 'end' : 'idle'
      return true
    } catch (caught) {
      if (current !== turn) return true
      console.warn('A page of the list did not come', caught)
      failure.value = caught
      state.value = none ? 'emptyFailed' : 'failed'
      return false
    }
  }

  function reload(pages = 1): Promise<boolean> {
    nextPage = 1
    isAfresh = true
    return fetchPages(1, pages)
  }
  const renew = () => reload(Math.max(1, shownPages))

  onScopeDispose(() => void (turn += 1))
  if (immediate) void fetchPages(1)

  return {
    items: items as Ref<T[]>,
    page: page as PagedList<T>['page'],
    state,
    failure,
    more: async () => {
      if (['idle', 'failed', 'emptyFailed'].includes(state.value)) await fetchPages(nextPage)
    },
    reload: () => reload(),
    renew,
    add(item): void {
      items.value = [item, ...items.value]
      if (isAfresh) void renew()
      else if (state.value === 'empty') state.value = 'end'
    },
    remove(isGone): void {
      const left = items.value.filter((item) => !isGone(item))
      if (left.length === items.value.length) return
      items.value = left
      if (isAfresh) return void renew()
      nextPage = Math.floor(left.length / Number(size)) + 1
      if (state.value === 'loading') void fetchPages(nextPage)
      if (!left.length && state.value === 'end') state.value = 'empty'
    },
  }
}

/** A list that comes in one piece. */
export const useWholeList = <T>(load: () => Promise<unknown>): PagedList<T> =>
  usePagedList<T>(load, { isLast: () => true })
