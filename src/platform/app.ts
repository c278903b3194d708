import { deviceProfile, isIos } from './device'
import { forgetPage } from './history'
import { endLifecycle, isAppOver, isAppShown } from './lifecycle'
import { definePort, ownPort } from './port'
import { untilItComes } from './secondTry'
import { OWN_PREFIX, storage } from './storage'

const shell = definePort('app')

let launchArguments = ''

let openWaiting = () => {}
/**
 * `run` opens what a link or a tapped notification wants to show. It is called when that comes to the app in front. What
 * comes while the app is away waits for the next show.
 */
export const onOpenRequest = (run: () => void): void => void (openWaiting = run)
export const requestOpening = (): void => void (isAppShown() && openWaiting())

/** The platform hands over a page address that came from outside. An app that has ended starts anew at it. */
export function handOver(address: string): void {
  launchArguments = address
  if (isAppOver()) restartApp()
  else requestOpening()
}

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

/** The next start opens at the entry page, or at an address that waits. */
function end(): void {
  const address = takeLaunchArguments()
  // An ended app that is told to start anew keeps the address that it has ended with.
  if (isAppOver() && !address) return
  endLifecycle()
  forgetPage(address)
}

export function restartApp(): void {
  end()
  location.reload()
}

const quitHooks: (() => void)[] = []
export const onAppQuit = (run: () => void): void => void quitHooks.push(run)

/**
 * Removes the app from the window, which a phone shell then closes. In a window that stays open the app starts afresh when
 * the user comes back.
 */
export function quitApp(): void {
  end()
  for (const run of quitHooks.splice(0)) run()
  document.addEventListener('visibilitychange', () => document.visibilityState === 'visible' && restartApp())
  document.addEventListener('pointerdown', restartApp)
  shell.on(({ state }) => state === 'shown' && restartApp())
  void ownPort('app')
    .quit?.()
    .catch(() => {})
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
  closeSplash()
  if (await askConsent(consent)) return storage.set(key, consent.version)
  quitApp()
  await new Promise<never>(() => {})
}
