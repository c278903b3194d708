import { computed, ref, watch } from 'vue'
import type { Id } from '@/api/records/common'
import { sameId } from '@/utils/sameId'

/** Cards to choose from; the host hears of each tap and may choose itself. */
export function useSelection(props: { curSelectId: Id[] }, emit: (event: 'editSelectId', ids: Id[]) => void) {
  const selectId = ref<Id[]>([])
  const chosen = computed(() => new Set(selectId.value.map(String)))
  const isChosen = (id: Id) => chosen.value.has(String(id))
  watch(
    () => props.curSelectId,
    (ids) => (selectId.value = [...ids]),
    { immediate: true },
  )
  function toggle(id: Id): void {
    selectId.value = isChosen(id) ? selectId.value.filter((one) => !sameId(one, id)) : [...selectId.value, id]
    emit('editSelectId', selectId.value)
  }
  return { selectId, isChosen, toggle }
}
