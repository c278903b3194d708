/*
 * Checks on a fake clock that `carrierCheck` rejects after 5000 ms when its request never settles.
 */
import { expect, test, vi } from 'vitest'
import { configurePlatform } from './settings'
import { carrierCheck } from './signIn'

test('a carrier that keeps silent bars nobody from the login', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', () => new Promise(() => {}))
  configurePlatform({ partnersUrl: '/partners' })
  // The expectation is attached before the clock moves, so the rejection finds a handler.
  const checked = expect(carrierCheck()).rejects.toThrow()
  await vi.advanceTimersByTimeAsync(5000)
  await checked
  vi.useRealTimers()
})
