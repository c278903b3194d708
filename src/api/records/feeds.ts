import type { Id } from './common'

/** An item of a mixed list: a collection, a single course of a collection, or (without `t`) a moment. */
export interface CourseWaterfallItem {
  t?: 'collect' | 'course' | null
  /** "video", "course", "audio", "article" or "picture"; a moment has "VIDEO" or "IMAGE". */
  type: string
  id: Id
  courseId?: Id
  targetId?: Id
  /** The ids of its collections, joined by commas. */
  collect_ids?: string
  course_collect_name?: string
  courseCollectName?: string
  title?: string
  course_collect_pic?: string
  pic169?: string
  coverUrl?: string
  /** In px. Only covers that ship with the app have it; the sizes of all others come from the backend. */
  coverSize?: { width: number; height: number }
  /** Numbers an item that the list shows more than once, so that each has a key of its own. */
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

/** A moment, or a course in a list of moments, whose type is then "course-video" and so on. */
export interface MomentWaterfallItem {
  id: Id
  type: string
  title?: string
  coverUrl?: string
  /** The ids of its collections, joined by commas. */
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
  /** The picture on the turning disc. */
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

/** A moment with the fields that only its own page shows. */
export interface Moment extends FilmMoment {
  /** The place in words. */
  address?: string | null
}

/** An entry of a topic: a moment, or a course in the shape of a moment. */
export interface TopicItem extends FilmMoment {
  type: string
  /** The ids of a course's collections, joined by commas. Moments have none. */
  collectIds?: string | null
  /** 1 when the topic recommends the entry. */
  isTopicGood?: number
}

/** The next films of a landmark. `type` and `randomVideoId` tell the backend where the next page begins. */
export interface LandmarkLoop {
  result?: FilmMoment[]
  /** "Front" or "After". */
  type?: string
  randomVideoId?: Id
}

/** A hot collection, or a single course of one. */
export interface HotCourseItem {
  t?: 'collect' | 'course' | null
  type: string
  /** The id of the collection. */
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
