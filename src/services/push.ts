/*
 * Handles push messages from arrival to tap, and reports the phone's push id to the cloud. An
 * arrival may become a banner and a log record; a tap is logged and opens the page its payload
 * names. Both read the payload through the same tolerant parser, and what goes wrong on the way
 * ends in a console warning. Storage keeps the last tapped message, so that its repetition is
 * ignored.
 */
import type { PushSwitches } from '@/api/records/account'
import { beHaviorLog, emptyArgs, setItem, writePushLog } from '@/log/alilog'
import { closeSplash } from '@/platform/app'
import { callObject } from '@/platform/cloud'
import { device, isIos } from '@/platform/device'
import { firstScreenShown } from '@/platform/lifecycle'
import type { PushEvent } from '@/platform/phoneShell'
import { notify, onPush, requestPushClientId, type PushIdError } from '@/platform/push'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { isRecord } from '@/utils/isRecord'
import { sameId } from '@/utils/sameId'
import { pushSwitches } from './pushSwitches'
import { hasTarget, openTarget, type PushPayload } from './pushTargets'

type Message = PushEvent['data']

const SPLASH_DELAY = 2000

export function initPush(): void {
  void firstScreenShown.then(reportClientId)
  onPush(handlePushMessage)
}

/**
 * Tells the cloud the id that the launch stored, or the first one that the phone gets. On an iPhone even a failed request
 * may bring an id.
 */
async function reportClientId(): Promise<void> {
  const cid = await requestPushClientId().then(
    (answer) => storage.get('cid') || answer.cid,
    (failure: PushIdError) => isIos() && failure.cid,
  )
  // Without an id, as after a failure on Android, nothing is reported and push_clientid stays as
  // it was.
  if (!cid) return
  for (const method of ['updateByDeviceId', 'addPushClientid']) {
    callObject('cloudDevice', method, device().deviceId, cid).catch(() => {})
  }
  storage.set('push_clientid', cid)
}

export async function handlePushMessage({ type, data }: PushEvent): Promise<void> {
  try {
    if (type === 'click') tapped(data)
    else if (useAppStore().isLogin) await arrivedForUser(data)
    else arrivedForAnyone(data)
  } catch (error) {
    console.warn('A push message was dropped', error)
  }
}

/** Kinds that the user can switch off. */
const kindSwitches = new Map<string | undefined, keyof PushSwitches>([
  ['moment', 'momentSwitch'],
  ['topic', 'activitySwitch'],
  ['system', 'systemSwitch'],
  ['course', 'courseSwitch'],
  ['daily', 'dailySwitch'],
])

async function arrivedForUser(message: Message): Promise<void> {
  // When the switches cannot be loaded, this throws before the record and the banner, so the
  // message leaves neither.
  const switches = await pushSwitches()
  const payload = readPayload(message.payload)
  writeRecord('task', message, payload)
  const ownSwitch = kindSwitches.get(payload.kind)
  // Only the number 0 lets a switchable kind through; null or the text "0" holds the banner back.
  // Other kinds need a target.
  if (ownSwitch ? switches[ownSwitch] === 0 : hasTarget(payload.kind)) notify(message)
}

function arrivedForAnyone(message: Message): void {
  // The banner comes before the payload is read, so an unreadable payload costs only the record.
  notify(message)
  if (!isIos()) writeRecord('task', message, readPayload(message.payload))
}

/** Older versions of the app have stored the last message's id without its kind. */
const isRepeated = ({ id, kind }: PushPayload) =>
  sameId(storage.get('pushData'), id) && [kind, ''].includes(storage.get('pushKind'))

function tapped(message: Message): void {
  const payload = readPayload(message.payload)
  if (isRepeated(payload)) return
  // Only the last pair is kept: after landmark 6, topic 6 opens, but a following topic "6" counts
  // as repeated.
  storage.set('pushData', payload.id)
  storage.set('pushKind', payload.kind)
  writeRecord('click', message, payload)
  // Set before the target opens, so the splash closes even if openTarget throws.
  setTimeout(closeSplash, SPLASH_DELAY)
  openTarget(payload)
}

function writeRecord(type: 'task' | 'click', { title, content }: Message, payload: PushPayload): void {
  const { id, kind, androidCount, iosCount } = payload
  setItem({ ...emptyArgs(), id, title, desc: content, type: kind, index: androidCount, count: iosCount })
  // This changes the shared beHaviorLog itself, not a copy.
  writePushLog(Object.assign(beHaviorLog, { bhv_type: type, bhv_value: { type: 'push' } }))
}

/** Some senders escape the text once too often, or put its records in quotes. */
function readPayload(payload: object | string): PushPayload {
  if (typeof payload !== 'string') return asRecord(payload)
  const bare = payload.replaceAll('\\', '')
  // The untouched text goes first, because removing backslashes would also damage those that
  // belong to a value. A text that parses to a mere string fails in asRecord and moves on to the
  // next attempt too.
  for (const text of [payload, bare]) {
    try {
      return asRecord(JSON.parse(text))
    } catch {
      // The second text may be readable.
    }
  }
  // Drops quotes directly before { or after }, so "{"kind":"banner"}" becomes {"kind":"banner"}.
  // If this fails as well, the error reaches the caller.
  return asRecord(JSON.parse(bare.replace(/"(?=\{)|(?<=\})"/g, '')))
}

function asRecord(value: unknown): PushPayload {
  if (isRecord(value)) return value
  throw new Error('The payload is no record')
}
