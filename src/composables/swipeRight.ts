import { wentRight } from '@/platform/screen'

/** Touch listeners for `v-on`. They call `act` after a swipe to the right that is longer than `distance`, in px. */
export function swipeRight(act: () => void, distance = 20) {
  let start: Touch | undefined
  return {
    touchstartPassive: ({ touches }: TouchEvent) => void (start = touches[0]),
    touchendPassive({ changedTouches: [end] }: TouchEvent): void {
      if (start && end && wentRight(start, end) > distance) act()
      start = undefined
    },
  }
}
