import type { Id } from '@/api/records/common'
import { sameId } from './sameId'

/** Each kind has ids of its own: a course and a moment may both have the id 9. */
export type ContentKind = 'course' | 'collection' | 'moment'

interface Listed {
  id: Id
  /** The own id of a hot course, whose `id` is that of its collection. */
  courseId?: Id
  type?: string
  t?: string | null
  collectIds?: unknown
}
interface Change {
  id?: Id
  kind?: ContentKind
  collectIds?: unknown
}

export const contentKind = ({ t, type = '' }: Pick<Listed, 't' | 'type'>): ContentKind => {
  if (t === 'collect') return 'collection'
  return ['VIDEO', 'IMAGE'].includes(type) ? 'moment' : 'course'
}

const ownId = (item: Listed): Id => (contentKind(item) === 'course' && item.courseId) || item.id

/** Whether a change concerns an item of a list. A change without a kind is matched by the course's collections. */
export const isAbout = ({ id, kind, collectIds }: Change, item: Listed): boolean =>
  sameId(id, ownId(item)) && (kind ? kind === contentKind(item) : !collectIds || collectIds === item.collectIds)
