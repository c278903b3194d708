/** What a finger does on the sheet. Times in ms, places in px of the screen. */
export interface SheetTouch {
  at: number
  from: number
  now: number
  /** How far the content was scrolled when the touch began. */
  scrolled: number
  /** It moved: whatever follows is no tap. */
  isDrag: boolean
}

const TAP_TIME = 200
const TAP_SPREAD = 10
const CLOSING = 90
const AT_TOP = 1

export const touchBegun = (y: number, scrolled: number, at: number): SheetTouch => ({
  at,
  from: y,
  now: y,
  scrolled,
  isDrag: false,
})

export const touchMoved = (touch: SheetTouch, y: number): SheetTouch => ({
  ...touch,
  now: y,
  isDrag: touch.isDrag || Math.abs(y - touch.from) > TAP_SPREAD,
})

/** A press that is held acts on nothing, like a drag. */
export const isTap = (touch: SheetTouch, at: number): boolean => !touch.isDrag && at - touch.at <= TAP_TIME

/** How far the sheet follows the finger down: only from the top of its content. */
export const pullOf = ({ from, now, scrolled }: SheetTouch, scrolledNow: number): number =>
  scrolled <= AT_TOP && scrolledNow <= AT_TOP ? Math.max(0, now - from) : 0

export const closes = (touch: SheetTouch, scrolledNow: number): boolean => pullOf(touch, scrolledNow) > CLOSING
