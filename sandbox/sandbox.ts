import type { Received } from './http'
import type { PartnerRule } from './services/partners'
import { Bucket } from './services/bucket'
import { Answers } from './steering/answers'
import { AppEvents } from './steering/appEvents'
import { androidPhone, type Profile } from './steering/device'
import { Sockets } from './steering/sockets'
import { createWorld, type World } from './world'

export type RecordedRequest = Pick<Received, 'method' | 'path' | 'query' | 'headers' | 'body' | 'at'>

/** The state of all servers, and their connections to the running app. */
export interface Sandbox {
  world: World
  requests: RecordedRequest[]
  answers: Answers
  partnerRules: PartnerRule[]
  profile: Profile
  bucket: Bucket
  readonly app: AppEvents
  readonly messages: Sockets
  /** Connections to the page around the app, which shows text messages as the phone itself would. */
  readonly notices: Sockets
}

export function createSandbox(): Sandbox {
  const lines = { app: new AppEvents(), messages: new Sockets(), notices: new Sockets() }
  return { ...freshState(lines.notices), ...lines }
}

export function resetSandbox(sandbox: Sandbox): void {
  sandbox.app.forgetPushes()
  Object.assign(sandbox, freshState(sandbox.notices))
}

const freshState = (notices: Sockets) => ({
  world: createWorld((code) => notices.broadcast(JSON.stringify({ code }))),
  requests: [],
  answers: new Answers(),
  partnerRules: [],
  profile: androidPhone(),
  bucket: new Bucket(),
})
