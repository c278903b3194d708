import { ref } from 'vue'
import { postSignIntegral, postSignUser } from '@/api/userApi'
import { onPageShow } from '@/platform/lifecycle'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { getNowFormatDate } from '@/utils/dates'
import { handleErrorMessage } from '@/utils/errors'
import type { Page } from './usePage'

const MINUTE = 60_000

/**
 * The day on which the backend refused a sign-in because it knew one already. The phone doesn't store this day: if its
 * clock is ahead, the backend means the day before, and the user can still sign in on this one.
 */
let refusedDay = ''

/** Signs this phone in once a day, which earns points. All pages read the same stored day. */
export function useDailySignIn({ every }: Page, earned: (points: number) => void) {
  const store = useAppStore()
  const day = ref(getNowFormatDate())
  const isSignedIn = ref(false)
  function sync(): void {
    day.value = getNowFormatDate()
    isSignedIn.value = [storage.get('signInTime'), refusedDay].includes(day.value)
  }
  onPageShow(sync)
  // Midnight may pass while the page is in front.
  every(MINUTE, sync)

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

  return { day, isSignedIn, sync, signIn }
}
