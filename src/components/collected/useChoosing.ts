import { computed, ref, type Ref } from 'vue'
import type { Id } from '@/api/records/common'
import type { PagedList } from '@/composables/usePagedList'
import { useSubmit } from '@/composables/useSubmit'
import { askUser } from '@/platform/feedback'
import { forUser } from '@/services/forUser'
import { handleErrorMessage } from '@/utils/errors'
import { withId } from '@/utils/sameId'

interface Choosing {
  list: Pick<PagedList<{ id: Id }>, 'remove' | 'reload'> & { items: Ref<{ id: Id }[]> }
  /** The question before the whole list is removed, with the entries that are not loaded yet. */
  question: string
  /** True when only 全选 means the whole list. By default a user who ticks each entry means it too. */
  needsButton?: boolean
  removeSome(ids: Id[]): Promise<unknown>
  removeAll(): Promise<unknown>
  /** Called when entries have been removed. They are still chosen until this has ended. */
  removed(): unknown
}

/** Lets the user choose entries of a list and remove them. */
export function useChoosing({ list, question, needsButton, removeSome, removeAll, removed }: Choosing) {
  const { items, remove, reload } = list
  const chosen = ref<Id[]>([])
  const keys = computed(() => new Set(chosen.value.map(String)))
  const isChosen = (id: Id) => keys.value.has(String(id))
  /** The chosen entries that the list shows. A reload may have taken others out of it. */
  const ticked = computed(() => items.value.map(({ id }) => id).filter(isChosen))
  const isAll = computed(() => items.value.length > 0 && ticked.value.length === items.value.length)
  let isByButton = false

  function choose(ids: Id[], byButton = false): void {
    chosen.value = ids
    isByButton = byButton
  }

  const { submit: erase } = useSubmit(async () => {
    const ids = ticked.value
    const all = isAll.value && (isByButton || !needsButton)
    if (!ids.length) return
    try {
      if (all && !(await forUser(askUser({ title: '警告', content: question, confirmText: '确认删除' })))) return
      await (all ? removeAll() : removeSome(ids))
    } catch (refusal) {
      return handleErrorMessage(refusal)
    }
    remove(({ id }) => ids.includes(id))
    if (all || !items.value.length) void reload()
    await removed()
    choose([])
  })

  return {
    chosen,
    isChosen,
    isAll,
    count: computed(() => ticked.value.length),
    choose,
    toggle: (id: Id) => choose(withId(chosen.value, id, !isChosen(id))),
    toggleAll: () => choose(isAll.value ? [] : items.value.map(({ id }) => id), true),
    erase,
  }
}
