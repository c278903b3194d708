import { ref } from 'vue'
import type { Id } from '@/api/records/common'
import { sameId } from '@/utils/sameId'

/** A landmark that has been asked for and that the sheet doesn't show yet. */
export interface Opening {
  readonly id: Id
  /** Missing until the map, the strip or the landmark's record gives the name. */
  name?: string
  /** The user has chosen the landmark in the strip. It opens even when the map has no place for it. */
  readonly isPick?: boolean
  step:
    | 'due' // another page has asked for the landmark, and the map comes into sight first
    | 'loading' // the record is being loaded
    | 'left' // the record is still being loaded, but the user does something else now
    | 'moving' // the record has come: the map moves to its place, and then the sheet opens
    | 'unplaced' // the record has come, but the map has no place for it, or not yet
    | 'failed' // the record did not come
}

/** Only one landmark is being opened at a time. A record that comes late and finds another landmark here is dropped. */
export function useOpening({ dropsPending }: { dropsPending: boolean }) {
  const opening = ref<Opening | null>(null)
  const end = () => void (opening.value = null)

  return {
    opening,
    end,

    begin(next: Opening): Opening {
      opening.value = next
      return opening.value
    },

    /** Nothing is reported about a landmark that the user no longer waits for. */
    stop(own: Opening, step: 'unplaced' | 'failed'): void {
      if (own.step === 'left') end()
      else own.step = step
    },

    /** The user does something else. Without `dropsPending` a landmark that is loading still opens when it comes. */
    leave(): void {
      const own = opening.value
      if (own?.step === 'loading' && !dropsPending) own.step = 'left'
      else if (dropsPending || (own?.step !== 'due' && own?.step !== 'left')) end()
    },

    /** A second tap on a landmark that is being opened changes nothing. */
    isUnderWay(id: Id): boolean {
      const own = opening.value
      return sameId(own?.id, id) && (own?.step === 'loading' || own?.step === 'moving')
    },
  }
}
