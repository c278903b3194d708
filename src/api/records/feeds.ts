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
