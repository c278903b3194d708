import type { Id } from '@/api/records/common'
import { sameId } from './sameId'

/** Each kind counts its ids for itself: there is a course 9 and a moment 9. */
export type ContentKind = 'course' | 'collection' | 'moment'

interface Listed {
  id: Id
  type?: string
  t?: string | null
  collectIds?: unknown
}
interface Change {
  id?: Id
  kind?: ContentKind
  collectIds?: unknown
}

export const contentKind = ({ t, type = '' }: Omit<Listed, 'id'>): ContentKind => {
  if (t === 'collect') return 'collection'
  return ['VIDEO', 'IMAGE'].includes(type) ? 'moment' : 'course'
}

/** Whether a change is about the item of a list. Where it names no kind, the collections of a course tell. */
export const isAbout = ({ id, kind, collectIds }: Change, item: Listed): boolean =>
  sameId(id, item.id) && (kind ? kind === contentKind(item) : !collectIds || collectIds === item.collectIds)
