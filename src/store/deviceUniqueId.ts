import { storage } from './storage'

/** The backend's id of this device, or 0 until the device is registered. */
export const deviceUniqueId = (): number => Number(storage.get('deviceUniqueId')) || 0
