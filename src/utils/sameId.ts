import type { Id } from '@/api/records/common'

/** Queries and signals carry texts, records numbers. Nobody's id is nobody else's. */
export const sameId = (one: Id | null | undefined, other: Id | null | undefined): boolean =>
  one != null && one !== '' && String(one) === String(other)

/** The ids with this one among them, or without it. */
export function withId(ids: Id[], id: Id, isIn: boolean): Id[] {
  if (ids.some((one) => sameId(one, id)) === isIn) return ids
  return isIn ? [...ids, id] : ids.filter((one) => !sameId(one, id))
}
