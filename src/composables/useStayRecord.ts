import { writeMainLog, type BehaviorRecord } from '@/log/alilog'
import { onPageHide, onPageShow, onPageUnload } from '@/platform/lifecycle'
import type { Page } from './usePage'

interface Options {
  /** Fields in which the record differs from the page's fresh one. */
  fields?: () => Partial<BehaviorRecord>
  /** The stay counts from this time on instead of from the last show. */
  since?: number
}

/**
 * Logs how long the page was looked at, when it hides and once more when it closes. These records come in addition to
 * the stays that are logged for every page of `log/pageTitles.ts`; a new page needs only those.
 */
export function useStayRecord({ initLogData }: Page, { fields, since }: Options = {}): void {
  let shownAt = Date.now()
  onPageShow(() => void (shownAt = Date.now()))
  function write(): void {
    const bhv_value = { stay_time: Date.now() - (since ?? shownAt) }
    writeMainLog('stay', { ...initLogData(), ...fields?.(), bhv_value })
  }
  onPageHide(write)
  onPageUnload(write)
}
