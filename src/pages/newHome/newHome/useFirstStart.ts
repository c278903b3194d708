import { ref, watch } from 'vue'
import { useInSight } from '@/composables/useInSight'
import { onPageLoad } from '@/platform/lifecycle'
import { lockOrientation, tabBar } from '@/platform/screen'
import { addUser } from '@/services/loginCompletion'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'

/** Asks the user for interests on the first ordinary start with a network, and never again. */
export function useFirstStart() {
  const store = useAppStore()
  const isShowInterest = ref(false)
  const isInSight = useInSight()
  watch(
    () => isInSight.value && isShowInterest.value,
    (isPicking) => isPicking && tabBar.hide(),
  )

  let started = false
  function start(): void {
    if (started || store.networkStatus?.networkType === 'none') return
    started = true
    if (store.isLogin) addUser(store.userInfo)
    if (storage.get('isDefaultBoot') && !storage.get('interestFlag')) {
      isShowInterest.value = true
      storage.set('interestFlag', true)
    } else {
      tabBar.show()
    }
    lockOrientation('portrait-primary')
  }

  onPageLoad(start)
  watch(() => store.networkStatus, start)

  return { isShowInterest }
}
