import { computed, ref, type Ref } from 'vue'
import type { Id } from '@/api/records/common'
import type { PagedList } from '@/composables/usePagedList'
import { useSubmit } from '@/composables/useSubmit'
import { askUser } from '@/platform/feedback'
import { handleErrorMessage } from '@/utils/errors'

interface Choosing {
  list: Pick<PagedList<{ id: Id }>, 'remove' | 'reload'> & { items: Ref<{ id: Id }[]> }
  /** The question before the whole list is removed, with the entries that are not loaded yet. */
  question: string
  removeSome(ids: Id[]): Promise<unknown>
  removeAll(): Promise<unknown>
  /** Called when entries have been removed. */
  removed(): void
}

/** Lets the user choose entries of a list and remove them. A user who has ticked each one removes the whole list. */
export function useChoosing({ list, question, removeSome, removeAll, removed }: Choosing) {
  const { items, remove, reload } = list
  const chosen = ref(new Set<string>())
  const isAll = computed(() => items.value.length > 0 && chosen.value.size === items.value.length)

  function toggle(id: Id): void {
    const ids = new Set(chosen.value)
    if (!ids.delete(String(id))) ids.add(String(id))
    chosen.value = ids
  }

  const { submit: erase } = useSubmit(async () => {
    const ids = chosen.value
    const all = isAll.value
    if (!ids.size) return
    if (all && !(await askUser({ title: '警告', content: question, confirmText: '确认删除' }))) return
    try {
      await (all ? removeAll() : removeSome(items.value.map(({ id }) => id).filter((id) => ids.has(String(id)))))
    } catch (refusal) {
      return handleErrorMessage(refusal)
    }
    chosen.value = new Set()
    remove(({ id }) => ids.has(String(id)))
    if (all || !items.value.length) void reload()
    removed()
  })

  return {
    isChosen: (id: Id) => chosen.value.has(String(id)),
    isAll,
    count: computed(() => chosen.value.size),
    toggle,
    toggleAll: () => void (chosen.value = new Set(isAll.value ? [] : items.value.map(({ id }) => String(id)))),
    erase,
  }
}
