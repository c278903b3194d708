/** The backend's record of this device, including the values that the app sent. */
export interface RegisteredDevice {
  id: number
  pushClientId: string
  /** 0 or missing until a user logs in on this device. */
  userId?: number
  registerAppVersion?: string
}
