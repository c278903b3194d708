import { addActivityDevice, addIosAdsAttribution, instantlySyncWeight, uniDeviceNew } from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import { beHaviorLog, writePushLog } from '@/log/alilog'
import { adsAttributionToken } from '@/platform/appStore'
import { callFunction } from '@/platform/cloud'
import { device, isIos, readIdfa, readImei } from '@/platform/device'
import { firstScreenShown } from '@/platform/lifecycle'
import { pushClientId } from '@/platform/push'
import { useAppStore } from '@/store'
import { deviceUniqueId } from '@/store/deviceUniqueId'
import { storage } from '@/store/storage'
import { getDaysDiff, getNowFormatDate } from '@/utils/dates'

/** The id by which the device is known. The device's record has a field for each kind of id, most of them null. */
interface Identifier {
  value: string
  imei?: string | undefined
  idfa?: string
  oaid?: string
}

const REVIEW_DEVICES = 3
const REVIEW_PAUSE_DAYS = 180
const REVIEW_DELAY = 30_000

const vendor = () => {
  const channel = device().channel || 'unknown'
  return channel === 'tencent' ? 'yyb' : channel
}

function anyIdentifier(): Identifier {
  const { oaid, deviceId, uuid } = device()
  return oaid ? { value: oaid, oaid } : { value: deviceId || uuid }
}

async function identify(): Promise<Identifier> {
  if (isIos()) {
    return readIdfa().then((idfa) => ({ value: idfa, idfa }), anyIdentifier)
  }
  if (parseInt(device().osVersion, 10) >= 10) return anyIdentifier()
  const imei = (await readImei()).split(',')[1]
  return { value: imei ?? '', imei }
}

/** Writes the launch record and registers this device with the backend and the cloud. */
export async function setBhvLog(source: 'miniProgram' | 'push' | 'desk'): Promise<void> {
  // Others write into the shared record while the device is being identified.
  const launchRecord = { ...Object.assign(beHaviorLog, { bhv_type: 'task', bhv_value: { type: 'start' }, source }) }
  const identifier = await identify()
  writePushLog(launchRecord)
  await firstScreenShown
  addUniDevice(identifier)
  const { deviceId, appId, model, osName } = device()
  void callFunction('addNewDevice', {
    device_id: deviceId,
    appid: appId,
    push_clientid: pushClientId(),
    imei: identifier.value,
    model,
    vendor: vendor(),
    os_name: osName,
  }).catch(() => {})
  if (isIos()) void considerReview(identifier.value)
}

function addUniDevice(identifier: Identifier): void {
  const known = storage.get('deviceUniqueId')
  if (!known) return void addNewDevice(identifier)
  if (storage.get('deviceClientId') !== pushClientId()) void addNewDevice(identifier)
  if (storage.get('deviceActiveTime') !== getNowFormatDate()) void reportActivity(known)
}

function deviceRecord({ value: _, ...named }: Identifier) {
  const system = device()
  return {
    appVersion: system.appVersion,
    appid: system.appId,
    createDate: Date.now(),
    deviceId: system.deviceId,
    id: storage.get('deviceUniqueId'),
    idfa: null,
    imei: null,
    imsi: '',
    lastUpdateDate: 0,
    locationCity: '',
    locationCountry: '',
    locationIp: '',
    locationLatitude: 0,
    locationLongitude: 0,
    locationProvince: '',
    model: system.model,
    networkModel: '',
    oaid: null,
    uuid: system.uuid,
    osLanguage: system.osLanguage,
    osName: system.osName,
    osTheme: system.osTheme,
    osVersion: system.osVersion,
    pixelRatio: system.pixelRatio,
    pushClientId: pushClientId(),
    romName: '',
    romVersion: '',
    screenHeight: system.screenHeight,
    screenWidth: system.screenWidth,
    uniPlatform: system.hostKind,
    vendor: vendor(),
    windowHeight: system.windowHeight,
    windowWidth: system.windowWidth,
    ...named,
  }
}

async function addNewDevice(identifier: Identifier): Promise<void> {
  const record = deviceRecord(identifier)
  storage.set('addDeviceInfo', JSON.stringify(record))
  try {
    const id = await register(record)
    callFunction('addPushData', { ...record, id }).catch(() => console.warn('添加push数据失败了'))
  } catch {
    console.warn('添加错误了')
  }
}

/** Makes up for a registration that failed at the launch, with the record that was kept then. */
export async function registerStoredDevice(): Promise<void> {
  try {
    const record = JSON.parse(storage.get('addDeviceInfo')) as ReturnType<typeof deviceRecord>
    await register(record)
  } catch {
    console.warn('The device is not registered yet')
  }
}

async function register(record: ReturnType<typeof deviceRecord>): Promise<Id> {
  const { data } = await uniDeviceNew(record)
  storage.set('deviceUniqueId', data.id)
  storage.set('deviceClientId', data.pushClientId)
  syncInterests()
  void reportActivity(data.id)
  if (isIos()) void reportAttribution(data.id)
  return data.id
}

/** Asks the backend to adapt its suggestions to the interests that this device has shown. */
export function syncInterests(): void {
  const deviceId = deviceUniqueId()
  if (deviceId) instantlySyncWeight({ deviceId }).catch(() => {})
}

/** Reports the device as active once a day. After a failure the next launch does so. */
async function reportActivity(deviceId: Id): Promise<void> {
  const { osName, appVersion } = device()
  const activeTime = getNowFormatDate()
  try {
    await addActivityDevice({ activeTime, createTime: '', deviceId, vendor: vendor(), osName, appVersion })
    storage.set('deviceActiveTime', activeTime)
  } catch {
    console.warn('The activity record was not taken')
  }
}

async function reportAttribution(deviceId: Id): Promise<void> {
  try {
    await addIosAdsAttribution({ attributionToken: await adsAttributionToken(), deviceId })
  } catch {
    console.warn('The attribution was not taken')
  }
}

/** Asks for a review in the store only those who come often, and only twice a year. */
async function considerReview(identifier: string): Promise<void> {
  try {
    const { result } = await callFunction<{ affectedDocs: number }>('getNewDevice', { imei: identifier })
    const lastAsked = storage.get('pinglunData')
    if (result.affectedDocs <= REVIEW_DEVICES) return
    if (lastAsked && getDaysDiff(lastAsked, new Date()) <= REVIEW_PAUSE_DAYS) return
    setTimeout(() => useAppStore().setIsEjectComment(true), REVIEW_DELAY)
  } catch {
    console.warn('The device count is not known')
  }
}
