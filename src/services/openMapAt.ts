import type { Id } from '@/api/records/common'
import { openPage } from '@/platform/navigation'
import { useAppStore } from '@/store'

/** The explore tab shows the landmark as soon as it is in front. When the tab doesn't open, it forgets about it. */
export async function openMapAt(id: Id | null): Promise<void> {
  const store = useAppStore()
  store.setSearchId(id)
  if (!(await openPage('/pages/explore/explore'))) store.setSearchId(null)
}
