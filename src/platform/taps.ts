const HASTE = 300
/** In px. */
const NEAR = 24

let last = { at: -HASTE, x: 0, y: 0, detail: 0 }
let isSecond = false

/**
 * Whether the tap that is being handled is the second half of a double tap. It would press what the first half
 * has just brought: the next step, a dialog, the page below.
 */
export const isSecondTap = (): boolean => isSecond

/**
 * `detail` counts the clicks of a mouse. On phones each tap is a first one: there time and place tell. A label passes
 * its tap on to its field: that is the same one.
 */
function count(tap: MouseEvent): void {
  const { detail, timeStamp: at, clientX: x, clientY: y } = tap
  if (at === last.at && detail <= last.detail) return
  const isNear = at - last.at < HASTE && Math.hypot(x - last.x, y - last.y) < NEAR
  const isTouch = detail > 0 && (tap as PointerEvent).pointerType !== 'mouse'
  isSecond = detail > 1 || (isTouch && isNear)
  last = { at, x, y, detail }
}
addEventListener('click', count, true)

/** For what appears where the first half was: heard first (`.capture`), it keeps the second from all around. */
export function dropSecondTap(tap: MouseEvent): void {
  if (!isSecondTap()) return
  tap.preventDefault()
  tap.stopImmediatePropagation()
}
