import { ref, shallowRef, watch } from 'vue'
import type { Id } from '@/api/records/common'
import { onPageShow } from '@/platform/lifecycle'
import { useAppStore } from '@/store'
import { handleErrorMessage } from '@/utils/errors'
import { listOf } from '@/utils/listOf'
import { withChanges } from '@/utils/withChanges'
import { useAutoReload } from './useAutoReload'
import { showMarksUnderWay } from './useMark'
import type { Page } from './usePage'

interface Answer<T> {
  data: T
}

interface Options<T> {
  /** Called with each record that comes. */
  arrived?: (record: T, isFirst: boolean) => void
  /** Shows a failure to the user. By default a toast shows the backend's text. */
  tell?: (failure: unknown) => void
  /**
   * Loads the record again after a login or logout. Use it for a record that guests can see and that shows what the
   * user has marked. Pages that need a login are opened anew by the login itself.
   */
  renewsWithLogin?: boolean
  /** Each show of the page loads the record, also the first one, since the record may have changed meanwhile. */
  atEachShow?: boolean
}

/** Rejects an answer without a record. Use it where there must be one. */
export async function found<T>(answer: Promise<Answer<T | null>>): Promise<Answer<T>> {
  const { data } = await answer
  if (!data) throw { msg: '没有数据哦~' }
  return { data }
}

/** Turns an answer without a list into an empty list. */
export const listed = async <T>(answer: Promise<Answer<T[] | null>>): Promise<Answer<T[]>> => ({
  data: listOf((await answer).data),
})

/**
 * The one record that a page is about. Without `atEachShow` the page calls `load` for the first time, or `loadOf`
 * with an id, if it may show one record after another. An answer that comes after another request, for another user or
 * for a closed page is dropped. Changes that the page makes to the record while it loads again stay: a like, a follow.
 */
export function useRecord<T extends object>(
  { forView }: Page,
  ask: (id: Id) => Promise<Answer<T | null>>,
  { arrived, tell = handleErrorMessage, renewsWithLogin = false, atEachShow = false }: Options<T> = {},
) {
  const store = useAppStore()
  const record = shallowRef<T | null>(null)
  const state = ref<'coming' | 'there' | 'none' | 'failed'>('coming')
  /** Why the latest load has failed. */
  const failure = shallowRef<unknown>()
  let turn = 0
  /** The id that was asked for last. */
  let asked: Id = ''
  /** The id of the record. It is a text, since queries hold texts and records may hold numbers. */
  let shownId = ''

  const load = (): Promise<void> => loadOf(asked)

  async function loadOf(id: Id): Promise<void> {
    const current = ++turn
    asked = id
    const { reader } = store
    const before = record.value
    state.value = 'coming'
    failure.value = undefined
    const answer = forView(ask(id))
    await answer.catch(() => {})
    if (current !== turn) return
    if (reader !== store.reader) return loadForNextUser()
    try {
      const { data } = await answer
      const shown = record.value
      const isFirst = !shown
      const isChanged = shown !== before && String(id) === shownId
      record.value = data && shown && isChanged ? withChanges(data, before, shown) : data
      shownId = String(id)
      state.value = data ? 'there' : 'none'
      showMarksUnderWay()
      if (data) arrived?.(data, isFirst)
    } catch (caught) {
      state.value = 'failed'
      failure.value = caught
      if (String(id) !== shownId) record.value = null
      tell(caught)
    }
  }

  /** After a logout the request might open the login page: it waits until the user comes back to this page. */
  async function loadForNextUser(): Promise<void> {
    if (store.isLogin) await load()
    else state.value = 'failed'
  }

  if (renewsWithLogin)
    watch(
      () => store.reader,
      () => turn && load(),
    )
  // After a failure `useAutoReload` asks again.
  if (atEachShow) onPageShow(() => void (state.value === 'failed' || load()))
  useAutoReload(() => state.value === 'failed', load)
  return { record, state, failure, load, loadOf }
}
