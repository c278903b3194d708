import { deviceProfile, loadDevice } from './device'
import { askAboveAll } from './feedback'
import { keepShown } from './lifecycle'
import type { PermissionId, PermissionState } from './phoneShell'
import { definePort, ownPort } from './port'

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

type Answer = 'granted' | 'denied' | 'blocked'

/** What the user has answered here. */
const answers = new Map<PermissionId, Answer>()

/** Undefined once the user may have changed something in the phone's settings. */
let profileRead: Promise<void> | undefined = Promise.resolve()
function readAnew(): Promise<void> {
  answers.clear()
  return loadDevice()
}

function unreadable(failure: unknown): PermissionState {
  console.warn('The phone does not tell what is allowed', failure)
  return 'undetermined'
}

/** Reads the permission without asking the user. */
export async function checkPermission(id: PermissionId): Promise<PermissionState> {
  const phone = ownPort('permissions')
  if (phone.check) return phone.check(id).catch(unreadable)
  await (profileRead ??= readAnew())
  const answer = answers.get(id) ?? deviceProfile().permissions?.[id] ?? 'undetermined'
  return answer === 'blocked' ? 'denied' : (answer as PermissionState)
}

export async function hasScope(scope: string): Promise<boolean> {
  const id = scopes[scope]
  return Boolean(id) && (await checkPermission(id!)) === 'granted'
}

/** Asks as Android does. A user who has refused twice is not asked again, and the answer is "blocked". */
export async function requestPermission(id: PermissionId): Promise<Answer> {
  const phone = ownPort('permissions')
  const answer = await keepShown(phone.request ? phone.request(id) : ask(id))
  answers.set(id, answer)
  return answer
}

/** Plays the question of a phone. */
async function ask(id: PermissionId): Promise<Answer> {
  const state = await checkPermission(id)
  if (state === 'granted') return 'granted'
  if (answers.get(id) === 'blocked') return 'blocked'
  const title = `允许“Morvatell”${purposes[id] ?? '使用此功能'}？`
  if (await askAboveAll({ title, confirmText: '允许', cancelText: '拒绝' })) return 'granted'
  return state === 'denied' ? 'blocked' : 'denied'
}

const settings = definePort('settings')
/** Opens the app's own page in the phone's settings, where the user can allow what they have refused. */
export function openAppSettings(): void {
  profileRead = undefined
  void settings.call.open().catch(() => {})
}
