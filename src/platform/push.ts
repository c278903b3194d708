import { deviceProfile } from './device'
import { definePort, PlatformError } from './port'

export interface PushEvent {
  type: 'receive' | 'click'
  data: { title: string; content: string; payload: object | string }
}

export class PushIdError extends PlatformError {
  cid?: string
}

const push = definePort<{ setBadge(count: number): Promise<void>; clearNotifications(): Promise<void> }, PushEvent>(
  'push',
)

/** '' until known. */
export const pushClientId = (): string => deviceProfile().pushClientId ?? ''

export async function requestPushClientId(): Promise<{ cid: string }> {
  const cid = pushClientId()
  if (!cid) throw new PushIdError('No push client id yet')
  return { cid }
}

let handler: ((event: PushEvent) => void) | undefined
const waiting: PushEvent[] = []

/** One handler; a tap that started the app waits for it. */
export function onPush(run: (event: PushEvent) => void): void {
  const first = !handler
  handler = run
  if (first) push.on((event) => (handler ? handler(event) : waiting.push(event)))
  for (const event of waiting.splice(0)) run(event)
}

export const setBadge = (count: number): void => void push.call.setBadge(count).catch(() => {})
export const clearNotifications = (): void => void push.call.clearNotifications().catch(() => {})
