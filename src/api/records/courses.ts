import type { Id } from './common'
import type { ListedGoods } from './goods'
import type { Marked } from './marks'

/** An article, a film, an audio episode or a set of pictures, with all that its own page shows. */
export interface Course extends Marked {
  title: string
  /** "articlePicture", "video", "audio" */
  type?: string
  /** Its subjects, joined with commas. */
  keyword?: string
  /** The article's text in HTML. */
  content?: string
  synopsis?: string
  imageInput?: string
  imageInput169?: string
  /** The pictures of the carousel, joined with commas. */
  sliderImage?: string
  /** The address of the sound or the film. */
  url?: string
  /** The length, such as "08:24". */
  convertDurations?: string
  durations?: number
  /** The ids of its collections, joined with commas. */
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
  /** Whether the course is in the user's listening list. */
  addArticleAudioState?: boolean | number
  landmarkId?: Id | null
  subTitleJsonArray?: string[]
  productRecList?: RecommendedGoods[]
  /** Only a set of pictures has a presenter and goods. */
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

/** A film in the answer of the older endpoint `gecoursesList`. */
export interface ListedCourse {
  id: Id
  courseName: string
  courseCoverUrl: string
  likeCount?: number
  playCount?: number
}
