import type { Experience } from '@/api/records/experience'

interface Wrapped extends Partial<Experience> {
  records?: unknown
  list?: unknown
  rows?: unknown
  storeName?: string
  name?: string
}

/** The travel products in an answer, which may be a list, an object with a list in it, or a single product. */
export function experiencesIn(data: unknown): Experience[] {
  if (!data || typeof data !== 'object') return []
  const given = data as Wrapped
  const list = [data, given.records, given.list, given.rows].find(Array.isArray) as Experience[] | undefined
  if (list) return list.filter(Boolean)
  return given.id || given.storeName || given.name || given.title ? [data as Experience] : []
}
