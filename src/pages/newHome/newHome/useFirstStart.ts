import { ref } from 'vue'
import { callObject } from '@/platform/cloud'
import { lockOrientation, tabBar } from '@/platform/screen'
import { storage } from '@/platform/storage'
import { useAppStore } from '@/store'

/** On the first ordinary start the user is asked for interests, once, whether or not they choose. */
export function useFirstStart() {
  const isShowInterest = ref(false)

  function offerInterests(): void {
    const { isLogin, userInfo } = useAppStore()
    if (isLogin) {
      const user = { mobile: userInfo.phone, nickname: userInfo.username }
      callObject('add-user', 'addUser', user).catch(() => {})
    }
    if (storage.get<boolean>('isDefaultBoot') && !storage.get<boolean>('interestFlag')) {
      tabBar.hide()
      isShowInterest.value = true
      storage.set('interestFlag', true)
    } else {
      tabBar.show()
    }
    lockOrientation('portrait-primary')
  }

  return { isShowInterest, offerInterests }
}
