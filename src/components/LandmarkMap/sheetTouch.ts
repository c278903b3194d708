/** A finger on the sheet. Times are in ms, places in px from the top of the screen. */
export interface SheetTouch {
  at: number
  from: number
  now: number
  /** How far the content was scrolled when the touch began. */
  scrolled: number
  /** The finger has moved, so its touch is no tap. */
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

/** A long press does nothing, like a drag. */
export const isTap = (touch: SheetTouch, at: number): boolean => !touch.isDrag && at - touch.at <= TAP_TIME

/** How far the sheet follows the finger down. It does so only while its content is scrolled to the top. */
export const pullOf = ({ from, now, scrolled }: SheetTouch, scrolledNow: number): number =>
  scrolled <= AT_TOP && scrolledNow <= AT_TOP ? Math.max(0, now - from) : 0

export const closes = (touch: SheetTouch, scrolledNow: number): boolean => pullOf(touch, scrolledNow) > CLOSING
