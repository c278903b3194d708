import type { Id } from './common'

export interface CollectedSpecies {
  id: Id
  speciesNameCn: string
  speciesCoverImage2?: string
  digest?: string
}

export interface CollectedLandmark {
  id: Id
  toponym: string
  coverImg?: string
  digest?: string
}

/** A course that the user collected, liked or opened, by itself or within its collection. */
export interface CourseRelationItem {
  id: Id
  courseId: Id
  collectId?: Id
  courseType?: 'video' | 'course' | 'audio' | (string & {})
  /** "collect" when the course opens within its collection. */
  category?: 'collect' | (string & {})
  courseCollectName?: string
  courseCollectPic?: string
  image?: string
  courseTitle?: string
  storeName?: string
}
