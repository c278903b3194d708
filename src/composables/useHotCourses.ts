import type { HotCourseItem } from '@/api/records/feeds'
import { deviceUniqueId } from '@/store/deviceUniqueId'
import { usePagedList } from './usePagedList'

interface Asked {
  page: number
  limit: number | string
  deviceId: number
}

/** The hot courses, page by page, as they suit this device. */
export function useHotCourses(load: (asked: Asked) => Promise<unknown>, { immediate = true } = {}) {
  return usePagedList<HotCourseItem>(
    (page, limit) => load({ page, limit, deviceId: deviceUniqueId() }),
    // The id alone is the collection's, which several courses share.
    { immediate, keyOf: ({ t, id, courseId }) => `${t} ${id} ${courseId}` },
  )
}
