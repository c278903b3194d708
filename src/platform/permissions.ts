import { deviceProfile } from './device'

export type PermissionId = 'WRITE_EXTERNAL_STORAGE' | 'ACCESS_FINE_LOCATION' | 'CAMERA' | 'RECORD_AUDIO' | 'CALL_PHONE'
export type PermissionState = 'undetermined' | 'denied' | 'granted'

const scopes: Record<string, PermissionId> = {
  'scope.userLocation': 'ACCESS_FINE_LOCATION',
  'scope.writePhotosAlbum': 'WRITE_EXTERNAL_STORAGE',
  'scope.camera': 'CAMERA',
  'scope.record': 'RECORD_AUDIO',
}

const stateOf = (id: PermissionId) => (deviceProfile().permissions?.[id] ?? 'undetermined') as PermissionState

/** Asks nobody. */
export const checkPermission = async (id: PermissionId): Promise<PermissionState> => stateOf(id)

export async function hasScope(scope: string): Promise<boolean> {
  const id = scopes[scope]
  return Boolean(id) && stateOf(id!) === 'granted'
}
