import type { ListedActivity } from './activities'
import type { CalendarArticle } from './calendar'
import type { Id } from './common'
import type { Topic } from './posting'

/** A banner of the home tab. A tap on it opens `url`, a page path or a web address. */
export interface HomeBanner {
  pic: string
  url: string
  title?: string
}

export interface HomeData {
  bannerList?: HomeBanner[]
  /** Today's article. */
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
  /** The page that the popup opens. */
  uniappUrl?: string
  /** True when only logged-in users see the popup. */
  isLogin?: boolean
}

/** A landmark that is worth a visit in the present season. */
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

/** A group of entries that the editors chose. */
export interface HomeGroup {
  id: Id
  groupName?: string
  groupCover?: string
  tagNames?: string[]
  topicQueryVo?: HomeGroupEntry[]
}

/** Backends name the same fact of a travel experience differently. The first field that is not empty counts. */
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
  /** Only the first of the lists is shown. */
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
