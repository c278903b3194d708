import { ref, watch } from 'vue'
import type { Id } from '@/api/records/common'

interface Selecting {
  curSelectId: Id[]
  ifDeleteData: boolean
}

/** Cards that are chosen for a common end. */
export function useSelection(
  props: Selecting,
  emit: ((event: 'editSelectId', ids: Id[]) => void) & ((event: 'setIfDeleteData', deleting: false) => void),
  /** Lays out afresh what is left. */
  removeAll: (isChosen: (id: Id) => boolean) => void,
) {
  const selectId = ref<Id[]>([...props.curSelectId])
  const isChosen = (id: Id) => selectId.value.includes(id)

  watch(
    () => props.curSelectId,
    (ids) => (selectId.value = [...ids]),
  )
  watch(
    () => props.ifDeleteData,
    (deleting) => {
      if (!deleting) return
      removeAll(isChosen)
      emit('setIfDeleteData', false)
    },
  )

  function toggle(id: Id): void {
    selectId.value = isChosen(id) ? selectId.value.filter((one) => one !== id) : [...selectId.value, id]
    emit('editSelectId', selectId.value)
  }
  return { selectId, isChosen, toggle }
}
