import { computed } from 'vue'
import { getIntegralNow } from '@/api/goodsApi'
import { useAppStore } from '@/store'
import type { Page } from './usePage'
import { useRecord } from './useRecord'

/**
 * The user's points as the backend counts them now; until it has answered, those of the user's record. They load each
 * time that the page is shown.
 */
export function usePoints(page: Page, tell: (failure: unknown) => void = () => {}) {
  const store = useAppStore()
  const integralTotal = computed(() => store.countedPoints ?? (Number(store.userInfo.integral) || 0))

  async function askForPoints() {
    if (!store.isLogin) return { data: null }
    const { data } = await getIntegralNow()
    return { data: { integral: Number(data) || 0 } }
  }
  const { load: loadPoints } = useRecord(page, askForPoints, {
    arrived({ integral }) {
      store.countedPoints = integral
      // The pages of goods read the record, which may be older than this answer.
      if (integral) store.setUserInfo({ ...store.userInfo, integral })
    },
    tell,
    renewsWithLogin: true,
    atEachShow: true,
  })
  return { integralTotal, loadPoints }
}
