import type { Id } from './common'

/** An article of the natural calendar; `content` is HTML. */
export interface CalendarArticle {
  id: Id
  title: string
  description?: string
  content?: string
  coverImage: string
  imageInput?: string
  /** "YYYY-MM-DD" */
  publishTime: string
  likeCount?: number
  userLike?: boolean
}

export interface CalendarDay {
  day: number
  info: CalendarArticle[]
}

/** A picture of the calendar's gallery; `content` is HTML. */
export interface GalleryPicture {
  id: Id
  coverImage: string
  content: string
}
