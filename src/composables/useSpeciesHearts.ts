import { shallowRef, watch } from 'vue'
import type { Id } from '@/api/records/common'
import { addSpeciesCollect, delSpeciesCollect } from '@/api/speciesApi'
import { useMark } from './useMark'

/** The heart that changed last, on any page. */
const changed = shallowRef<{ speciesId: Id; isCollect: boolean }>()

/**
 * Collects species and removes them again. `show` updates the heart wherever the page shows the species, also when the
 * user has tapped it on another page.
 */
export function useSpeciesHearts(show: (speciesId: Id, isCollect: boolean) => void) {
  watch(changed, (heart) => heart && show(heart.speciesId, heart.isCollect), { flush: 'sync' })
  return useMark({
    show: (speciesId, isCollect) => void (changed.value = { speciesId, isCollect }),
    send: (speciesId, on) => (on ? addSpeciesCollect : delSpeciesCollect)({ speciesId }),
  })
}
