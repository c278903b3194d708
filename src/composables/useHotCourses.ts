import type { HotCourseItem } from '@/api/records/feeds'
import { useAppStore } from '@/store'
import { deviceUniqueId } from '@/store/deviceUniqueId'
import { usePagedList } from './usePagedList'

interface Asked {
  page: number
  limit: number | string
  deviceId: number
}

/** The hot courses, page by page, as they suit this device. */
export function useHotCourses(load: (asked: Asked) => Promise<unknown>, { immediate = true } = {}) {
  const store = useAppStore()
  return usePagedList<HotCourseItem>(
    async (page, limit) => {
      store.setImgAllShow(page > 1)
      try {
        return await load({ page, limit, deviceId: deviceUniqueId() })
      } finally {
        store.setImgAllShow(false)
      }
    },
    // The id is the collection's.
    { immediate, keyOf: ({ t, id, courseId }) => `${t} ${id} ${courseId}` },
  )
}
