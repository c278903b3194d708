import { apiBaseUrl } from '@/config/settings'
import { restartApp } from '@/platform/app'
import { installedVersion, installUpdate, needsInstallation } from '@/platform/appStore'
import { device } from '@/platform/device'
import { askAboveAll, toast } from '@/platform/feedback'
import { request } from '@/platform/http'
import { storage } from '@/store/storage'

interface UpdateInfo {
  buildHaveNewVersion: boolean
  updateType?: string
  downloadURL?: string
}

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
    if (answer.status === SUCCESS) await handle(answer.data, isPrompt)
  } catch (error) {
    console.warn('The app could not be updated', error)
  }
}

/** A tapped notification that starts the app leads to a second check, which finds the same update. */
let isUpdating = false

async function handle(update: UpdateInfo | undefined, isPrompt: boolean): Promise<void> {
  if (!update?.buildHaveNewVersion) {
    if (isPrompt) void toast('暂无新版本', { ms: 3000 })
    return
  }
  const { updateType, downloadURL = '' } = update
  if (!updateType || isUpdating) return
  isUpdating = true
  try {
    if (updateType === 'silent') await updateSilently(downloadURL)
    else if (isPrompt || needsInstallation() || !hasUpdated()) await offerUpdate(downloadURL)
  } finally {
    isUpdating = false
  }
}

/** Whether this version has begun an update before. There is no newer build yet then, and a restart changes nothing. */
const hasUpdated = () => storage.get('updatedVersion') === installedVersion().version
const rememberUpdate = () => storage.set('updatedVersion', installedVersion().version)

async function updateSilently(downloadUrl: string): Promise<void> {
  if (needsInstallation()) await installUpdate(downloadUrl)
  if (hasUpdated()) return
  rememberUpdate()
  // The app ends itself at its next hide, so that the next start runs the new build.
  storage.set('isSilentUpdate', 'true')
}

async function offerUpdate(downloadUrl: string): Promise<void> {
  const question = {
    title: '发现新版本',
    content: '更新后即可使用最新功能',
    confirmText: '立即更新',
    cancelText: '以后再说',
  }
  if (!(await askAboveAll(question))) return
  if (needsInstallation()) return installUpdate(downloadUrl).catch(() => void toast('更新失败，请稍后再试'))
  rememberUpdate()
  restartApp()
}
