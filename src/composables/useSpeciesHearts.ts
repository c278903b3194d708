import type { Id } from '@/api/records/common'
import { addSpeciesCollect, delSpeciesCollect } from '@/api/speciesApi'
import { useMark } from './useMark'

/** Collects species and removes them again. `show` updates the heart wherever the species shows. */
export const useSpeciesHearts = (show: (speciesId: Id, isCollect: boolean) => void) =>
  useMark({ show, send: (speciesId, on) => (on ? addSpeciesCollect : delSpeciesCollect)({ speciesId }) })
