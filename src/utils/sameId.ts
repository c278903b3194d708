import type { Id } from '@/api/records/common'

/** Queries and signals carry texts, records numbers. Nobody's id is nobody else's. */
export const sameId = (one: Id | null | undefined, other: Id | null | undefined): boolean =>
  one != null && one !== '' && String(one) === String(other)
