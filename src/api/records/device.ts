/** The backend's record of this device; what the app sent comes back with it. */
export interface RegisteredDevice {
  id: number
  pushClientId: string
  /** 0 or missing until a user logs in on it. */
  userId?: number
  registerAppVersion?: string
}
