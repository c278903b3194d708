import type { Id } from './common'
import type { InfoLevel } from './species'

/** What landmarks are filtered by: a country, something to do. */
export interface LandmarkKeyword {
  id: Id
  name: string
  img?: string
  /** The same, 2:1. */
  img21?: string
  /** Of a country: the part of its continent that it lies in. */
  subLevelId?: Id
}

/** A species to travel for. `id` is the keyword's, as with the others. */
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

/** The themes that were chosen under one level. */
export interface LevelThemes {
  id: Id
  secondId: Id[]
}
