import { ref } from 'vue'
import { postSignIntegral } from '@/api/userApi'
import { storage } from '@/store/storage'
import { getNowFormatDate } from '@/utils/dates'
import { handleErrorMessage } from '@/utils/errors'

/** Signs this phone in once a day, which earns points. All pages read the same stored day. */
export function useDailySignIn(earned: (points: number) => void) {
  const isSignedIn = ref(false)
  const sync = () => void (isSignedIn.value = storage.get('signInTime') === getNowFormatDate())
  sync()

  async function signIn(): Promise<void> {
    sync()
    if (isSignedIn.value) return
    storage.set('signInTime', getNowFormatDate())
    sync()
    try {
      const { data } = await postSignIntegral()
      earned(Number(data?.integral) || 0)
    } catch (refusal) {
      storage.remove('signInTime')
      sync()
      handleErrorMessage(refusal)
    }
  }
  return { isSignedIn, sync, signIn }
}
