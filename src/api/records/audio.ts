import type { Id } from './common'

/** An entry of the user's listening list. */
export interface AudioListItem {
  id: Id
  courseId: Id
  title: string
  nickname?: string
  imageInput: string
  url: string
  /** In seconds. */
  durations: number
  collectName?: string
}
