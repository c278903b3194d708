import type { Id } from '@/api/records/common'
import { openGated } from './openGated'

/** Opens a travel line. A visitor is led to the login. */
export const openLine = (id: Id): Promise<void> =>
  openGated({ path: '/pages/experience/lineDetail/lineDetail', query: { id } })
