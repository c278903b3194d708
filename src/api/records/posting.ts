import type { Id } from './common'

/** A topic, landmark or tag to attach to a moment. */
export interface RemoteTag {
  id: Id
  title: string
}

/** What everybody is invited to post about. */
export interface Topic {
  id: Id
  cateName: string
  /** HTML. */
  description?: string
  pic?: string
  /** How many take part. */
  partakeNum?: number | string
  /** Of the tag that gathers its moments. */
  topicTagId?: Id
  createTime?: string
  sort?: number
}

export interface JoinableActivity {
  id: Id
  activityName: string
}

/** A new moment, pictures or a film. */
export interface MomentPost {
  title: string
  /** HTML with tag links. */
  description: string
  /** Of all pictures, joined by commas, or of the film. */
  url: string
  coverUrl: string
  topicId: Id | null
  /** Absent where no landmark can be chosen. */
  landmarkId?: Id | null
  /** Joined by commas. */
  tagIds: string
  address: string | null
  lat: number | null
  lng: number | null
}
