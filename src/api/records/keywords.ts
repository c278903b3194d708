import type { Id } from './common'
import type { InfoLevel } from './species'

/** A word that landmarks are filtered by: a country or an activity. */
export interface LandmarkKeyword {
  id: Id
  name: string
  img?: string
  /** The same picture in the format 2:1. */
  img21?: string
  /** Only countries have it: the part of the continent in which the country lies. */
  subLevelId?: Id
}

/** A species that people travel for. `id` is the id of its keyword; `speciesId` is the species' own. */
export interface ThemeSpecies {
  id: Id
  speciesId: Id
  infoLevel?: InfoLevel
  img21?: string
  speciesNameCn?: string
  speciesNameEn?: string
}

export interface SpeciesSection {
  grouping: string
  themeKeywordVos?: ThemeSpecies[] | null
}

/** The themes that the user chose on one level. */
export interface LevelThemes {
  id: Id
  secondId: Id[]
}
