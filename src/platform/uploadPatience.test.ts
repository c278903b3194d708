/*
 * Checks with two uploads that never settle that they share one timer for standing still.
 */
import { expect, test, vi } from 'vitest'
import { uploadAdvances, whileItAdvances } from './uploadPatience'

test('uploads go on while one of them advances or the phone sleeps, and all fail 30 s later', async () => {
  vi.useFakeTimers()
  const failed = vi.fn()
  const stopped: AbortSignal[] = []
  for (let count = 0; count < 2; count += 1) {
    whileItAdvances((signal) => {
      stopped.push(signal)
      return new Promise(() => {})
    }).catch(failed)
  }
  // 20 rounds of 29 s make 580 s, yet no single pause reaches 30 s.
  for (let count = 0; count < 20; count += 1) {
    await vi.advanceTimersByTimeAsync(29_000)
    uploadAdvances()
  }
  // The clock jumps an hour without firing the timer. When it fires, it finds itself over 5 s late
  // and grants another full 30 s.
  vi.setSystemTime(Date.now() + 3_600_000)
  await vi.advanceTimersByTimeAsync(30_000)
  await vi.advanceTimersByTimeAsync(29_999)
  expect(failed).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(failed).toHaveBeenCalledTimes(2)
  expect(stopped.every(({ aborted }) => aborted)).toBe(true)
})
