import type { Id } from './common'
import type { Landmark } from './landmark'

/** The criteria that a trip can be matched by. */
export type Priority = 'month' | 'region' | 'theme'

/** A planned trip. The results pages get it in their query. */
export interface PlannerContext {
  priorities: Priority[]
  filters: {
    continent?: Id
    country?: Id
    subLevelId?: Id
    themes: Id[]
    themesName: string[]
    childTheme: Id[]
    childThemeName: string[]
    /** Months such as "5月", in the order in which the user chose them. */
    months: string[]
    /** Such as "亚洲 · 中国". */
    continentAndCountry: string
    need_family_friendly: boolean
    need_senior_friendly: boolean
  }
}

/** A landmark that fits a trip. The figures tell how well it fits, in percent. */
export interface PlannerMatch extends Landmark {
  monthMatchPercentage?: number
  regionalMatchCount?: number
  themeMatchPercentage?: number
  totalScore?: number
  matchedTheme?: string
  /** Whom the place suits: 0 nobody in particular, 1 families, 2 seniors, 3 both. */
  friendlyType?: number
}

export interface PlannerMatches {
  content?: PlannerMatch[] | null
  totalElements?: number
}

/** A trip that the editors have planned. */
export interface FastPlan {
  id: Id
  name: string
  coverImage?: string
  tags?: string[] | null
  travelBestSeason?: string
}

export interface FastPlanDetail extends Omit<FastPlan, 'coverImage' | 'tags'> {
  suggestedDuration?: string
  friendlyType?: number
  priorities?: Priority[] | null
  /** JSON of a `TripRoute`. */
  itineraryReference?: string
  /** JSON with the names of its `themes`. */
  selectedData?: string
}

export interface TripRoute {
  summary?: string
  points?: string[]
}

/** A card on the travel tab that leads to the trip planner. */
export interface TravelPlan {
  id: Id
  name?: string
  title?: string
  image?: string
}
