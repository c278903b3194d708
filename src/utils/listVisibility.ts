import type { ListVisibility } from '@/api/records/account'

/** Stands in place of a list of people that its user hides. */
export const HIDDEN = '该用户相关信息不可见'

/**
 * Whether others may see the people whom a user follows (`list` 0) or the user's fans (1). Despite the names of the
 * fields, true means that they may.
 */
export const isShown = (visibility: ListVisibility | null, list: number): boolean =>
  Boolean(list ? visibility?.isHiddenFromFans : visibility?.isHiddenFromFollowers)
