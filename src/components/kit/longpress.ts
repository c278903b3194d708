import type { Directive } from 'vue'
import { ignoreNextTap } from '@/platform/taps'

const HOLD = 350
/** In px. A finger that moves less than this still counts as lying still. */
const TREMBLE = 10

const actions = new WeakMap<HTMLElement, () => void>()

/** Runs its function after a long press, a right click or the menu key. */
export const vLongpress: Directive<HTMLElement, () => void> = {
  mounted(element, { value }) {
    actions.set(element, value)
    element.classList.add('longpress')

    let timer: ReturnType<typeof setTimeout> | undefined
    let ran = false
    let start: PointerEvent | undefined
    const run = () => {
      ran = true
      actions.get(element)?.()
    }
    const end = () => clearTimeout(timer)

    element.addEventListener('pointerdown', (press) => {
      end()
      ran = false
      start = press
      if (press.button !== 0) return
      timer = setTimeout(() => {
        ignoreNextTap()
        run()
      }, HOLD)
    })
    element.addEventListener('pointermove', ({ clientX, clientY }) => {
      if (start && Math.hypot(clientX - start.clientX, clientY - start.clientY) > TREMBLE) end()
    })
    for (const over of ['pointerup', 'pointercancel', 'pointerleave'] as const) element.addEventListener(over, end)
    element.addEventListener('contextmenu', (menu) => {
      menu.preventDefault()
      end()
      if (!ran) run()
    })
  },
  updated: (element, { value }) => void actions.set(element, value),
}
