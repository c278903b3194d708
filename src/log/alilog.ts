import type { Id } from '@/api/records/common'
import { device } from '@/platform/device'
import { pageStack } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { createLogQueue } from './logClient'

type Absent = null | undefined

/** The item that a record is about. The log expects these spellings, and it tells a missing field from null. */
export interface BehaviorArgs {
  id?: Id | Absent
  index?: number | string | Absent
  collcet_id?: Id | Absent
  title?: string | Absent
  type?: string | Absent
  pic?: string | Absent
  desc?: string | Absent
  user_name?: string | Absent
  useid?: Id | Absent
  publish_time?: string | number | Absent
  count?: number | Absent
}

interface BehaviorValue {
  stay_time?: number | string | null
  type?: string
}

export interface BehaviorRecord {
  session_Id: string
  logid: string
  source: string
  user_id: Id
  imei: Id
  bhv_type: string
  bhv_time: number
  bhv_value: BehaviorValue | '' | null
  platform: string
  app_version: string
  net_type: string
  ip: string
  login: 0 | 1
  report_src: '2'
  device_model: string
  longitude: number | ''
  latitude: number | ''
  module_code: string
  module_title: string
  page_code: string
  position: string
  args: BehaviorArgs | ''
  item_id: Id
  item_title: string
  item_type: string
  page_title: string
}

const types =
  `expose view click search like unlike viewComment addComment delComment collect unCollect stay friendsShare
  friendsCircleShare uploadArticleTrends uploadVideoTrends contentDisLike disLikeAuthor report dowload tip subscribe
  unsubscribe page_next pv play login exitLogin taskLoginAuth edit register taskBind push`.split(/\s+/)
export const bhvTypeEnum: Readonly<Record<string, string>> = Object.fromEntries(types.map((type) => [type, type]))

/** The app itself only writes into this record. It belongs to the interface of this module. */
export const appData = {
  pageIds: new Set<number>(),
  userPageTrail: [] as unknown[],
  pageCode: null as string | null,
  pageTitle: null as string | null,
}

/** An item whose fields are all null. */
export const emptyArgs = (): BehaviorArgs => ({
  id: null,
  index: null,
  collcet_id: null,
  title: null,
  type: null,
  pic: null,
  desc: null,
  user_name: null,
  useid: null,
  publish_time: null,
  count: null,
})
const emptyValue = () => ({ stay_time: null, type: '' })

const newLogId = () => `${Date.now()}${Math.floor(Math.random() * 1000)}`

/** These fields are read again for each record. */
function surroundings() {
  const { isLogin, userInfo } = useAppStore()
  const { platform, appVersion, model } = device()
  return {
    session_Id: storage.get('session_Id'),
    source: storage.get('source'),
    user_id: userInfo.uid || '',
    imei: storage.get('deviceUniqueId'),
    bhv_time: Date.now(),
    platform,
    app_version: appVersion,
    net_type: storage.get('networkType'),
    ip: storage.get('clientIp'),
    login: isLogin ? (1 as const) : (0 as const),
    device_model: model,
    longitude: storage.get('longitude'),
    latitude: storage.get('latitude'),
  }
}

/** Makes a new record. The fields are sent in this order. */
export function initData(): BehaviorRecord {
  const empty: BehaviorRecord = {
    session_Id: '',
    logid: newLogId(),
    source: '',
    user_id: '',
    imei: '',
    bhv_type: '',
    bhv_time: 0,
    bhv_value: emptyValue(),
    platform: '',
    app_version: '',
    net_type: '',
    ip: '',
    login: 0,
    report_src: '2',
    device_model: '',
    longitude: '',
    latitude: '',
    module_code: '',
    module_title: '',
    page_code: '',
    position: '',
    args: emptyArgs(),
    item_id: '',
    item_title: '',
    item_type: '',
    page_title: '',
  }
  return Object.assign(empty, surroundings())
}

/**
 * The shared record: `writeLog` sends likes, deletions, shares and sign-ins from it, `writePushLog` the start of the app
 * and pushes, `btnClickLog` the taps on maps and landmarks. A field that such a call does not fill keeps its last value,
 * even from another page:
 * - `page_code` comes from the page that last called `claimSharedRecord` of `usePage`,
 * - `module_code` from the last `writeComponentEvent`,
 * - `args` from the last `setItem`, which every logged tap on an item calls too,
 * - `item_id`, `item_title` and `item_type` from the last `writeLog` about an item,
 * - all of them from the last `btnClickLog`, if that came later.
 */
export const beHaviorLog: BehaviorRecord = initData()
export const resetBehaviorLog = (): BehaviorRecord => Object.assign(beHaviorLog, initData())

const upload = createLogQueue('behavior')
const isStay = (type: string) => type === 'stay' || type === 'newStay'

/** Sends a copy of the record with all missing fields filled in. The record itself does not change. */
function send(record: Partial<BehaviorRecord>, type?: string): BehaviorRecord {
  const args = { ...emptyArgs(), ...(record.args || {}) }
  const sent: BehaviorRecord = {
    ...initData(),
    ...record,
    logid: record.logid || newLogId(),
    bhv_time: record.bhv_time || Date.now(),
    args,
  }
  if (type) sent.bhv_type = type
  const value = { ...emptyValue(), ...(record.bhv_value || {}) }
  sent.bhv_value = isStay(sent.bhv_type) ? value : { ...value, stay_time: '' }
  sent.item_id ||= args.id || ''
  sent.item_title ||= args.title || ''
  sent.item_type ||= args.type || ''
  upload(sent)
  return sent
}

/** Sets the item of the shared record. A field that is not named is left out of `args`, which differs from null. */
export function setItem(item: BehaviorArgs): BehaviorArgs {
  const { id, index, collcet_id, title, type, pic, desc, user_name, useid, publish_time, count } = item
  beHaviorLog.args = { id, index, collcet_id, title, type, pic, desc, user_name, useid, publish_time, count }
  return beHaviorLog.args
}

/** The user's id for the records of pages that write "false" while nobody is logged in. */
export const userOrFalse = (): Id => useAppStore().userInfo.uid || 'false'

export function writeMainLog(type: string, record: Partial<BehaviorRecord>): BehaviorRecord {
  const sent = send(record, type)
  console.debug('点击事件埋点', sent)
  return sent
}

/** Sends the shared record. The next call uses the same item unless another is set. */
export function writeLog(itemId: Id | null, type: string): BehaviorRecord {
  const record = Object.assign(beHaviorLog, surroundings())
  const args = record.args || {}
  record.bhv_type = type
  record.logid = newLogId()
  record.item_id = itemId || record.item_id || args.id || ''
  record.item_title = record.item_title || args.title || ''
  record.item_type = record.item_type || args.type || ''
  record.bhv_value = { ...emptyValue(), ...(record.bhv_value || {}) }
  if (type !== 'stay') record.bhv_value.stay_time = ''
  const sent = send(record)
  Object.assign(record, sent)
  return sent
}

export const writePushLog = (record: Partial<BehaviorRecord>): BehaviorRecord =>
  send({ ...record, page_code: getCurPageRount() })

export function btnClickLog(
  moduleCode: string,
  moduleTitle: string,
  pageCode: string,
  pageTitle: string,
  userId?: Id,
  item?: BehaviorArgs,
): BehaviorRecord {
  const args = { ...emptyArgs(), ...item }
  Object.assign(beHaviorLog, surroundings(), {
    module_code: moduleCode,
    module_title: moduleTitle,
    user_id: userId || '',
    page_code: pageCode,
    page_title: pageTitle,
    bhv_value: { stay_time: '' },
    args,
    item_id: args.id || '',
    item_title: args.title || '',
    item_type: args.type || '',
  })
  return writeMainLog('click', beHaviorLog)
}

const stayRecord = (stay: number, pageCode: string, pageTitle: string): BehaviorRecord => ({
  ...initData(),
  bhv_value: { stay_time: stay, type: '' },
  page_code: pageCode,
  page_title: pageTitle,
  user_id: '',
})

export function pageStayLog(shownAt: Date, pageCode: string, pageTitle: string, userId?: Id): BehaviorRecord {
  appData.pageCode = pageCode
  appData.pageTitle = pageTitle
  const stay = dateDiffInDays(shownAt, new Date())
  return writeMainLog('stay', { ...stayRecord(stay, pageCode, pageTitle), user_id: userId || '' })
}

export const pageNewStayLog = (stay: number, pageCode: string, pageTitle: string): BehaviorRecord =>
  send(stayRecord(stay, pageCode, pageTitle), 'stay')

/** Sends the record as it is, without adding the fields of a behaviour record. */
export function tabbarSendTracker<T extends object>(record: T): T {
  upload(record)
  return record
}

export const getCurPageRount = (): string => pageStack().at(-1)?.route ?? ''

/** Despite its name, the difference is in ms. */
export const dateDiffInDays = (from: Date, to: Date): number => Math.abs(to.getTime() - from.getTime())

// The app itself calls none of the following functions. They belong to the interface of this module.

/** Does the same as `setItem`, with the values by position. */
export function setArgs(
  id?: BehaviorArgs['id'],
  collcet_id?: BehaviorArgs['collcet_id'],
  title?: BehaviorArgs['title'],
  pic?: BehaviorArgs['pic'],
  desc?: BehaviorArgs['desc'],
  user_name?: BehaviorArgs['user_name'],
  useid?: BehaviorArgs['useid'],
  type?: BehaviorArgs['type'],
  publish_time?: BehaviorArgs['publish_time'],
  index?: BehaviorArgs['index'],
  count?: BehaviorArgs['count'],
): BehaviorArgs {
  return setItem({ id, index, collcet_id, title, type, pic, desc, user_name, useid, publish_time, count })
}

export const getBehaiorItem = (): BehaviorRecord => beHaviorLog

export const switchTabLog = (
  moduleCode: string,
  moduleTitle: string,
  pageCode: string,
  pageTitle: string,
  userId?: Id,
): BehaviorRecord => btnClickLog(moduleCode, moduleTitle, pageCode, pageTitle, userId)

export const getCurRount = (): string => getCurPageRount().replace(/[?#].*$/, '')

export function generatePageId(): number {
  const drawn = Date.now() + Math.floor(Math.random() * 1000)
  if (appData.pageIds.has(drawn)) return generatePageId()
  appData.pageIds.add(drawn)
  return drawn
}

export const addUserPageVisit = (visit: unknown): void => void appData.userPageTrail.push(visit)
