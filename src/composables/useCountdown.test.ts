/*
 * Runs two countdowns in one effect scope on a fake clock, from the first tap to disposal.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useCountdown } from './useCountdown'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('the button counts from 60 to 0 and is free after 61 seconds', () => {
  const scope = effectScope()
  const { current, other } = scope.run(() => ({ current: useCountdown(), other: useCountdown() }))!
  const shown = () => [current.text.value, current.disabled.value]
  expect(shown()).toEqual(['获取验证码', false])
  current.sendCode()
  expect(shown()).toEqual(['剩余 60s', true])
  vi.advanceTimersByTime(30_000)
  // This tap falls in the locked time and doesn't restart the count; the other countdown starts
  // here, 30 seconds behind.
  current.sendCode()
  other.sendCode()
  expect(shown()).toEqual(['剩余 30s', true])
  vi.advanceTimersByTime(30_000)
  expect(shown()).toEqual(['剩余 0s', true])
  vi.advanceTimersByTime(1000)
  expect(shown()).toEqual(['重新获取', false])
  // 31 of its 61 seconds have passed, and 61 - 31 - 1 = 29.
  expect(other.text.value).toBe('剩余 29s')

  // The phone was asleep: the clock counts, not the ticks of the timer.
  vi.setSystemTime(Date.now() + 40_000)
  vi.advanceTimersByTime(1000)
  expect(other.disabled.value).toBe(false)

  // Leaves an interval running, which only the scope's disposal can clear.
  current.sendCode()
  scope.stop()
  expect(vi.getTimerCount()).toBe(0)
})
