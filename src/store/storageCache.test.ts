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
  vi.advanceTimersByTime(60_001)
  expect(storageCache.get('redirect')).toBe('')
  expect(store.isLogin).toBe(false)
  expect(storage.info().keys).not.toContain('redirect_expire_time')
  vi.useRealTimers()
})

test('what counts as nothing is absent', () => {
  for (const value of [0, false, '', null]) {
    storageCache.set('a', value)
    expect([storageCache.has('a'), storageCache.get('a')]).toEqual([false, ''])
  }
  expect([storageCache.has(''), storageCache.get('')]).toEqual([false, ''])
})

test('a removed value leaves its expiry to the next one', () => {
  storageCache.set('a', 1, 60)
  storageCache.remove('a')
  storageCache.set('a', 2)
  expect(storageCache.get('a')).toBe('')
})

test('a sweep keeps what must outlast it', () => {
  for (const key of ['login_status', 'token', 'expires_time', 'redirect', 'session_Id']) storageCache.set(key, 1, 2)
  useAppStore().setAudioBtnShow(true)
  storageCache.clearAll()
  expect(storage.info().keys.sort()).toEqual(['expires_time', 'redirect', 'token'])
  expect(useAppStore().audioBtnShow).toBe(false)
})
