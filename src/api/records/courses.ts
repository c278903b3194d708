import type { Id } from './common'
import type { ListedGoods } from './goods'
import type { Marked } from './marks'

/** An article, a film, an episode to listen to or a set of pictures, as the page that shows it reads it. */
export interface Course extends Marked {
  title: string
  /** "articlePicture", "video", "audio" */
  type?: string
  /** What it is about, joined with commas. */
  keyword?: string
  /** Of an article, in HTML. */
  content?: string
  synopsis?: string
  imageInput?: string
  imageInput169?: string
  /** Pictures of the carousel, joined with commas. */
  sliderImage?: string
  /** Of sound or film. */
  url?: string
  /** "08:24" */
  convertDurations?: string
  durations?: number
  /** The collections that it belongs to, joined with commas. */
  collectIds?: string
  collectList?: { id: Id }[]
  userId?: Id
  nickname?: string
  userAvatar?: string
  createTime?: string
  followState?: boolean
  replyCount?: number
  /** How often it was played. */
  visit?: number
  newFlag?: boolean
  audioState?: boolean | number
  /** Whether its sound stands in the user's listening list. */
  addArticleAudioState?: boolean | number
  landmarkId?: Id | null
  subTitleJsonArray?: string[]
  productRecList?: RecommendedGoods[]
  /** Of a set of pictures: who shows them, and what goes with them. */
  courseTeacher?: { teacherName: string; teacherAvatar?: string } | null
  benefitProductList?: ListedGoods[]
}

export interface RecommendedGoods {
  targetId: Id
  title: string
  coverUrl: string
  price: number | string
  sales: number
  isIntegral?: boolean | number
}

export interface CollectInfo {
  id: Id
  courseCollectName: string
  courseCollectPic?: string
  description?: string
  userId?: Id
  author?: string
  authorAvatar?: string
  followState?: boolean
  courseCategoryId?: string
  episodeCount?: number
  playCount?: number
}

/** A film as the older list of courses shows it. */
export interface ListedCourse {
  id: Id
  courseName: string
  courseCoverUrl: string
  likeCount?: number
  playCount?: number
}
