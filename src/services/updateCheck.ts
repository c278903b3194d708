import { apiBaseUrl } from '@/config/settings'
import { installedVersion, installSilently, showUpdateDialog, type UpdateInfo } from '@/platform/appStore'
import { device } from '@/platform/device'
import { toast } from '@/platform/feedback'
import { request } from '@/platform/http'
import { storage } from '@/store/storage'

const SUCCESS = 200

/** With `isPrompt`, which means that the user has asked, it also says when there is no new version. */
export async function getServerNo(isPrompt = false): Promise<void> {
  try {
    const { data: answer } = await request<{ status: number; data?: UpdateInfo }>({
      method: 'GET',
      url: `${apiBaseUrl}/sys/api/appVersion/check/v4`,
      query: { packVersion: installedVersion().versionCode, type: device().brand },
      headers: { 'Content-Type': 'application/json;charset=UTF-8' },
    })
    if (answer.status === SUCCESS) handle(answer.data, isPrompt)
  } catch {
    console.warn('The update check failed')
  }
}

function handle(update: UpdateInfo | undefined, isPrompt: boolean): void {
  if (!update?.buildHaveNewVersion) {
    if (isPrompt) void toast('暂无新版本', { ms: 3000 })
  } else if (update.updateType === 'silent') {
    // The app ends itself at its next hide, so that the next start runs the new build.
    storage.set('isSilentUpdate', 'true')
    void installSilently(update.downloadURL ?? '').catch((error) => console.warn(error))
  } else if (update.updateType) {
    showUpdateDialog(update)
  }
}
