import type { Id } from './common'

/** A topic, landmark or tag to attach to a moment. */
export interface RemoteTag {
  id: Id
  title: string
}

/** A topic that users are invited to post about. */
export interface Topic {
  id: Id
  cateName: string
  /** The text in HTML. */
  description?: string
  pic?: string
  /** The number of people who take part. */
  partakeNum?: number | string
  /** The id of the tag that marks the topic's moments. */
  topicTagId?: Id
  createTime?: string
  sort?: number
}

export interface JoinableActivity {
  id: Id
  activityName: string
}

/** A new moment with pictures or a film. */
export interface MomentPost {
  title: string
  /** HTML with tag links. */
  description: string
  /** The addresses of all pictures, joined by commas, or the address of the film. */
  url: string
  coverUrl: string
  topicId: Id | null
  /** Missing where the user cannot choose a landmark. */
  landmarkId?: Id | null
  /** The ids of the tags, joined by commas. */
  tagIds: string
  address: string | null
  lat: number | null
  lng: number | null
}
