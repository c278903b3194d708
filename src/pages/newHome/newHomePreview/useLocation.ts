import type { ShallowRef } from 'vue'
import type PermissionExplainPopup from '@/components/PermissionExplainPopup.vue'
import type { Page } from '@/composables/usePage'
import { isIos } from '@/platform/device'
import { onPageReady } from '@/platform/lifecycle'
import { locate } from '@/platform/map'
import { checkPermission } from '@/platform/permissions'
import { storage } from '@/store/storage'

export const LOCATION = 'ACCESS_FINE_LOCATION'
const ASK_AFTER = 100

type Popup = InstanceType<typeof PermissionExplainPopup>

/** Reads the user's position for the log records. A user who has refused is not asked again. */
export function useLocation({ later }: Page, popup: Readonly<ShallowRef<Popup | null>>) {
  async function readLocation(): Promise<void> {
    try {
      const { longitude, latitude } = await locate()
      storage.set('longitude', longitude)
      storage.set('latitude', latitude)
    } catch (failure) {
      console.debug('The place is not known', failure)
    }
  }

  onPageReady(async () => {
    if (isIos()) await readLocation()
    else if ((await checkPermission(LOCATION)) !== 'denied') later(ASK_AFTER, () => popup.value?.open())
  })

  return { readLocation }
}
