/*
 * Checks with fake timers when `useArrival` shows the tabs and lifts the cover. Each test builds
 * several pages side by side and moves the clock once for all of them, so that they differ only in
 * how they were opened or what they wait for.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useArrival } from './useArrival'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const later = (ms: number, run: () => void) => {
  const timer = setTimeout(run, ms)
  return () => clearTimeout(timer)
}
/**
 * Never settles, so only the time limit or the cover can bring the tabs.
 */
const never = new Promise(() => {})

test('the tabs wait for the contents above them, but not for long, and not below a cover', async () => {
  const [open, late, covered] = [false, false, true].map((isForTab) => useArrival({ later }, isForTab))
  open!.arrive(Promise.resolve())
  late!.arrive(never)
  covered!.arrive(never)
  // Zero milliseconds let the promise callbacks run, but none of the longer timers.
  await vi.advanceTimersByTimeAsync(0)
  expect([open, late, covered].map((page) => page!.hasTabs.value)).toEqual([true, false, true])
  await vi.advanceTimersByTimeAsync(1000)
  expect(late!.hasTabs.value).toBe(true)
})

test('the cover goes when the wanted tab is in its place, and also when that never happens', async () => {
  const [lost, found] = [useArrival({ later }, true), useArrival({ later }, true)]
  found.uncoverSoon()
  await vi.advanceTimersByTimeAsync(500)
  expect([lost.isCovered.value, found.isCovered.value]).toEqual([true, false])
  // The clock now stands at 2000 ms, past the longest cover of 1600 ms.
  await vi.advanceTimersByTimeAsync(1500)
  expect(lost.isCovered.value).toBe(false)
})
