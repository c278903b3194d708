import type { ListedActivity } from './activities'
import type { CalendarArticle } from './calendar'
import type { Id } from './common'
import type { Topic } from './posting'

/** What a tap on it opens: a page path or a web address. */
export interface HomeBanner {
  pic: string
  url: string
  title?: string
}

export interface HomeData {
  bannerList?: HomeBanner[]
  /** Of today. */
  article?: CalendarArticle
  activityList?: ListedActivity[]
  momentTopicList?: Topic[]
}

/** A piece of news on the home screen. */
export interface HomePopup {
  id: Id
  pic: string
  title: string
  buttonText?: string
  description?: string
  /** The page that it opens. */
  uniappUrl?: string
  /** Only for who is logged in. */
  isLogin?: boolean
}

/** A landmark whose season it is. */
export interface SeasonalPick {
  id: Id
  toponym: string
  quarterDesc?: string
  coverImg21: string
  /** Truthy when the landmark has a video feed. */
  momentState?: boolean | number
  isCollect?: boolean
}

export interface ThemeLabel {
  id: Id
  title?: string
  image: string
}

/** An editorial bundle of entries. */
export interface HomeGroup {
  id: Id
  groupName?: string
  groupCover?: string
  tagNames?: string[]
  topicQueryVo?: HomeGroupEntry[]
}

/** Backends name the same facts of a travel experience differently; the first that is not empty counts. */
export interface ExperienceFacts {
  operatorName?: string
  durationDays?: number | string
  durationNights?: number | string
  days?: number | string
  nights?: number | string
  duration?: string
  lineDay?: number | string
  travelDays?: number | string
  referencePrice?: number | string
  price?: number | string
  priceNow?: number | string
  minPrice?: number | string
  currency?: string
}

export interface HomeGroupEntry extends ExperienceFacts {
  id: Id
  courseId?: Id
  type?: 'content' | 'landmark' | 'themeMap' | 'speciesChecklist' | 'experience' | 'topic' | (string & {})
  courseType?: 'article' | (string & {})
  cateName: string
  description?: string
  pic: string
  /** A heading above the card. */
  bigKindTitle?: string
  tags?: string[]
  isCollect?: boolean
  momentList?: GroupMoment[]
  /** Only its first element is shown. */
  topicAssociationVos?: ContentRelationItem[][]
  travelBestSeason?: string
  landmarkCount?: number
  speciesCount?: number
}

export interface GroupMoment {
  id: Id
  type?: 'VIDEO' | 'IMAGE'
  title?: string
  coverUrl: string
}

export interface ContentRelationItem extends ExperienceFacts {
  id: Id
  targetId?: Id
  category?:
    | 'course'
    | 'tripInfo'
    | 'travelInfo'
    | 'storeProduct'
    | 'species'
    | 'speciesChecklist'
    | 'experience'
    | (string & {})
  type?: string
  title?: string
  coursecollectname?: string
  image: string
  newFlag?: boolean | number
  convertDurations?: string
  tags?: string[]
  landmarkId?: Id
}
