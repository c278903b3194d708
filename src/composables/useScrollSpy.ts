import { onMounted, ref, type Ref } from 'vue'
import { onPageScroll } from '@/platform/lifecycle'
import { placeOf, scrollElement } from '@/platform/screen'

interface Spied {
  sections(): HTMLElement[]
  /** The height in px of what sticks above them. */
  top(): number
}

const GLIDE = 620
/** Half pixels are no distance. */
const NEAR = 2

/** The sections of a page: which of them is being read, and the way to each. */
export function useScrollSpy({ sections, top }: Spied) {
  const current: Ref<number> = ref(0)
  let lastTap = 0
  let waits = false

  function look(): void {
    waits = false
    const all = sections()
    const below = all.findIndex((section) => (placeOf(section, top)?.distance() ?? 0) > NEAR)
    current.value = Math.max(0, (below < 0 ? all.length : below) - 1)
  }
  /** At most one look a frame, however often the page scrolls. */
  function scrolled(): void {
    if (waits) return
    waits = true
    requestAnimationFrame(look)
  }
  onPageScroll(scrolled)
  onMounted(look)

  return {
    current,
    look,

    /** One glide; the section that was chosen last ends current, wherever the page ends. */
    async goTo(index: number): Promise<void> {
      const place = placeOf(sections()[index], top)
      if (!place) return
      const tap = ++lastTap
      await scrollElement(place.scroller, place.at, GLIDE)
      await new Promise(requestAnimationFrame)
      await new Promise(requestAnimationFrame)
      if (tap === lastTap) current.value = index
    },
  }
}
