import { shallowReactive } from 'vue'

/**
 * The window's size in px, also when a foldable is opened or a tablet turned. Asking the window itself makes the browser
 * lay out the page first, each time.
 */
export const windowSize = shallowReactive({ width: 0, height: 0 })

function learn(): void {
  windowSize.width = window.innerWidth
  windowSize.height = window.innerHeight
}
learn()
window.addEventListener('resize', learn)
