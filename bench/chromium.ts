import { chromium, type Browser, type BrowserContextOptions, type CDPSession, type Page } from 'playwright-core'
import { executablePath } from '../tests/support/browser'

export const SLOWDOWN = 4
const phone = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  // What the app keeps of itself after its first start is no part of what is measured.
  serviceWorkers: 'block',
} as const

export const startBrowser = (args: string[] = []): Promise<Browser> =>
  chromium.launch({ executablePath: executablePath(), args })

/** What WebGL draws goes straight to the screen, as on phones; otherwise the page's own thread reads back each frame. */
export const startMapBrowser = (): Promise<Browser> =>
  startBrowser(['--ignore-gpu-blocklist', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'])

export interface SlowPage {
  page: Page
  session: CDPSession
}

/** A phone page on a CPU slowed four times, with nothing in its caches. */
export async function openSlowPage(browser: Browser, options: BrowserContextOptions = {}): Promise<SlowPage> {
  const context = await browser.newContext({ ...phone, reducedMotion: 'reduce', ...options })
  // The choice of interests stands before the home tab at the first start only.
  await context.addInitScript(() => localStorage.setItem('interestFlag', 'true'))
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await slowDown({ session })
  return { page, session }
}

export const slowDown = ({ session }: Pick<SlowPage, 'session'>) =>
  session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })

/** For what needs no slow CPU to be seen. */
export const atFullSpeed = ({ session }: SlowPage) => session.send('Emulation.setCPUThrottlingRate', { rate: 1 })

export const median = (values: number[]): number => [...values].sort((a, b) => a - b)[values.length >> 1] ?? 0
