import type { Id } from './common'

/** The backend sends a list, the JSON of a list, or words between commas. */
type Loose<T> = T[] | string
type Texts<K extends string> = Partial<Record<K, string>>

/** An operator's travel product, with the fields that its card shows. */
export interface Experience {
  id?: Id
  /** Lists with several kinds of content send the id as `courseId` or `targetId`. */
  courseId?: Id
  targetId?: Id
  title?: string
  displayImage?: string
  operatorName?: string
  summary?: string
  durationDays?: number
  durationNights?: number
  referencePrice?: number | string
  currency?: string
  tags?: Loose<string>
  experienceType?: string
}

/** One page of experiences. Backends name the list differently. */
export type ExperiencePage = Experience[] | { records?: Experience[]; list?: Experience[]; rows?: Experience[] }

export interface Operator {
  id?: Id
  displayName?: string
  legalName?: string
  tagline?: string
  logo?: string
  /** An experience's page shows it when `logo` is missing, and the operator's page shows it as the cover. */
  image?: string
  coverImage?: string
  shortIntro?: string
  publicNote?: string
  specialties?: Loose<string>
  serviceAreas?: Loose<string>
  capabilities?: Loose<
    string | Texts<'icon' | 'iconUrl' | 'image' | 'img' | 'text' | 'description' | 'desc' | 'title' | 'name'>
  >
}

export interface ItineraryDay {
  dayNo?: number
  title?: string
  activitySummary?: string
  natureFocus?: string
  images?: Loose<string>
}

/** A notice is a text, or a list of items with a title and a text each. */
type Notice = Loose<string | Texts<'title' | 'name' | 'content' | 'description' | 'desc' | 'text'>>
/** What a fee includes, keyed by name. */
type Fees = Record<string, unknown> | string

/** A travel product with all fields that its own page shows. */
export interface WholeExperience extends Experience {
  shortTitle?: string
  subtitle?: string
  mediaOverview?: { sourceUrl?: string }[]
  departureDate?: string
  productPositioning?: string
  highlights?: Loose<
    Texts<'image' | 'img' | 'iconUrl' | 'cover' | 'coverImage' | 'icon' | 'title' | 'description' | 'desc'>
  >
  suitableAudiences?: Loose<Texts<'text' | 'title' | 'description'>>
  /** Numbers or names of months. */
  availableMonths?: Loose<number | string>
  seasonSummary?: string
  itineraryVos?: ItineraryDay[]
  serviceOverview?: Loose<
    Texts<'icon' | 'iconUrl' | 'image' | 'img' | 'description' | 'desc' | 'text' | 'title' | 'name' | '描述'>
  >
  vehicleMode?: string
  accommodationLevel?: string
  mealPlan?: string
  comfortLevel?: string
  physicalLevel?: string
  minAge?: number
  inclusions?: Fees
  exclusions?: Fees
  visaInfo?: string
  bookingRequirements?: Notice
  travelNotice?: Notice
  breachTerms?: string
  cancellationSummary?: string
  safetySummary?: string
  insuranceSummary?: string
  responsibilitySummary?: string
  warmTips?: Notice
  operator?: Operator
}
