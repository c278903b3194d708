import type { Id, NamedTag } from './common'
import type { SpeciesChecklistBrief } from './species'

/** A landmark's place on the map. */
export interface LandmarkPoint {
  id: Id
  latitude: number
  longitude: number
  /** Names the marker; older backends leave it out. */
  toponym?: string
  unselectedIcon?: string
  selectedIcon?: string
  /** The zoom that a direct jump begins with; `scaleBar` is the one that it ends with. */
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

/** What a landmark's nature guide leads to. */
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

/** One heading of the guide; two pages may share one. */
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

/** Texts by topic, in HTML. */
export type TopicTexts = Record<string, unknown>

/** The flags tell which tabs the landmark's page has. */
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

/** A landmark as the search by name answers it. */
export interface Suggestion {
  label: string
  value: Id
}

/** A landmark worth the trip in a month. */
export interface SeasonalLandmark extends Landmark {
  matchedTag?: NamedTag[]
}

/** What people travel for just now, and where to. */
export interface HotTheme {
  id: Id
  name: string
  mapIcon?: string
  oneSentenceDesc?: string
  travelBestSeason?: string
  suggestedDuration?: string
  landmarkList?: Landmark[]
}
