import type { DeviceProfile } from '../../src/platform/phoneShell'

/** The device as the app sees it. For a field that is `null` the app asks the browser. */
export type Profile = { [Field in keyof DeviceProfile]-?: DeviceProfile[Field] | null }

export const androidPhone = (): Profile => ({
  platform: 'android',
  deviceType: 'phone',
  brand: 'HUAWEI',
  model: 'ALN-AL00',
  osName: 'android',
  osVersion: '14',
  osLanguage: 'zh-CN',
  osTheme: 'light',
  appId: 'morvatell',
  appVersion: null,
  channel: 'huawei',
  hostKind: 'app',
  deviceId: 'a7d30c6be1f24952',
  oaid: '5b2f8e1c-93d7-4a60-b8f4-2e71c09d6a35',
  uuid: null,
  pixelRatio: null,
  screenWidth: null,
  screenHeight: null,
  windowWidth: null,
  windowHeight: null,
  safeTop: null,
  safeBottom: null,
  launcher: '',
  networkType: 'wifi',
  pushClientId: 'c41f7a90d2e85b36',
  imei: '860000000000017,860000000000025',
  idfa: '',
  consent: true,
  permissions: {
    WRITE_EXTERNAL_STORAGE: 'undetermined',
    ACCESS_FINE_LOCATION: 'undetermined',
    CAMERA: 'undetermined',
    RECORD_AUDIO: 'undetermined',
    CALL_PHONE: 'undetermined',
  },
  installed: ['wechat'],
})

/** Only the named fields change, and of the permissions only the named ones. */
export const changedProfile = (profile: Profile, changes: Partial<Profile>): Profile => ({
  ...profile,
  ...changes,
  permissions: { ...profile.permissions, ...changes.permissions },
})
