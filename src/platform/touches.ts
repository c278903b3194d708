/** The elements around the last touch, from the touched one outwards. */
let around: Element[] = []

/**
 * The content below a finger may be replaced while the finger moves, for example when a late answer comes. The browser
 * sends the rest of the touch to the replaced element only, so that a pull or a swipe would stop half-way.
 */
function passOn(event: Event): void {
  const { target, currentTarget, type, touches, targetTouches, changedTouches } = event as TouchEvent
  if (target !== currentTarget || (target as Element).isConnected) return
  const rest = new Event(type, { bubbles: true, cancelable: true })
  const heir = around.find((element) => element.isConnected)
  heir?.dispatchEvent(Object.assign(rest, { touches, targetTouches, changedTouches }))
}

function touched(start: TouchEvent): void {
  around = start.composedPath().filter((one) => one instanceof Element)
  for (const type of ['touchmove', 'touchend', 'touchcancel']) {
    start.target!.addEventListener(type, passOn, { passive: true })
  }
}
addEventListener('touchstart', touched, { capture: true, passive: true })
