import { shallowRef } from 'vue'
import type { Id } from '@/api/records/common'
import { toast } from '@/platform/feedback'
import { sameId } from '@/utils/sameId'

export interface Choice {
  id: Id
  name: string
}

/** The choices from a list, in the order in which they were made. Beyond `most` a tap only shows the text `limit`. */
export function useChoice(most: number, limit: string, start: Choice[] = []) {
  const chosen = shallowRef(start)
  const isChosen = (id: Id): boolean => chosen.value.some((choice) => sameId(choice.id, id))

  function toggle({ id, name }: Choice): void {
    if (isChosen(id)) chosen.value = chosen.value.filter((choice) => !sameId(choice.id, id))
    else if (chosen.value.length < most) chosen.value = [...chosen.value, { id, name }]
    else void toast(limit, { ms: 2000 })
  }
  return { chosen, isChosen, toggle }
}
