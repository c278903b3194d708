import { computed } from 'vue'
import { getIntegralNow } from '@/api/goodsApi'
import { useAppStore } from '@/store'
import type { Page } from './usePage'
import { useRecord } from './useRecord'

/** Counts the questions of all pages, since the answer to an older one may come last. */
let asked = 0

/**
 * The user's points as the backend counts them now; until it has answered, those of the user's record. They load each
 * time that the page is shown.
 */
export function usePoints(page: Page, tell: (failure: unknown) => void = () => {}) {
  const store = useAppStore()
  const integralTotal = computed(() => store.countedPoints ?? (Number(store.userInfo.integral) || 0))

  async function askForPoints() {
    if (!store.isLogin) return { data: null }
    const turn = ++asked
    const { data } = await getIntegralNow()
    return { data: turn === asked ? { integral: Number(data) || 0 } : null }
  }
  const { load: loadPoints } = useRecord(page, askForPoints, {
    arrived({ integral }) {
      store.countedPoints = integral
      // The pages of goods read the record, which may be older than this answer.
      if (integral) store.setUserInfo({ ...store.userInfo, integral })
      else if (Number(store.userInfo.integral)) store.getUser().catch(() => console.debug('The record stays as it is'))
    },
    tell,
    renewsWithLogin: true,
    atEachShow: true,
  })

  /**
   * Points that the user has just earned show at once, since the next count may be late or fail. They don't show alone,
   * before any sum is known.
   */
  function earn(points: number): void {
    if (integralTotal.value) store.countedPoints = integralTotal.value + points
    void loadPoints()
  }
  return { integralTotal, earn }
}
