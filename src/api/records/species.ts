import type { Id } from './common'

export interface SpeciesChecklistBrief {
  id: Id
  name: string
  coverImage: string
  /** The number of species in the checklist. */
  dataNumber: number
}

/** A species of level "one" is only a name in lists, and one of level "three" has a page of its own. */
export type InfoLevel = 'one' | 'two' | 'three' | (string & {})

interface SpeciesNames {
  speciesNameCn: string
  speciesNameEn?: string
  speciesCoverImage1?: string
  infoLevel?: InfoLevel
  isCollect?: boolean
}

export interface ChecklistInfo {
  name: string
  speciesTypeArray?: string[]
}

export interface ListedSpecies extends SpeciesNames {
  speciesId: Id
  speciesCoverImage2?: string
}

/** The data of the card that a tap on a species opens. */
export interface SpeciesBrief extends SpeciesNames {
  id: Id
  oneLineIntro?: string
  shortParagraph?: string
}

interface SpeciesPlace {
  id: Id
  toponym: string
  coverImg21?: string
}

/** Backends send the introduction in one of four fields. */
export interface SpeciesDetail extends SpeciesNames {
  id: Id
  oneLineIntro?: string
  fullIntro?: string
  speciesFullIntro?: string
  speciesIntro?: string
  intro?: string
  speciesGallery?: string[]
  bestSeasonDescription?: string
  speciesTypicalBehavior?: string
  speciesPhotographHint?: string
  speciesObserveRule?: string
  speciesLandmarkQueryVoList?: SpeciesPlace[]
}
