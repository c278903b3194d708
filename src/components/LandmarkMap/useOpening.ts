import { ref } from 'vue'
import type { Id } from '@/api/records/common'

/** A landmark that was asked for, on its way into the sheet. */
export interface Opening {
  readonly id: Id
  /** Missing as long as neither the map, nor the strip, nor its record names it. */
  name?: string
  /** A card of the strip opens wherever the map is. */
  readonly isPick?: boolean
  step:
    | 'due' // another page asks for it: first the map comes into sight
    | 'loading' // its record is asked for
    | 'left' // so it is, but the user does something else now
    | 'moving' // its record is there: the map goes to its place, and the sheet follows
    | 'unplaced' // its record is there, its place on the map is not, or not yet
    | 'failed' // its record did not come
}

/**
 * There is one at a time, from the wish to the open sheet: who comes back late and finds another one here
 * has nothing more to do.
 */
export function useOpening({ dropsPending }: { dropsPending: boolean }) {
  const opening = ref<Opening | null>(null)
  const end = () => void (opening.value = null)

  return {
    opening,
    end,

    begin(wish: Opening): Opening {
      opening.value = wish
      return opening.value
    },

    /** Nobody waits any more for a landmark that the user has left. */
    stop(own: Opening, step: 'unplaced' | 'failed'): void {
      if (own.step === 'left') end()
      else own.step = step
    },

    /** The user does something else. Where pending landmarks are not dropped they still open when they come. */
    leave(): void {
      const own = opening.value
      if (own?.step === 'loading' && !dropsPending) own.step = 'left'
      else if (dropsPending || (own?.step !== 'due' && own?.step !== 'left')) end()
    },

    /** A second tap on the same landmark changes nothing. */
    isUnderWay(id: Id): boolean {
      const own = opening.value
      return own?.id === id && (own.step === 'loading' || own.step === 'moving')
    },
  }
}
