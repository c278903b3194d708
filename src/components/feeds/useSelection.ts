import { computed, ref, watch } from 'vue'
import type { Id } from '@/api/records/common'
import { withId } from '@/utils/sameId'

/** Lets the user choose cards. The host hears of each tap, and can change the choice itself. */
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
    selectId.value = withId(selectId.value, id, !isChosen(id))
    emit('editSelectId', selectId.value)
  }
  return { selectId, isChosen, toggle }
}
