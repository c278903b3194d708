import { version } from '../../package.json'
import { request } from './http'
import type { Device, DeviceProfile } from './phoneShell'
import { definePort, PlatformError } from './port'
import { settings } from './settings'
import { OWN_PREFIX, storage } from './storage'
import { windowSize } from './windowSize'

const LAST_PROFILE = `${OWN_PREFIX}device`
const PATIENCE = 2000
/** The first start waits longer, since no earlier profile could replace the answer. */
const FIRST_PATIENCE = 10_000

let profile: DeviceProfile = {}
/** The height that title bar and tab bar take from the window. The page stack provides it. */
export const windowBars = { height: () => 0 }

export const deviceProfile = (): Readonly<DeviceProfile> => profile

/** Styles read the heights of the phone's own bars from these. Where the profile tells none, the browser does. */
function tellStyles(): void {
  const { style } = document.documentElement
  const size = (px?: number | null) => (px == null ? '' : `${px}px`)
  style.setProperty('--safe-top', size(profile.safeTop))
  style.setProperty('--safe-bottom', size(profile.safeBottom))
}

/** Without an answer, the app starts with the profile of the last start. */
async function askedProfile(url: string): Promise<DeviceProfile> {
  const last = storage.get<DeviceProfile>(LAST_PROFILE)
  try {
    const timeout = last ? PATIENCE : FIRST_PATIENCE
    const { data } = await request<DeviceProfile>({ method: 'GET', url, timeout })
    if (typeof data !== 'object') throw new TypeError('No record came')
    const { networkType: _network, launcher: _launcher, ...lasting } = data
    storage.set(LAST_PROFILE, lasting)
    return data
  } catch (error) {
    console.warn('The device profile could not be read', error)
    return last || {}
  }
}

/** A shell has the facts at hand. */
export async function loadDevice(): Promise<void> {
  const { deviceProfileUrl } = settings
  profile = window.phoneShell?.device ?? (deviceProfileUrl ? await askedProfile(deviceProfileUrl) : {})
  tellStyles()
}

const chromeVersion = () => /Chrome\/[\d.]+/.exec(navigator.userAgent)?.[0] ?? 'Chrome/120.0.0.0'

function describe({ platform, deviceType, model, osVersion }: Device): string {
  if (platform === 'ios') {
    const version = osVersion.replaceAll('.', '_')
    const system = deviceType === 'pad' ? `iPad; CPU OS ${version}` : `iPhone; CPU iPhone OS ${version}`
    return `Mozilla/5.0 (${system} like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148 Morvatell`
  }
  const mobile = deviceType === 'phone' ? ' Mobile' : ''
  const system = deviceType === 'pc' ? 'X11; Linux x86_64' : `Linux; Android ${osVersion}; ${model}`
  return `Mozilla/5.0 (${system}) AppleWebKit/537.36 (KHTML, like Gecko) ${chromeVersion()}${mobile} Safari/537.36 Morvatell`
}

let uuid = ''
/** A random id that is made at the first start and stored. */
function drawnUuid(): string {
  const key = `${OWN_PREFIX}uuid`
  uuid ||= storage.get(key)
  if (uuid) return uuid
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  uuid = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  storage.set(key, uuid)
  return uuid
}

let bars: Pick<Device, 'safeTop' | 'safeBottom'> | undefined
/** The height of the phone's own bars. They lie over the app when it was started from the home screen. */
function phoneBars() {
  const style = getComputedStyle(document.documentElement)
  const size = (name: string) => parseFloat(style.getPropertyValue(name)) || 0
  return { safeTop: size('--safe-top'), safeBottom: size('--safe-bottom') }
}

export function device(): Readonly<Device & { userAgent: string }> {
  const reported: Device = {
    platform: 'android',
    deviceType: 'phone',
    brand: '',
    model: '',
    osName: profile.platform ?? 'android',
    osVersion: '',
    osLanguage: navigator.language,
    osTheme: 'light',
    appId: 'morvatell',
    appVersion: version,
    channel: '',
    hostKind: 'app',
    deviceId: '',
    oaid: '',
    uuid: profile.uuid ?? drawnUuid(),
    pixelRatio: pixelRatio(),
    screenWidth: windowSize.width,
    screenHeight: windowSize.height,
    windowWidth: windowSize.width,
    windowHeight: windowSize.height - windowBars.height(),
    ...(bars ??= phoneBars()),
  }
  const told = Object.fromEntries(Object.entries(profile).filter(([key, value]) => key in reported && value != null))
  const known: Device = { ...reported, ...told }
  return { ...known, userAgent: describe(known) }
}

/** For the addresses of pictures. A component that asks `device()` as it draws is drawn anew with each change of page. */
export const pixelRatio = (): number => profile.pixelRatio ?? window.devicePixelRatio

export const isIos = (): boolean => device().platform === 'ios'

const identifiers = definePort('identifiers')
let askedIdfa: Promise<string> | undefined

/** Only iPhones have this identifier. It rejects when the user has refused. */
export async function readIdfa(): Promise<string> {
  if (profile.idfa === undefined) return (askedIdfa ??= identifiers.call.idfa())
  if (!profile.idfa) throw new PlatformError('The advertising identifier is not allowed')
  return profile.idfa
}

/** Only Android phones tell it. A phone with several separates them by commas. */
export const readImei = async (): Promise<string> => profile.imei ?? ''

export const isInstalled = (app: 'wechat'): boolean => profile.installed?.includes(app) ?? false
