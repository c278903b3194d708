import { onMounted, watch } from 'vue'
import { onPageShow } from '@/platform/lifecycle'

/** Loads a list again that other pages may have changed, when the user comes back and sees it. */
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
