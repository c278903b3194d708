import type { Id } from './common'
import type { Experience } from './experience'
import type { Landmark } from './landmark'

export interface FoundSpecies {
  id: Id
  speciesNameCn: string
  speciesCoverImage2?: string
  /** "one" when the species has no card. */
  infoLevel?: string
}

interface FoundCourse {
  id: Id
  title: string
  imageInput?: string
  /** The course's tags, joined with commas. */
  keyword?: string
}

interface FoundChecklist {
  id: Id
  name: string
  coverImage?: string
  shortHighlights?: string
  totalSpecies?: number
}

interface Found {
  species: FoundSpecies
  course: FoundCourse
  speciesChecklist: FoundChecklist
  landmark: Landmark
  experience: Experience
}
export type FoundKind = keyof Found

/** The results of one kind. */
export type SearchResultSection = { [K in FoundKind]: { type: K; searchResults?: Found[K][] | null } }[FoundKind]
