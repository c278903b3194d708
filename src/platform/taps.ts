const HASTE = 300
/** In px. */
const NEAR = 24

interface Tap {
  at: number
  x: number
  y: number
  detail: number
  /** The button or link, or whatever else was tapped. */
  target: Element | null
  /** Where the target was when it was tapped. */
  place: DOMRect | undefined
}

let last: Tap = { at: -HASTE, x: 0, y: 0, detail: 0, target: null, place: undefined }
let isSecond = false
let endsLongPress = false
/** Whether the last two taps have hit the same element. */
let isPair = false

/**
 * Whether the tap that is being handled is the second half of a double tap. It would press what the first half
 * has just changed: the next step, a choice that was made.
 */
export const isSecondTap = (): boolean => isSecond

/** Controls that go back to their former state at the next tap. */
const SWITCH = '[aria-pressed], [aria-checked], [aria-expanded], [type=checkbox], label:has([type=checkbox])'

/** Call it when a long press has acted. The tap that the browser sends when this finger leaves is dropped. */
export const ignoreNextTap = (): void => void (endsLongPress = true)
addEventListener('pointerdown', () => (endsLongPress = false), true)

/**
 * `detail` counts the clicks of a mouse. On phones it is always 1, so time and place tell a second tap. Browsers send
 * a label's tap once more, to its field. That one is not counted again.
 */
function count(tap: MouseEvent): void {
  const { detail, timeStamp: at, clientX: x, clientY: y } = tap
  if (at === last.at && detail <= last.detail) return
  const hit = tap.target instanceof Element ? tap.target : null
  const target = hit?.closest('a, button, label') ?? hit
  const isNear = at - last.at < HASTE && Math.hypot(x - last.x, y - last.y) < NEAR
  const isTouch = detail > 0 && (tap as PointerEvent).pointerType !== 'mouse'
  isSecond = detail > 1 || (isTouch && isNear)
  const isMisled = endsLongPress || (isSecond && (Boolean(hit?.closest(SWITCH)) || hasGone(last, x, y, target)))
  endsLongPress = false
  isPair = !isMisled && target === last.target
  if (isMisled) return dropTap(tap)
  last = { at, x, y, detail, target, place: target?.getBoundingClientRect() }
}
addEventListener('click', count, true)

/** Browsers also send a double click when its halves have hit different elements. A map would then zoom in. */
addEventListener('dblclick', (tap) => isPair || dropTap(tap), true)

/** Whether something else has come where the finger was, so that its second tap would press that. */
function hasGone({ target, place }: Tap, x: number, y: number, now: Element | null): boolean {
  if (!target || !place || !now || target.contains(now)) return false
  if (!target.isConnected) return true
  const { left, top, right, bottom } = target.getBoundingClientRect()
  const hasMoved = Math.abs(left - place.left) > 1 || Math.abs(top - place.top) > 1
  const isCovered = x >= left && x <= right && y >= top && y <= bottom && !now.contains(target)
  return hasMoved || isCovered
}

export function dropTap(tap: Event): void {
  tap.preventDefault()
  tap.stopImmediatePropagation()
}

/** Drops the second tap on an element that the first one has changed. Listen with `.capture`, so that it runs first. */
export const dropSecondTap = (tap: MouseEvent): void => void (isSecondTap() && dropTap(tap))
