import { storage } from './storage'

/**
 * The backend's id of this device, or 0 until the device is registered. The landmark search, the film feed and the
 * groups of the preview page send the stored entry as it is, which is '' until then.
 */
export const deviceUniqueId = (): number => Number(storage.get('deviceUniqueId')) || 0
