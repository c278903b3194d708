import { watch } from 'vue'
import { getActivityCount } from '@/api/homeApi'
import type { AudioListItem } from '@/api/records/audio'
import { useReviewPrompt } from '@/composables/useReviewPrompt'
import { onPageLoad } from '@/platform/lifecycle'
import { registerStoredDevice } from '@/services/deviceRegistration'
import { useAppStore } from '@/store'
import { deviceUniqueId } from '@/store/deviceUniqueId'
import { storage } from '@/store/storage'

const today = () => new Date().setHours(0, 0, 0, 0)

/** Stores how often this device was used. The app asks the backend for it once a day. */
export async function refreshActivityCount(): Promise<void> {
  const isKnown = storage.get('deviceActiveCount') && storage.get('queryDeviceActiveCountDate') === today()
  if (isKnown) return
  try {
    const { data } = await getActivityCount({ deviceId: deviceUniqueId() })
    storage.set('deviceActiveCount', data)
    storage.set('queryDeviceActiveCountDate', today())
  } catch {
    console.debug('The activity count is not known')
  }
}

/** Tasks for the whole app that the home tab takes on besides its contents. */
export function useHomeDuties(): void {
  const store = useAppStore()
  onPageLoad(restoreAudio)

  watch(
    () => store.networkStatus,
    (status) => {
      if (status?.isConnected && !deviceUniqueId()) void registerStoredDevice()
    },
  )

  useReviewPrompt()

  /** Shows the sound of the last run again, paused. */
  function restoreAudio(): void {
    const stored = storage.get('curAudioObj')
    if (!storage.get('audioBtnShow') || !stored || store.curPlayAudioObj) return
    try {
      const item = (typeof stored === 'string' ? JSON.parse(stored) : stored) as AudioListItem
      store.setCurPlayAudioObj(item)
      store.setAudioPlayId(item.courseId)
      store.setCurPlayIndex(storage.get('curAudioIndex') || 0)
      store.setPlayStatus(false)
      store.setAudioBtnShow(true)
    } catch {
      console.debug('The stored sound cannot be read')
    }
  }
}
