import { storage, type StorageKey } from './storage'

const expiryKey = (key: StorageKey) => `${key}_expire_time` as const

/** The entries that stay when the storage is cleared. */
const KEPT = new Set<string>([
  'setAllTitle',
  'redirect',
  'isPushMessage',
  'msgCount',
  'deviceActiveTime',
  'deviceUniqueId',
  'spread',
  'interestTimeFlag',
  'token',
  'expires_time',
  'userInterest',
  'isImprovePersonal',
  'historySearchTerms',
  'interestFlag',
  'signInTime',
  'feedbackTime',
  'paidOrders',
])

interface CacheListener {
  expired(): void
  cleared(): void
}
let listener: CacheListener | undefined
/** The store listens here to end an expired login. This module can't import the store, which builds on it. */
export const watchStorageCache = (given: CacheListener): void => void (listener = given)

/** Key-value entries that may carry an absolute expiry (ms). 0, false, '' and null count as absent. */
export const storageCache = {
  get<K extends StorageKey>(key: K): ReturnType<typeof storage.get<K>> {
    if (!storageCache.has(key)) return ''
    const expireAt = storage.get(expiryKey(key))
    if (expireAt && expireAt < Date.now()) {
      storage.remove(expiryKey(key))
      storage.remove(key)
      listener?.expired()
    }
    return storage.get(key)
  },

  set<K extends StorageKey>(key: K, value: Parameters<typeof storage.set<K>>[1], expireAt?: number): void {
    if (expireAt) storage.set(expiryKey(key), expireAt)
    storage.set(key, value)
  },

  /** Removes the entry, but not its expiry. */
  remove(key: StorageKey): void {
    if (storageCache.has(key)) storage.remove(key)
  },

  has: (key: StorageKey): boolean => Boolean(key && storage.get(key)),

  all: storage.info,

  clearAll(): void {
    for (const key of storage.info().keys) {
      if (!KEPT.has(key)) storageCache.remove(key)
    }
    listener?.cleared()
  },
}

/** A new login without an expiry must not keep the expiry of the former one. */
export const forgetExpiry = (key: StorageKey): void => storage.remove(expiryKey(key))
