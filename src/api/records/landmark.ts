import type { Id, NamedTag } from './common'
import type { SpeciesChecklistBrief } from './species'

/** The position of a landmark on the map. */
export interface LandmarkPoint {
  id: Id
  latitude: number
  longitude: number
  /** The marker's label. Older backends leave it out. */
  toponym?: string
  unselectedIcon?: string
  selectedIcon?: string
  /** A direct jump to the landmark begins at the zoom `scale` and ends at `scaleBar`. */
  scale: number
  scaleBar: number
}

export interface ThemeLandmark extends LandmarkPoint {
  toponym: string
  coverImg: string
  digest?: string
}

/** An entry of the theme bar; 全部主题 has no id. */
export interface HeaderTheme {
  id: Id | null
  simplifiedName: string
  headerIcon?: string
}

export interface LandmarkThemeMap {
  id: Id
  name: string
  mapIcon?: string
  defaultScale?: number | string | null
  centerLatitude?: number | string | null
  centerLongitude?: number | string | null
  landmarkThemeList?: ThemeLandmark[]
}

/** A heading of the landmark's nature guide. */
export interface LandmarkContentLabel {
  id: Id
  name: string
  pic: string
}

/** An entry of a landmark's nature guide; a tap opens its content. */
export interface GuideItem {
  type?: 'course' | 'speciesChecklist' | (string & {})
  id?: Id
  targetId?: Id
  contentId?: Id
  courseId?: Id
  articleId?: Id
  coursecollectname?: string
  name?: string
  coursecollectpic?: string
  cover?: string
  /** "video" for films. */
  coursecategoryid?: string
  convertDurations?: string
  articleExcerpt?: string
  description?: string
}

/** The guide's entries under one heading. The next page of the guide may go on with the same heading. */
export interface GuideGroup {
  labelId?: Id | null
  label?: string | null
  landmarkContentRelationVos?: GuideItem[] | null
}

export interface GuidePage {
  records?: GuideGroup[] | null
  current?: number | string
  pages?: number | string
  total?: number | string
}

/** HTML texts, keyed by topic. */
export type TopicTexts = Record<string, unknown>

/** The flags that end with `State` or `Status` tell which tabs the landmark's page has. */
export interface Landmark {
  id: Id
  toponym: string
  enName?: string
  oneSentenceDesc?: string
  digest?: string
  coverImg?: string
  coverImg32?: string
  coverImg21?: string
  categoryId?: number
  travelBestSeason?: string
  travelSuggestStay?: string
  travelKeyObservation?: string
  tripInfoState?: boolean | number
  travelInfoState?: boolean | number
  courseStatus?: boolean | number
  momentState?: boolean | number
  isCollect?: boolean
  landmarkTagId?: number
  landmarkContentLabelVos?: LandmarkContentLabel[]
  speciesChecklistBriefVos?: SpeciesChecklistBrief[]
}

/** A landmark in the answer of the search by name. */
export interface Suggestion {
  label: string
  value: Id
}

/** A landmark that is worth the trip in a certain month. */
export interface SeasonalLandmark extends Landmark {
  matchedTag?: NamedTag[]
}

/** A theme that many people travel for just now, with its landmarks. */
export interface HotTheme {
  id: Id
  name: string
  mapIcon?: string
  oneSentenceDesc?: string
  travelBestSeason?: string
  suggestedDuration?: string
  landmarkList?: Landmark[]
}
