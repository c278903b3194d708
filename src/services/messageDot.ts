import { tabBar } from '@/platform/screen'

const MY_TAB = 4

/** A dot on the my tab tells that there are messages. */
export const messageDot = {
  show: (): void => tabBar.showDot(MY_TAB),
  hide: (): void => tabBar.hideDot(MY_TAB),
}
