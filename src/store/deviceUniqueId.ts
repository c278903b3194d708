import { storage } from './storage'

/** By which the backend knows this device; 0 until it was registered. */
export const deviceUniqueId = (): number => Number(storage.get('deviceUniqueId')) || 0
