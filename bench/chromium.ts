import { chromium, type Browser, type BrowserContextOptions, type CDPSession, type Page } from 'playwright-core'
import { executablePath } from '../tests/support/browser'

export const SLOWDOWN = 4
const phone = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  // The app would store its files after the first start, which is not measured here.
  serviceWorkers: 'block',
} as const

export const startBrowser = (args: string[] = []): Promise<Browser> =>
  chromium.launch({ executablePath: executablePath(), args })

/** WebGL draws straight to the screen, as on phones. Otherwise the page's own thread would read back each frame. */
export const startMapBrowser = (): Promise<Browser> =>
  startBrowser(['--ignore-gpu-blocklist', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'])

export interface SlowPage {
  page: Page
  session: CDPSession
}

/** A phone page on a CPU slowed four times, with nothing in its caches. */
export async function openSlowPage(browser: Browser, options: BrowserContextOptions = {}): Promise<SlowPage> {
  const context = await browser.newContext({ ...phone, reducedMotion: 'reduce', ...options })
  // Without this entry the app would ask for interests, as at its first start.
  await context.addInitScript(() => localStorage.setItem('interestFlag', 'true'))
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await slowDown({ session })
  return { page, session }
}

export const slowDown = ({ session }: Pick<SlowPage, 'session'>) =>
  session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })

/** Ends the slowdown, for steps that are not measured. */
export const atFullSpeed = ({ session }: SlowPage) => session.send('Emulation.setCPUThrottlingRate', { rate: 1 })

export const median = (values: number[]): number => [...values].sort((a, b) => a - b)[values.length >> 1] ?? 0
