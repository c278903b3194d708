/*
 * Tells which version is installed, passes store requests on to the shell's port and sends usage
 * events.
 */
import { device } from './device'
import { definePort } from './port'
import { settings } from './settings'

/** "1.10.12" is build 11012. */
export function installedVersion(): { version: string; versionCode: number } {
  const version = device().appVersion
  const [major = 0, minor = 0, patch = 0] = version.split('.').map(Number)
  // Minor and patch must stay below 100, or builds collide: "1.0.100" and "1.1.0" would both give
  // 10100.
  return { version, versionCode: major * 10_000 + minor * 100 + patch }
}

const store = definePort('appStore')
/** In a browser each start runs the newest build by itself. */
export const needsInstallation = (): boolean => Boolean(window.phoneShell)
export const installUpdate = (downloadUrl: string): Promise<void> => store.call.install(downloadUrl)
export const askForReview = (): Promise<void> => store.call.askForReview()
export const adsAttributionToken = (): Promise<string> => store.call.adsAttributionToken()

export function reportUsage(event: string, data: Record<string, unknown>): void {
  try {
    // Without a `usageUrl` nothing is sent. A beacon can still go out while the page closes, and
    // an error ends as a warning, so reporting does not stop the caller.
    if (settings.usageUrl) navigator.sendBeacon(settings.usageUrl, JSON.stringify({ event, data }))
  } catch (error) {
    console.warn('Usage could not be reported', error)
  }
}
