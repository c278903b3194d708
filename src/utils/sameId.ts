import type { Id } from '@/api/records/common'

/** Queries and signals carry ids as texts, records as numbers. Two missing ids are not equal. */
export const sameId = (one: Id | null | undefined, other: Id | null | undefined): boolean =>
  one != null && one !== '' && String(one) === String(other)

/** Adds the id to the list or removes it from there. */
export function withId(ids: Id[], id: Id, isIn: boolean): Id[] {
  if (ids.some((one) => sameId(one, id)) === isIn) return ids
  return isIn ? [...ids, id] : ids.filter((one) => !sameId(one, id))
}
