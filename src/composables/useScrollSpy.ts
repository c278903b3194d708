import { onMounted, ref, type Ref } from 'vue'
import { onPageScroll } from '@/platform/lifecycle'
import { holdElement, scrollElement } from '@/platform/screen'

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

  const scrollerOf = (section: HTMLElement) => section.closest('[data-scroller]')
  const distance = (scroller: Element, section: HTMLElement) =>
    section.getBoundingClientRect().top - scroller.getBoundingClientRect().top - top()

  function look(): void {
    waits = false
    const all = sections()
    const scroller = all[0] && scrollerOf(all[0])
    if (!scroller) return
    const below = all.findIndex((section) => distance(scroller, section) > NEAR)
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

  function placeOf(index: number) {
    const section = sections()[index]
    const scroller = section && scrollerOf(section)
    return scroller ? { scroller, at: () => scroller.scrollTop + distance(scroller, section) } : null
  }

  return {
    current,
    look,

    /** One glide; the section that was chosen last ends current, wherever the page ends. */
    async goTo(index: number): Promise<void> {
      const place = placeOf(index)
      if (!place) return
      const tap = ++lastTap
      await scrollElement(place.scroller, place.at, GLIDE)
      await new Promise(requestAnimationFrame)
      await new Promise(requestAnimationFrame)
      if (tap === lastTap) current.value = index
    },

    /** At once, and kept there while what lies above still grows. */
    async hold(index: number, ms: number): Promise<void> {
      const place = placeOf(index)
      if (place) await holdElement(place.scroller, place.at, ms)
    },
  }
}
