import { storage } from '@/platform/storage'
import type { Id } from '@/store'

/** By which the backend knows this device; 0 until it was registered. */
export const deviceUniqueId = (): number => Number(storage.get<Id>('deviceUniqueId')) || 0
