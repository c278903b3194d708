import { ref, watch, type WatchSource } from 'vue'
import type { Page } from './usePage'

/** True for `ms` after each change. A tap that comes so soon was meant for what the user saw before. */
export function useJustChanged({ later }: Page, source: WatchSource, ms: number) {
  const hasJustChanged = ref(false)
  let stopTimer = () => {}
  watch(source, () => {
    stopTimer()
    hasJustChanged.value = true
    stopTimer = later(ms, () => void (hasJustChanged.value = false))
  })
  return hasJustChanged
}
