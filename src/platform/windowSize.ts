import { ref } from 'vue'

/** The window's size in px. Asking the window itself makes the browser lay out the page first, each time. */
export const windowSize = { width: 0, height: 0 }

/** For what must follow the window when a foldable is opened or a tablet turned. The keyboard changes only the height. */
export const windowWidth = ref(0)

function learn(): void {
  windowSize.width = window.innerWidth
  windowSize.height = window.innerHeight
  windowWidth.value = windowSize.width
}
learn()
window.addEventListener('resize', learn)
