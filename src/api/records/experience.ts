import type { Id } from './common'

/** A travel product of an operator, as its cards read it. */
export interface Experience {
  id?: Id
  /** Lists that mix kinds carry the id in one of these instead. */
  courseId?: Id
  targetId?: Id
  title?: string
  displayImage?: string
  operatorName?: string
  summary?: string
  durationDays?: number
  durationNights?: number
  referencePrice?: number | string
  currency?: string
  /** A list, its JSON text, or plain text with commas. */
  tags?: string[] | string
  experienceType?: string
}
