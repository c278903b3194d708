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
 * Decides when the parts of a landmark's page show. A page that was opened for one of its tabs is covered until the tab
 * is in its place, so that the user doesn't see the page scroll there.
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

    /** Call it once the landmark is there. The tabs wait for the contents above, which would still move them. */
    arrive(above: Promise<unknown>): void {
      if (isCovered.value) showTabs()
      void above.then(showTabs)
      later(TABS_WAIT, showTabs)
      // All panels are laid out in advance, so that a tap on a tab shows its panel at once.
      later(PANELS_WAIT, () => void quietMoment().then(() => (hasAllPanels.value = true)))
    },

    uncoverSoon: () => void later(LAST_MOVES, uncover),

    /** The first tap on any tab loads the moments. After a tap on another tab they wait, so that its panel shows first. */
    bringMoments(isTheirTab: boolean): void {
      if (isTheirTab) showMoments()
      else later(AFTER_TAP, showMoments)
    },
  }
}
