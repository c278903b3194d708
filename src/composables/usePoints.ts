import { ref } from 'vue'
import { getIntegralNow } from '@/api/goodsApi'
import { useAppStore } from '@/store'

/** The user's points, which pages show and goods are measured against. */
export function usePoints() {
  const store = useAppStore()
  /** Until the backend answers, these are the points that the user had last. */
  const integralTotal = ref(Number(store.userInfo.integral) || 0)
  let turn = 0

  /** Rejects when the points did not come. Only the answer to the latest request counts. */
  async function loadPoints(): Promise<void> {
    const current = ++turn
    const { data } = await getIntegralNow()
    if (current !== turn) return
    integralTotal.value = Number(data) || 0
    store.setUserInfo({ ...store.userInfo, integral: integralTotal.value })
  }
  return { integralTotal, loadPoints }
}
