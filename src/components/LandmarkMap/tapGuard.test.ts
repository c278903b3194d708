/*
 * Runs the tap guard on a fake clock.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { createTapGuard } from './tapGuard'

afterEach(() => void vi.useRealTimers())

it('holds back a quick second tap on the same thing only', () => {
  vi.useFakeTimers()
  const accepts = createTapGuard(250)
  // Waits add up, so the taps fall at 0, 200, 260, 310 and 360 ms. The last passes because
  // 'whales' replaced 'birds' as the remembered key.
  const taps = [
    [0, 'birds', true],
    [200, 'birds', false],
    [60, 'birds', true],
    [50, 'whales', true],
    [50, 'birds', true],
  ] as const
  for (const [wait, key, accepted] of taps) {
    vi.advanceTimersByTime(wait)
    expect(accepts(key)).toBe(accepted)
  }
})
