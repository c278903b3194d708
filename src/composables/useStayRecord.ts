import { writeMainLog } from '@/log/alilog'
import { onPageHide, onPageShow, onPageUnload } from '@/platform/lifecycle'
import type { Page } from './usePage'

/** Tells the log how long the page was looked at: when it hides, and once more when it closes. */
export function useStayRecord({ initLogData }: Page): void {
  let shownAt = Date.now()
  onPageShow(() => void (shownAt = Date.now()))
  const write = () => writeMainLog('stay', { ...initLogData(), bhv_value: { stay_time: Date.now() - shownAt } })
  onPageHide(write)
  onPageUnload(write)
}
