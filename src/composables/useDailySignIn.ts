import { ref } from 'vue'
import { postSignIntegral, postSignUser } from '@/api/userApi'
import { onPageShow } from '@/platform/lifecycle'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { getNowFormatDate } from '@/utils/dates'
import { handleErrorMessage } from '@/utils/errors'

/**
 * The day on which the backend refused a sign-in because it knew one already. The phone doesn't store this day: if its
 * clock is ahead, the backend means the day before, and the user can still sign in on this one.
 */
let refusedDay = ''

/** Signs this phone in once a day, which earns points. All pages read the same stored day. */
export function useDailySignIn(earned: (points: number) => void) {
  const store = useAppStore()
  const isSignedIn = ref(false)
  const sync = () => void (isSignedIn.value = [storage.get('signInTime'), refusedDay].includes(getNowFormatDate()))
  onPageShow(sync)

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
      if (await isKnown()) refusedDay = getNowFormatDate()
      sync()
    }
  }

  /** The user may have signed in on another phone, or the answer to an earlier tap was lost. */
  const isKnown = async () => store.isLogin && (await postSignUser({}).catch(() => null))?.data?.isSigned

  return { isSignedIn, sync, signIn }
}
