import { shallowReactive } from 'vue'
import { requestOpening } from './app'
import { deviceProfile } from './device'
import { firstScreenShown } from './lifecycle'
import type { PushEvent } from './phoneShell'
import { definePort, PlatformError } from './port'
import { OWN_PREFIX, storage } from './storage'
import { wishAnew } from './wishes'

/** The push service may know the client's id although the request for it has failed. */
export class PushIdError extends PlatformError {
  declare cid?: string
}

const push = definePort('push')

const LAST_ID = `${OWN_PREFIX}pushClientId`

/** The id is '' until the phone knows it, which may be later than the app's first start. */
export const pushClientId = (): string => deviceProfile().pushClientId ?? storage.get(LAST_ID)

export async function requestPushClientId(): Promise<{ cid: string }> {
  try {
    const answer = await push.call.requestPushClientId()
    storage.set(LAST_ID, answer.cid)
    return answer
  } catch (error) {
    const { message, code, ...details } = error as PlatformError
    throw new PushIdError(message, code, details)
  }
}

let handler: ((event: PushEvent) => void) | undefined

/** There is one handler. A tap that has started the app waits at its sender until this handler listens. */
export function onPush(run: (event: PushEvent) => void): void {
  if (!handler) push.on(receive)
  handler = run
}

const TAPPED = `${OWN_PREFIX}tapped`

function receive(event: PushEvent): void {
  if (event.type === 'click') tapped(event.data)
  else handler?.(event)
}

/** The tap waits in the storage until the app opens it, since the app may start anew before. */
function tapped(notice: PushEvent['data']): void {
  wishAnew()
  storage.set(TAPPED, notice)
  requestOpening()
}

/** Call it when the tapped notification's page can open. */
export function openWaitingTap(): void {
  const data = storage.get<PushEvent['data']>(TAPPED)
  storage.remove(TAPPED)
  if (data) handler?.({ type: 'click', data })
}

export interface Banner {
  id: number
  notice: PushEvent['data']
}

/** The notices that show at the top of the app, newest first. */
export const banners = shallowReactive<Banner[]>([])
const MOST = 3
const SHOWN_FOR = 6000
let lastId = 0

export function notify(notice: PushEvent['data']): void {
  const banner = { id: ++lastId, notice }
  banners.unshift(banner)
  banners.splice(MOST)
  setTimeout(() => dismissBanner(banner), SHOWN_FOR)
}

export function dismissBanner(banner: Banner): void {
  const at = banners.indexOf(banner)
  if (at >= 0) banners.splice(at, 1)
}

export function tapBanner(banner: Banner): void {
  dismissBanner(banner)
  tapped(banner.notice)
}

/** What comes from now on stays. The phone is asked once the first screen shows. */
export function clearNotifications(): void {
  banners.splice(0)
  void firstScreenShown.then(() => push.call.clearNotifications()).catch(() => {})
}

export const setBadge = (count: number): void => void push.call.setBadge(count).catch(() => {})
