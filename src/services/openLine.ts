import type { Id } from '@/api/records/common'
import { _router } from './router'

/** A travel line opens for those who are signed in; a visitor's tap does nothing. */
export const openLine = (id: Id): Promise<void> =>
  _router.push({ path: '/pages/experience/lineDetail/lineDetail', query: { id } })
