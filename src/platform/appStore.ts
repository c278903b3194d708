import { restartApp } from './app'
import { device } from './device'
import { askAboveAll } from './feedback'
import { definePort } from './port'
import { settings } from './settings'

export interface UpdateInfo {
  buildHaveNewVersion: boolean
  updateType?: string
  downloadURL?: string
}

/** "1.10.12" is build 11012. */
export function installedVersion(): { version: string; versionCode: number } {
  const version = device().appVersion
  const [major = 0, minor = 0, patch = 0] = version.split('.').map(Number)
  return { version, versionCode: major * 10_000 + minor * 100 + patch }
}

/** A reload is the whole update, since each start runs the newest build. */
export function showUpdateDialog(info: UpdateInfo): void {
  if (!info.buildHaveNewVersion) return
  const question = {
    title: '发现新版本',
    content: '更新后即可使用最新功能',
    confirmText: '立即更新',
    cancelText: '以后再说',
  }
  void askAboveAll(question).then((now) => now && restartApp())
}

/** On the web a new build needs no installation. */
export async function installSilently(_url: string): Promise<void> {}

const store = definePort('appStore')
export const askForReview = (): Promise<void> => store.call.askForReview()
export const adsAttributionToken = (): Promise<string> => store.call.adsAttributionToken()

export function reportUsage(event: string, data: Record<string, unknown>): void {
  try {
    if (settings.usageUrl) navigator.sendBeacon(settings.usageUrl, JSON.stringify({ event, data }))
  } catch (error) {
    console.warn('Usage could not be reported', error)
  }
}
