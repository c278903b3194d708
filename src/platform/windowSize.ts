/** The window's size in px. Asking the window itself makes the browser lay out the page first, each time. */
export const windowSize = { width: 0, height: 0 }

function learn(): void {
  windowSize.width = window.innerWidth
  windowSize.height = window.innerHeight
}
learn()
window.addEventListener('resize', learn)
