/*
 * Shortens a checklist to its brief form, in which the species are only counted.
 */
import type { SpeciesChecklistBrief } from '../../src/api/records/species'
import type { checklists } from '../world/checklists'
import { picture } from '../world/pictures'

export const checklistBrief = ({
  id,
  name,
  view,
  species,
}: (typeof checklists)[keyof typeof checklists]): SpeciesChecklistBrief => ({
  id,
  name,
  coverImage: picture(view, id, 'banner'),
  dataNumber: species.length,
})
