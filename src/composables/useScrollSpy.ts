import { onMounted, ref, type Ref } from 'vue'
import { onPageScroll } from '@/platform/lifecycle'
import { placeOf, scrollElement } from '@/platform/screen'

interface Spied {
  /** A missing section is null, so that the others keep their places. */
  sections(): (HTMLElement | null)[]
  /** The height in px of the bars that stay above the sections. */
  top(): number
  /** The lowest section in sight is the current one, and the last section at the page's end. */
  lowest?: boolean
}

const GLIDE = 620
/** A smaller distance in px counts as none. */
const NEAR = 2
const END = 120

/** Tells which section of a page is being read, and scrolls to a chosen one. */
export function useScrollSpy({ sections, top, lowest = false }: Spied) {
  const current: Ref<number> = ref(0)
  let lastTap = 0
  let isHeld = false
  let waits = false

  function look(): void {
    const there = sections().flatMap((section, index) => {
      const place = placeOf(section, top)
      if (!section || !place) return []
      const { clientHeight, scrollHeight, scrollTop } = place.scroller
      const [from, room] = [place.distance(), clientHeight - top()]
      return {
        index,
        isReached: from <= NEAR,
        isInSight: from < room && from + section.offsetHeight > 0,
        isAtEnd: scrollHeight - clientHeight - scrollTop <= END,
      }
    })
    const atEnd = there.at(-1)?.isAtEnd ? there.at(-1) : undefined
    const found = lowest ? (atEnd ?? there.findLast(({ isInSight }) => isInSight)) : undefined
    current.value = (found ?? there.findLast(({ isReached }) => isReached))?.index ?? 0
  }
  /** Looks at most once in each frame, however often the page scrolls. */
  function scrolled(): void {
    if (waits) return
    waits = true
    requestAnimationFrame(() => {
      waits = false
      if (!isHeld) look()
    })
  }
  onPageScroll(scrolled)
  onMounted(look)

  return {
    current,
    look,

    /** The chosen section stays current until the user scrolls, even if the page ends before it reaches the top. */
    async goTo(index: number, ms = GLIDE): Promise<void> {
      const tap = ++lastTap
      const place = placeOf(sections()[index], top)
      isHeld = true
      current.value = index
      if (place) await scrollElement(place.scroller, place.at, ms)
      else await new Promise((resolve) => setTimeout(resolve, GLIDE))
      await new Promise(requestAnimationFrame)
      await new Promise(requestAnimationFrame)
      if (tap !== lastTap) return
      isHeld = false
      if (!place) look()
    },
  }
}
