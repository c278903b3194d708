import type { Id } from './common'
import type { Landmark } from './landmark'

/** What a trip can be matched by. */
export type Priority = 'month' | 'region' | 'theme'

/** The trip as it was planned: the results pages get it in their query. */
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
    /** "5月", in order of choice. */
    months: string[]
    /** "亚洲 · 中国" */
    continentAndCountry: string
    need_family_friendly: boolean
    need_senior_friendly: boolean
  }
}

/** A place that fits a trip, and how well: each figure in percent. */
export interface PlannerMatch extends Landmark {
  monthMatchPercentage?: number
  regionalMatchCount?: number
  themeMatchPercentage?: number
  totalScore?: number
  matchedTheme?: string
  /** 0 for none, 1 for families, 2 for seniors, 3 for both. */
  friendlyType?: number
}

export interface PlannerMatches {
  content?: PlannerMatch[] | null
  totalElements?: number
}

/** A trip that is planned already. */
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

/** What the travel tab invites to the planner with. */
export interface TravelPlan {
  id: Id
  name?: string
  title?: string
  image?: string
}
