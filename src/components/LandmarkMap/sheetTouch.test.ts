/*
 * Plays touches through `touchBegun` and `touchMoved` and checks how they end, as a tap, a pull or
 * a close.
 */
import { expect, it } from 'vitest'
import { closes, isTap, pullOf, touchBegun, touchMoved } from './sheetTouch'

it('tells a tap from a drag and from a long press', () => {
  const touch = touchBegun(300, 0, 1000)
  // 8 px and exactly 200 ms are both still within a tap's limits.
  expect(isTap(touchMoved(touch, 308), 1200)).toBe(true)
  expect(isTap(touch, 1201)).toBe(false)
  // Coming back to the start doesn't undo the drag.
  expect(isTap(touchMoved(touchMoved(touch, 320), 300), 1100)).toBe(false)
})

it('closes the sheet when it is pulled down far enough from the top of its content', () => {
  const pulled = (scrolled: number, by: number) => touchMoved(touchBegun(300, scrolled, 0), 300 + by)
  expect(closes(pulled(0, 95), 0)).toBe(true)
  expect(closes(pulled(0, 90), 0)).toBe(false)
  expect(closes(pulled(40, 95), 0)).toBe(false)
  expect(pullOf(pulled(0, 50), 0)).toBe(50)
  expect(pullOf(pulled(0, -50), 0)).toBe(0)
})
