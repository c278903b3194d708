/*
 * Runs the expiring cache on localStorage together with the app store, whose login and player flag
 * must follow what the cache drops. Expiry is noticed only on a read, so the order of reads and
 * checks matters.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { useAppStore } from '@/store'
import { storageCache } from './storageCache'

beforeEach(() => localStorage.clear())

test('a value lives until its expiry, whose end also ends the login in memory', () => {
  vi.useFakeTimers()
  const store = useAppStore()
  store.login('abc')
  storageCache.set('redirect', '/a', Date.now() + 60_000)
  expect(storageCache.get('redirect')).toBe('/a')
  expect(store.isLogin).toBe(true)
  // One millisecond past the end, since an entry is still valid at the exact moment of its expiry.
  vi.advanceTimersByTime(60_001)
  // This read removes both entries and tells the store, so the login check has to come after it.
  expect(storageCache.get('redirect')).toBe('')
  expect(store.isLogin).toBe(false)
  expect(storage.info().keys).not.toContain('redirect_expire_time')
  vi.useRealTimers()
})

test('what counts as nothing is absent', () => {
  storageCache.set('msgCount', 0)
  storageCache.set('audioBtnShow', false)
  storageCache.set('token', '')
  for (const key of ['msgCount', 'audioBtnShow', 'token', 'redirect'] as const) {
    expect([storageCache.has(key), storageCache.get(key)]).toEqual([false, ''])
  }
})

test('a removed value leaves its expiry to the next one', () => {
  storageCache.set('redirect', '/a', 60)
  storageCache.remove('redirect')
  // Sets no expiry, so the old one, 60 ms after the epoch, still applies and the next read drops
  // '/b'.
  storageCache.set('redirect', '/b')
  expect(storageCache.get('redirect')).toBe('')
})

test('a sweep keeps what must outlast it', () => {
  // Expiry 2 is long past, yet the sweep never checks it: 'redirect' and 'token' stay, while their
  // expiry entries go.
  for (const key of ['login_status', 'token', 'redirect', 'session_Id'] as const) storageCache.set(key, 'a', 2)
  useAppStore().setAudioBtnShow(true)
  storageCache.clearAll()
  expect(storage.info().keys.sort()).toEqual(['redirect', 'token'])
  expect(useAppStore().audioBtnShow).toBe(false)
})
