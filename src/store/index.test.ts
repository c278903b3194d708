/*
 * Follows a login through the store and the phone's storage: start, expiry, renewal, logout and
 * changes by another window. The tests share one store, and `restart` imitates a new start by
 * building its state again from what is stored.
 */
import { useAppStore } from '.'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { storageCache } from './storageCache'

const LOGIN = 'login_status'
const store = useAppStore()
const restart = () => store.$reset()

// The storage has to be emptied first, since the reset reads the token and the user from it.
beforeEach(() => {
  localStorage.clear()
  restart()
})

test('a login survives a restart and ends with its expiry', () => {
  store.login({ token: 'abc', expires_time: '2999-01-01 00:00:00' })
  storage.set('userInfo', { uid: 7 })
  store.setSearchId(5)
  restart()
  expect([store.isLogin, store.token, store.userInfo.uid, store.searchId]).toEqual([true, 'abc', 7, null])
  expect(storage.get('expires_time')).toBe(Date.parse('2999-01-01T00:00+08:00'))

  // The expiry is a time in milliseconds, so 1000 is long past. It hides the user's record but
  // leaves it stored, which is where `renewLogin` finds uid 7 again.
  storage.set(`${LOGIN}_expire_time`, 1000)
  restart()
  expect([store.isLogin, store.userInfo]).toEqual([false, {}])
  store.renewLogin({ token: 'new' })
  expect(store.userInfo.uid).toBe(7)
})

test('the app starts with an expired login', async () => {
  storageCache.set(LOGIN, 'abc', 1000)
  // Loading the module afresh runs its start code, which the reset of an existing store does not.
  vi.resetModules()
  const fresh = await import('.')
  expect(fresh.useAppStore().isLogin).toBe(false)
})

test('a new login inherits nothing from the one before', () => {
  store.login({ token: 'first', expires_time: Date.now() - 1 })
  storage.set('userInfo', { uid: 7 })
  store.setUserInfo({ uid: 7 })
  store.setLandmarkCollected({ id: 1, collected: true })
  store.login('second')
  expect(storageCache.get(LOGIN)).toBe('second')
  expect(storage.get('expires_time')).toBe('')
  expect([store.landmarksCollected, store.userInfo]).toEqual([{}, {}])
  restart()
  expect(store.userInfo).toEqual({})

  store.logout()
  // An entry that a login writes must also be removed by `logout`, or a key remains here.
  expect(storage.info().keys).toEqual([])
  expect([store.isLogin, store.userInfo.uid]).toEqual([false, undefined])
})

test('the same user goes on reading when their id comes as a text after a number', () => {
  store.login('abc')
  const readers = [7, '7', 8].map((uid) => {
    store.setUserInfo({ uid })
    return store.reader
  })
  expect(new Set(readers).size).toBe(2)
})

test('a login whose end has passed by the clock of this phone is kept without one', () => {
  store.login({ token: 'abc', expires_time: Date.now() - 1 })
  expect([storageCache.get(LOGIN), storage.get('expires_time')]).toEqual(['abc', ''])
})

test('what another window signs in or out is followed', () => {
  const change = (key: 'login_status' | 'userInfo', value: unknown) => {
    storage.set(key, value)
    // Browsers send this event only to the other windows, so the test dispatches it itself.
    dispatchEvent(new StorageEvent('storage', { key }))
  }
  store.login('first')
  store.setUserInfo({ uid: 7 })
  store.setLandmarkCollected({ id: 1, collected: true })
  change('userInfo', null)
  change('login_status', 'second')
  expect([store.token, store.userInfo]).toEqual(['second', {}])
  change('userInfo', { uid: 8 })
  expect([store.userInfo.uid, store.landmarksCollected]).toEqual([8, {}])
  // User 8 is still stored here, but without a login the record is not read.
  change('login_status', null)
  expect([store.isLogin, store.userInfo]).toEqual([false, {}])
})
