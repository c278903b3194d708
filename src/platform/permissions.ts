import { deviceProfile } from './device'
import { askAboveAll } from './feedback'
import { keepShown } from './lifecycle'
import type { PermissionId, PermissionState } from './phoneShell'
import { definePort } from './port'

const scopes: Record<string, PermissionId> = {
  'scope.userLocation': 'ACCESS_FINE_LOCATION',
  'scope.writePhotosAlbum': 'WRITE_EXTERNAL_STORAGE',
  'scope.camera': 'CAMERA',
  'scope.record': 'RECORD_AUDIO',
}
const purposes: Record<PermissionId, string> = {
  WRITE_EXTERNAL_STORAGE: '访问您的照片和文件',
  ACCESS_FINE_LOCATION: '获取您的位置',
  CAMERA: '拍摄照片和视频',
  RECORD_AUDIO: '录制音频',
  CALL_PHONE: '拨打电话',
}

/** The user's answers since the app started. */
const answers = new Map<PermissionId, PermissionState>()
const refusedForGood = new Set<PermissionId>()

const stateOf = (id: PermissionId) =>
  answers.get(id) ?? ((deviceProfile().permissions?.[id] ?? 'undetermined') as PermissionState)

/** Reads the permission without asking the user. */
export const checkPermission = async (id: PermissionId): Promise<PermissionState> => stateOf(id)

export async function hasScope(scope: string): Promise<boolean> {
  const id = scopes[scope]
  return Boolean(id) && stateOf(id!) === 'granted'
}

/** Asks as Android does. A user who has refused twice is not asked again, and the answer is "blocked". */
export async function requestPermission(id: PermissionId): Promise<'granted' | 'denied' | 'blocked'> {
  const state = stateOf(id)
  if (state === 'granted') return 'granted'
  if (refusedForGood.has(id)) return 'blocked'
  const title = `允许“Morvatell”${purposes[id] ?? '使用此功能'}？`
  const isGranted = await keepShown(askAboveAll({ title, confirmText: '允许', cancelText: '拒绝' }))
  answers.set(id, isGranted ? 'granted' : 'denied')
  if (isGranted) return 'granted'
  if (state !== 'denied') return 'denied'
  refusedForGood.add(id)
  return 'blocked'
}

const settings = definePort('settings')
/** The app's own page in the phone's settings. */
export const openAppSettings = (): void => void settings.call.open().catch(() => {})
