/** The app's entry sets these before anything else runs. */
export interface PlatformSettings {
  /** Any address of the backend: whether it answers tells whether there is a network. */
  backendUrl: string
  /** Where the partners' ports and their events are served; empty: none. */
  partnersUrl: string
  /** The device profile that the app reads at its start; empty: the browser alone tells. */
  deviceProfileUrl: string
  /** Where usage statistics go; empty: nowhere. */
  usageUrl: string
  /** A map style to draw instead of the built-in land outlines. */
  mapStyleUrl: string
  /** The bucket for uploads. */
  objectStorage: { bucket: string; region: string; endpoint: string }
}

export const settings: PlatformSettings = {
  backendUrl: '',
  partnersUrl: '',
  deviceProfileUrl: '',
  usageUrl: '',
  mapStyleUrl: '',
  objectStorage: { bucket: '', region: '', endpoint: '' },
}

export function configurePlatform(given: Partial<PlatformSettings>): void {
  Object.assign(settings, given)
}
