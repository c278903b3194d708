import type { Id } from '@/api/records/common'
import { storage } from '@/platform/storage'

/** By which the backend knows this device; 0 until it was registered. */
export const deviceUniqueId = (): number => Number(storage.get<Id>('deviceUniqueId')) || 0
