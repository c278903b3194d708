import { ref } from 'vue'
import type { Page } from '@/composables/usePage'
import { quietMoment } from '@/platform/lifecycle'

/** In ms. */
const LONGEST_COVER = 1600
const LAST_MOVES = 180
const TABS_WAIT = 800
const PANELS_WAIT = 600
const AFTER_TAP = 300

/**
 * What of a landmark's page shows when. A page that was opened for one of its tabs is covered until that tab stands, so
 * that the user doesn't see the way there.
 */
export function useArrival({ later }: Pick<Page, 'later'>, isForTab: boolean) {
  const isCovered = ref(isForTab)
  const hasTabs = ref(false)
  const hasAllPanels = ref(false)
  const hasMoments = ref(false)

  const uncover = () => (isCovered.value = false)
  const showTabs = () => (hasTabs.value = true)
  const showMoments = () => (hasMoments.value = true)
  if (isForTab) later(LONGEST_COVER, uncover)

  return {
    isCovered,
    hasTabs,
    hasAllPanels,
    hasMoments,

    /** The landmark is there. The tabs wait for what comes in above them, which would move them under the finger. */
    arrive(above: Promise<unknown>): void {
      if (isCovered.value) showTabs()
      void above.then(showTabs)
      later(TABS_WAIT, showTabs)
      // A tap shows a panel at once when it has been laid out before.
      later(PANELS_WAIT, () => void quietMoment().then(() => (hasAllPanels.value = true)))
    },

    uncoverSoon: () => void later(LAST_MOVES, uncover),

    /** The first tap on any tab brings the moments. Where another tab shows, they leave the tap its time. */
    bringMoments(isTheirTab: boolean): void {
      if (isTheirTab) showMoments()
      else later(AFTER_TAP, showMoments)
    },
  }
}
