import { storage } from '@/platform/storage'

const expiryKey = (key: string) => `${key}_expire_time`

/** What a sweep of the storage leaves in place. */
const KEPT = new Set([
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
])

interface CacheListener {
  expired(): void
  cleared(): void
}
let listener: CacheListener | undefined
/** The store ends the login at any expiry; it stands above this module. */
export const watchStorageCache = (given: CacheListener): void => void (listener = given)

/** Key-value entries that may carry an absolute expiry (ms). 0, false, '' and null count as absent. */
export const storageCache = {
  get<T = string>(key: string): T | '' {
    if (!storageCache.has(key)) return ''
    const expireAt = storage.get<number>(expiryKey(key))
    if (expireAt && expireAt < Date.now()) {
      storage.remove(expiryKey(key))
      storage.remove(key)
      listener?.expired()
    }
    return storage.get<T>(key)
  },

  set(key: string, value: unknown, expireAt?: number): void {
    if (expireAt) storage.set(expiryKey(key), expireAt)
    storage.set(key, value)
  },

  /** The expiry stays. */
  remove(key: string): void {
    if (storageCache.has(key)) storage.remove(key)
  },

  has: (key: string): boolean => Boolean(key && storage.get(key)),

  all: storage.info,

  clearAll(): void {
    for (const key of storage.info().keys) {
      if (!KEPT.has(key)) storageCache.remove(key)
    }
    listener?.cleared()
  },
}

/** A login without an expiry must not inherit the one before. */
export const forgetExpiry = (key: string): void => storage.remove(expiryKey(key))
