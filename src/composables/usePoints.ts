import { computed, watch } from 'vue'
import { getIntegralNow } from '@/api/goodsApi'
import { onPageShow } from '@/platform/lifecycle'
import { useAppStore } from '@/store'
import { useAutoReload } from './useAutoReload'
import type { Page } from './usePage'

/** The user's points, which pages show and goods are measured against. They load each time that the page is shown. */
export function usePoints({ forView }: Page, tell: (failure: unknown) => void = () => {}) {
  const store = useAppStore()
  const integralTotal = computed(() => Number(store.userInfo.integral) || 0)
  let isMissing = false
  let turn = 0

  /** Only the answer to the latest request counts. */
  async function loadPoints(): Promise<void> {
    if (!store.isLogin) return
    const current = ++turn
    isMissing = false
    try {
      const { data } = await forView(getIntegralNow())
      if (current !== turn) return
      store.setUserInfo({ ...store.userInfo, integral: Number(data) || 0 })
    } catch (failure) {
      if (current !== turn) return
      isMissing = true
      tell(failure)
    }
  }

  // After a failure `useAutoReload` asks again.
  onPageShow(() => void (isMissing || loadPoints()))
  useAutoReload(() => isMissing, loadPoints)
  watch(() => store.reader, loadPoints)
  return { integralTotal, loadPoints }
}
