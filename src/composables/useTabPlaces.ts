import { nextTick, onMounted, type Ref } from 'vue'
import { onPageScroll } from '@/platform/lifecycle'
import { holdElement, scrollElement } from '@/platform/screen'

/** A page rests when it has not scrolled for so many ms. */
const REST = 200

/**
 * For tabs within a page that scrolls as a whole, with a tab bar that sticks to the top. While the bar sticks, the tabs
 * in `keep` are found again where the user left them, and the others begin at their top. `above` is the element that
 * ends where the tab bar begins.
 */
export function useTabPlaces(
  above: Ref<HTMLElement | null>,
  barHeight: () => number,
  tab: Ref<string>,
  keep: string[],
) {
  const places = new Map<string, number>()
  let isStuck = false

  const scroller = () => above.value?.closest('[data-scroller]') ?? null
  /** How far the page has to scroll until the bar sticks. */
  function stickyTop(): number {
    const element = scroller()
    if (!element || !above.value) return 0
    const distance = above.value.getBoundingClientRect().bottom - element.getBoundingClientRect().top
    return Math.max(0, element.scrollTop + distance - barHeight())
  }

  /** True once the user has scrolled or tapped. */
  let isInUse = false
  onMounted(() => scroller()?.addEventListener('pointerdown', () => (isInUse = true), { once: true }))

  let whenOutOfSight = () => {}
  let resting: ReturnType<typeof setTimeout>
  function awaitRest(): void {
    clearTimeout(resting)
    resting = setTimeout(() => isStuck && whenOutOfSight(), REST)
  }

  onPageScroll((top) => {
    isInUse = true
    // A place between two pixels still counts as stuck.
    isStuck = top >= stickyTop() - 1
    if (!isStuck) places.clear()
    awaitRest()
  })

  return {
    async change(title: string): Promise<void> {
      if (title === tab.value) return
      const element = scroller()
      if (element && isStuck && keep.includes(tab.value)) places.set(tab.value, element.scrollTop - stickyTop())
      tab.value = title
      await nextTick()
      if (element && isStuck) await scrollElement(element, stickyTop() + (places.get(title) ?? 0), 0)
    },

    /** Brings the tab bar to the top, and keeps it there while content above it is still loading. */
    async stick(): Promise<void> {
      await nextTick()
      const element = scroller()
      if (element) void holdElement(element, stickyTop, 900)
    },

    /**
     * Waits until content may come in above the bar: at once while the user has not begun to use the page, later when
     * that place is out of sight and the page rests.
     */
    async roomAbove(): Promise<void> {
      if (!isInUse) return
      await new Promise<void>((resolve) => {
        whenOutOfSight = resolve
        awaitRest()
      })
    },

    /** Content that comes in above the bar doesn't move what the user is reading below it. */
    async keepPlace(comeIn: () => void): Promise<void> {
      const element = isStuck ? scroller() : null
      const read = element ? element.scrollTop - stickyTop() : 0
      comeIn()
      await nextTick()
      if (element) element.scrollTop = stickyTop() + read
    },

    async toTop(): Promise<void> {
      places.clear()
      const element = scroller()
      if (element) await scrollElement(element, 0, 280)
    },
  }
}
