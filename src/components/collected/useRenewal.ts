import { onMounted, watch } from 'vue'
import { onPageShow } from '@/platform/lifecycle'

/** A list that other pages may have changed is asked for anew when the user comes back and sees it. */
export function useRenewal(isSeen: () => boolean, renew: () => unknown): void {
  let isThere = false
  let isOld = false
  function check(): void {
    if (!isOld || !isSeen()) return
    isOld = false
    void renew()
  }
  onMounted(() => (isThere = true))
  onPageShow(() => {
    isOld ||= isThere
    check()
  })
  watch(isSeen, check)
}
