import { wentRight } from '@/platform/screen'

/** In px. */
const SWIPE = 20

/** Touch listeners for `v-on`. They call `act` after a swipe to the right anywhere on the element. */
export function swipeRight(act: () => void) {
  let start: Touch | undefined
  return {
    touchstartPassive: ({ touches }: TouchEvent) => void (start = touches[0]),
    touchendPassive({ changedTouches: [end] }: TouchEvent): void {
      if (start && end && wentRight(start, end) > SWIPE) act()
      start = undefined
    },
  }
}
