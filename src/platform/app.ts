import { deviceProfile, isIos } from './device'
import { definePort } from './port'
import { untilItComes } from './secondTry'
import { OWN_PREFIX, storage } from './storage'

const shell = definePort<{ closeSplash(): Promise<void> }, { state: 'hidden' | 'shown' }>('app')

let launchArguments = ''

/** The platform hands over a page address that came from outside. */
export const handOver = (address: string): void => void (launchArguments = address)

/** Answers a handed-over address once, then ''. Some shells send the JSON of an empty record instead of nothing. */
export function takeLaunchArguments(): string {
  const given = launchArguments
  launchArguments = ''
  return given.startsWith('/') ? given : ''
}

let splashClosed = false
export function closeSplash(): void {
  if (splashClosed) return
  splashClosed = true
  void shell.call.closeSplash().catch(() => {})
}

let isOver = false
/** Whether the app has ended or is about to start anew, so that a tap on a notification is for the next start. */
export const isAppOver = (): boolean => isOver

/** The next start opens at the entry page, or at an address; the history keeps its place. */
function startNextAt(address = ''): void {
  const { depth, places } = (history.state ?? {}) as { depth?: number; places?: number[] }
  history.replaceState({ depth, places }, '', `${location.pathname}${location.search}${address && `#${address}`}`)
}

/** An address that was handed over but not opened yet opens after the restart. */
export function restartApp(): void {
  isOver = true
  startNextAt(takeLaunchArguments())
  location.reload()
}

const quitHooks: (() => void)[] = []
export const onAppQuit = (run: () => void): void => void quitHooks.push(run)

/** Removes the app from the window. It starts afresh when the user comes back to the window. */
export function quitApp(): void {
  isOver = true
  for (const run of quitHooks.splice(0)) run()
  startNextAt()
  document.addEventListener('visibilitychange', () => document.visibilityState === 'visible' && restartApp())
  document.addEventListener('pointerdown', restartApp)
  shell.on(({ state }) => state === 'shown' && restartApp())
}

export interface Consent {
  version: string
  title: string
  /** May hold links (`<a href>`) to documents that ship with the app. */
  message: string
  accept: string
  refuse: string
}

export async function firstStartConsent(consent: Consent): Promise<void> {
  const key = `${OWN_PREFIX}consent`
  if (isIos() || deviceProfile().consent || storage.get(key) === consent.version) return
  const { askConsent } = await untilItComes(() => import('./consent'))
  if (await askConsent(consent)) return storage.set(key, consent.version)
  quitApp()
  await new Promise<never>(() => {})
}
