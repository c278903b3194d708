import { computed } from 'vue'
import { getIntegralNow } from '@/api/goodsApi'
import { useAppStore } from '@/store'
import type { Page } from './usePage'
import { useRecord } from './useRecord'

/** The user's points, which pages show and goods are measured against. They load each time that the page is shown. */
export function usePoints(page: Page, tell: (failure: unknown) => void = () => {}) {
  const store = useAppStore()
  const integralTotal = computed(() => Number(store.userInfo.integral) || 0)

  async function askForPoints() {
    if (!store.isLogin) return { data: null }
    const { data } = await getIntegralNow()
    return { data: { integral: Number(data) || 0 } }
  }
  const { load: loadPoints } = useRecord(page, askForPoints, {
    arrived: (points) => store.setUserInfo({ ...store.userInfo, ...points }),
    tell,
    renewsWithLogin: true,
    atEachShow: true,
  })
  return { integralTotal, loadPoints }
}
