/** In ms. */
const HASTE = 300
/** In px. */
const NEAR = 24
/** Elements with this attribute take quick taps: a number's plus and minus, a film, a map. */
const QUICK = '[data-quick-taps]'

interface Tap {
  at: number
  x: number
  y: number
  detail: number
  /** The element around the tap that takes quick taps, if there is one. */
  quick: Element | null
}

let last: Tap = { at: -HASTE, x: 0, y: 0, detail: 0, quick: null }
let endsGesture = false

/** Call it when a long press or a drag has acted. The tap that the browser may send at its end is dropped. */
export const ignoreNextTap = (): void => void (endsGesture = true)
for (const begun of ['pointerdown', 'keydown']) addEventListener(begun, () => (endsGesture = false), true)

export function dropTap(tap: Event): void {
  tap.preventDefault()
  tap.stopImmediatePropagation()
}

/**
 * The second half of a double tap counts nowhere else than in an element that takes quick taps. It would press what the
 * first half has just changed: the next step, a mark that was set. `detail` counts the clicks of a mouse; on phones it is
 * always 1, so time and place tell a second tap.
 */
function isUnwantedSecond(tap: MouseEvent): boolean {
  const { detail, timeStamp: at, clientX: x, clientY: y } = tap
  const isNear = at - last.at < HASTE && Math.hypot(x - last.x, y - last.y) < NEAR
  const isTouch = (tap as PointerEvent).pointerType !== 'mouse'
  // A tap by the keyboard has a `detail` of 0.
  const isSecond = detail > 0 && (detail % 2 === 0 || (isTouch && isNear))
  const quick = quickAround(tap)
  return isSecond && !(quick && quick === last.quick)
}
const quickAround = ({ target }: Event) => (target instanceof Element ? target.closest(QUICK) : null)

function dropSecondTap(tap: MouseEvent): void {
  const { detail, timeStamp: at, clientX: x, clientY: y } = tap
  // Browsers send a label's tap once more, to its field.
  if (at === last.at && detail <= last.detail) return
  const isDropped = endsGesture || isUnwantedSecond(tap)
  endsGesture = false
  if (isDropped) return dropTap(tap)
  last = { at, x, y, detail, quick: quickAround(tap) }
}
addEventListener('click', dropSecondTap, true)

/** A slider moves before the click. */
const isSlider = ({ target }: Event) => target instanceof HTMLInputElement && target.type === 'range'
addEventListener('mousedown', (press) => void (isSlider(press) && isUnwantedSecond(press) && dropTap(press)), true)

/** Browsers also send a double click when its halves have hit different elements. A map would then zoom in. */
addEventListener('dblclick', (tap) => last.detail > 1 || dropTap(tap), true)
