import { watch } from 'vue'
import { onPageShow } from '@/platform/lifecycle'
import { useAppStore } from '@/store'

/**
 * Loads again after a failure, as soon as it may succeed: when the page is shown again, when the network changes and
 * when somebody logs in, also in another window. A component that only comes after the failure, like a list below the
 * record of a page, tries at once. `isMissing` is true from a failure until the next try begins. The page itself loads
 * for the first time.
 */
export function useAutoReload(isMissing: () => boolean, load: () => unknown): void {
  const store = useAppStore()
  const loadMissing = () => {
    if (store.networkStatus?.networkType !== 'none' && isMissing()) void load()
  }
  onPageShow(loadMissing)
  watch(() => store.networkStatus, loadMissing, { immediate: true })
  // A page that is made anew for another user loads by itself.
  watch(
    () => store.userInfo.uid,
    (uid) => void (uid && loadMissing()),
    { flush: 'post' },
  )
}
