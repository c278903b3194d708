import type { Id } from './common'

export interface SpeciesChecklistBrief {
  id: Id
  name: string
  coverImage: string
  /** How many species it lists. */
  dataNumber: number
}
