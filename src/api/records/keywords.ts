import type { Id } from './common'

/** What landmarks are filtered by: a country, something to do. */
export interface LandmarkKeyword {
  id: Id
  name: string
  img?: string
  /** The same, 2:1. */
  img21?: string
}
