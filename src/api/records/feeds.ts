import type { Id } from './common'

/** A mixed list's item: a collection, one course of it, or (without `t`) a moment. */
export interface CourseWaterfallItem {
  t?: 'collect' | 'course' | null
  /** "video", "course", "audio", "article", "picture"; of moments "VIDEO", "IMAGE". */
  type: string
  id: Id
  courseId?: Id
  targetId?: Id
  /** Joined by commas. */
  collect_ids?: string
  course_collect_name?: string
  courseCollectName?: string
  title?: string
  course_collect_pic?: string
  pic169?: string
  coverUrl?: string
  /** In px, of a cover that ships with the app; of all others the backend tells it. */
  coverSize?: { width: number; height: number }
  /** Tells an item from itself where it is meant to stand twice. */
  copy?: number
  description?: string
  episodeCount?: number
  playCount?: number
  newFlag?: boolean | number
  uid?: Id
  author?: string
  nickname?: string
  authorAvatar?: string
  userAvatar?: string
}

/** A moment, or a course as it stands among moments ("course-video" and so on). */
export interface MomentWaterfallItem {
  id: Id
  type: string
  title?: string
  coverUrl?: string
  /** Joined by commas. */
  collectIds?: string | null
  owner?: { uid: Id; nickname?: string; avatar?: string } | null
  createTime?: string
  isPublic?: unknown
  likeCount?: number
  userLike?: boolean
  userCollect?: boolean
}

/** A film of the short-video feed. */
export interface FilmMoment {
  id: Id
  type?: string
  title?: string
  /** HTML with tag links. */
  description?: string
  url?: string
  coverUrl?: string
  /** Turns on the disc. */
  href?: string
  owner?: { uid: Id; nickname?: string; avatar?: string; hasFollow?: boolean }
  createTime?: string
  isPublic?: 'open' | 'privacy'
  likeCount?: number
  userLike?: boolean
  collectionCount?: number
  userCollect?: boolean
  commentCount?: number
}

/** A moment as its own page shows it. */
export interface Moment extends FilmMoment {
  /** Of the place, in words. */
  address?: string | null
}

/** What a topic gathers: moments, and courses as they stand among them. */
export interface TopicItem extends FilmMoment {
  type: string
  /** Joined by commas; moments have none. */
  collectIds?: string | null
  /** 1: the topic recommends it. */
  isTopicGood?: number
}

/** Films of a landmark, from where the last page ended. */
export interface LandmarkLoop {
  result?: FilmMoment[]
  /** "Front" or "After". */
  type?: string
  randomVideoId?: Id
}

/** A collection, or one course of it, among the hot ones. */
export interface HotCourseItem {
  t?: 'collect' | 'course' | null
  type: string
  /** Of the collection. */
  id: Id
  courseId?: Id
  course_collect_name?: string
  title?: string
  course_collect_pic?: string
  pic34?: string
  newFlag?: boolean | number
  cateName?: string
  sysCateId?: Id
  category?: { articleStatus?: boolean | number; videoStatus?: boolean | number } | null
  description?: string
  author?: string
  uid?: Id
  create_time?: string
}
