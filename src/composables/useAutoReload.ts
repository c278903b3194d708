import { watch } from 'vue'
import { onPageShow } from '@/platform/lifecycle'
import { useAppStore } from '@/store'

/**
 * What did not come comes by itself as soon as there is hope: when the page is shown again, when the network changes
 * and when somebody logs in, maybe in another window. `isMissing` is true from a failure until the next try begins; the first load is the page's own.
 */
export function useAutoReload(isMissing: () => boolean, load: () => unknown): void {
  const store = useAppStore()
  const loadMissing = () => {
    if (store.networkStatus?.networkType !== 'none' && isMissing()) void load()
  }
  onPageShow(loadMissing)
  watch(() => store.networkStatus, loadMissing)
  // A page that is made anew for its next user loads by itself.
  watch(
    () => store.userInfo.uid,
    (uid) => void (uid && loadMissing()),
    { flush: 'post' },
  )
}
