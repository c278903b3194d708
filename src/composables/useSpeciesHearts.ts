import { addSpeciesCollect, delSpeciesCollect } from '@/api/speciesApi'
import { sharedMark } from './useMark'

/** Collects species and removes them again. */
export const useSpeciesHearts = sharedMark((speciesId, on) =>
  (on ? addSpeciesCollect : delSpeciesCollect)({ speciesId }),
)
