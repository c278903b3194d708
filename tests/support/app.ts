import {
  chromium,
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  type Page,
  type Request,
} from 'playwright-core'
import { expect, inject, test as base } from 'vitest'
import type { RecordedRequest } from '../../sandbox/sandbox'
import { startSandbox } from '../../sandbox/server'
import type { AnswerRule } from '../../sandbox/steering/answers'
import type { Profile } from '../../sandbox/steering/device'
import type { PartnerRule } from '../../sandbox/services/partners'
import { builtApp } from '../../sandbox/window/appFiles'
import { executablePath } from './browser'
import { PATIENCE } from './patience'

export { expect }

interface SteeringPosts {
  answers: AnswerRule
  app: { state: 'hidden' | 'shown'; launchArguments?: string }
  device: Partial<Profile>
  partners: PartnerRule
  push: { title: string; content: string; payload: object | string; tap?: boolean }
  reset: object
  session: { phone: string }
  socket: { uid: number | string; from: string; text: string | object }
}

export const HOME = 'pages/newHome/newHome'

/** Without this entry the app asks for the user's interests, as at its first start. */
const usedBefore = { interestFlag: true }

/** The log requests in the order in which each phone sent them. They may arrive in another order. */
const logRequests = new WeakMap<Page, Request[]>()

/** The kinds of requests that a page waits for. Pictures and films may load later. */
const AWAITED = ['fetch', 'xhr', 'script', 'stylesheet']
/** The requests of each phone that are under way. */
const underWay = new WeakMap<BrowserContext, Set<Request>>()
/** The requests whose answers a test holds back. */
const held = new Set<Request>()

/** The sandbox of one test file. It is reset before each test. */
export class TestSandbox {
  constructor(readonly url: string) {}

  async steer<Call extends keyof SteeringPosts>(call: Call, given: SteeringPosts[Call]): Promise<unknown> {
    const answer = await fetch(`${this.url}_sandbox/${call}`, { method: 'POST', body: JSON.stringify(given) })
    if (!answer.ok) throw new Error(`${call}: ${await answer.text()}`)
    return answer.json()
  }

  /** A notification arrives, and the user taps it. */
  tapNotification(payload: object): Promise<unknown> {
    return this.steer('push', { title: '候鸟北归', content: '', payload, tap: true })
  }

  /** The requests so far to all paths that begin with `path`, oldest first. */
  async requests(path: string): Promise<RecordedRequest[]> {
    const answer = await fetch(`${this.url}_sandbox/requests?path=${encodeURIComponent(path)}`)
    return answer.json()
  }

  /** The same, once there are so many: the app shows many changes before it sends them. */
  async sent(path: string, count = 1): Promise<RecordedRequest[]> {
    await expect.poll(async () => (await this.requests(path)).length).toBeGreaterThanOrEqual(count)
    return this.requests(path)
  }

  /**
   * The records that the page has logged so far, in order, for `expect.poll`. Records leave the phone up to ten seconds
   * after they were written, so each call winds on the page's clock, which the test has to install.
   */
  async logged(page: Page, store: 'behavior' | 'event'): Promise<Record<string, string>[]> {
    await page.clock.fastForward(10_000)
    const sent = logRequests.get(page)!.filter((request) => request.url().includes(`/logstores/${store}/`))
    return sent.flatMap((request) => (request.postDataJSON() as { __logs__: Record<string, string>[] }).__logs__)
  }

  async lastCode(phone: string): Promise<string> {
    const answer = await fetch(`${this.url}_sandbox/sms?phone=${phone}`)
    return ((await answer.json()) as { code: string }).code
  }

  /** Replaces all entries that the phone stores for the app. Call this before the app opens. */
  async keep(page: Page, entries: Record<string, unknown>): Promise<void> {
    const localStorage = Object.entries(entries).map(([name, value]) => ({ name, value: JSON.stringify(value) }))
    await page.context().setStorageState({ cookies: [], origins: [{ origin: new URL(this.url).origin, localStorage }] })
  }

  /** Signs a user in. Call this before the app opens. */
  async signIn(page: Page, phone: string): Promise<void> {
    const entries = await this.steer('session', { phone })
    await this.keep(page, { ...usedBefore, ...(entries as object) })
  }

  /** A user asks the backend for something on another phone. */
  async askElsewhere(phone: string, path: string, body?: object): Promise<void> {
    const { token } = (await this.steer('session', { phone })) as { token: string }
    const headers = { Authorization: `Bearer ${token}` }
    await fetch(this.url + path.slice(1), { method: body ? 'POST' : 'GET', headers, body: JSON.stringify(body) })
  }

  /** Signs a user in in another window of the browser. */
  async signInElsewhere(page: Page, phone: string): Promise<void> {
    await this.storeElsewhere(page, (await this.steer('session', { phone })) as object)
  }

  /** Signs the user out in another window of the browser. */
  signOutElsewhere(page: Page): Promise<void> {
    return this.storeElsewhere(page, { login_status: null, userInfo: null })
  }

  /** Changes the storage in another window, and waits until the open app has heard of it. Null removes an entry. */
  private async storeElsewhere(page: Page, entries: object): Promise<void> {
    const app = await page.evaluateHandle(() => ({
      hears: new Promise<void>((resolve) => {
        addEventListener('storage', ({ key }) => key === 'lastEntry' && resolve())
      }),
    }))
    const other = await page.context().newPage()
    await other.goto(`${this.url}favicon.ico`)
    await other.evaluate(
      (changes) => {
        for (const [key, value] of Object.entries(changes)) {
          if (value === null) localStorage.removeItem(key)
          else localStorage.setItem(key, JSON.stringify(value))
        }
      },
      { ...entries, lastEntry: Math.random() },
    )
    await app.evaluate(({ hears }) => hears)
    await other.close()
  }

  /**
   * Starts the app, at the page `address` ("/pages/…?…") if that is given. The home tab shows before that page and may
   * have the same buttons, so this waits until the home tab has gone. It does not wait for pictures, since a message that
   * shows for two seconds may be gone by then.
   */
  async open(page: Page, address = ''): Promise<void> {
    await page.goto(this.url + (address && `#${address}`), { waitUntil: 'domcontentloaded' })
    if (!address) return
    // The page itself looks in each frame, since some pages show for a moment only.
    await page.waitForFunction((home) => {
      const front = document.querySelector<HTMLElement>('[data-route]:not([inert])')
      return front && front.dataset.route !== home
    }, HOME)
  }
}

/** The backend carries out the next request to a path, but its answer gets lost. */
export const loseAnswer = (page: Page, path: string): Promise<unknown> =>
  page.route(
    `**${path}**`,
    async (route) => {
      await route.fetch()
      await route.abort()
    },
    { times: 1 },
  )

/**
 * Holds back the answers of a path. First wait for `asked()`, so that the request is under way on a slow machine too.
 * Then `letCome()` lets the answers come, and ends once the page has acted on them.
 */
export async function holdBack(page: Page, path: string) {
  let free = () => {}
  const freed = new Promise<void>((resolve) => (free = resolve))
  const requests: Request[] = []
  let waited = false
  await page.route(`**${path}**`, async (route) => {
    const request = route.request()
    requests.push(request)
    held.add(request)
    await freed
    held.delete(request)
    await route.continue()
  })
  return {
    async asked(): Promise<void> {
      await expect.poll(() => requests.length, { message: `requests for ${path}` }).toBeGreaterThan(0)
      waited = true
    },
    async letCome(): Promise<void> {
      if (!waited) throw new Error(`Wait for asked() first: nobody may have asked for ${path} yet`)
      free()
      for (const request of requests) await (await request.response())?.finished()
      await rest(page)
    },
  }
}

/** The address from which the page awaits an answer, unless a test holds that answer back. */
export const awaitedAddress = (page: Page): string | undefined =>
  [...underWay.get(page.context())!].find((request) => !held.has(request))?.url()

/** Waits until the page has nothing left to do by itself. An answer may have led to another request. */
export async function rest(page: Page): Promise<void> {
  const idle = () => new Promise((resolve) => requestIdleCallback(resolve, { timeout: 1000 }))
  const awaited = async () => {
    for (let turn = 0; turn < 2; turn += 1) await page.evaluate(idle)
    return awaitedAddress(page)
  }
  await expect.poll(awaited).toBeUndefined()
}

/** Collects errors: "uncaught" ones, and "not drawn" ones of a component, whose part of the screen is then missing. */
export function errorsOf(page: Page): string[] {
  const errors: string[] = []
  const note = (kind: string, text = '') => errors.push(`${kind}: ${text.split('\n', 2).join('')}`)
  page.on('pageerror', ({ stack }) => note('uncaught', stack))
  page.on('console', (line) => {
    if (line.type() === 'error' && !line.text().startsWith('Failed to load')) note('not drawn', line.text())
  })
  return errors
}

/** Service workers are blocked, since storing the app's files for later starts would only slow tests down. */
const phone = {
  viewport: { width: 390, height: 844 },
  hasTouch: true,
  reducedMotion: 'reduce',
  serviceWorkers: 'block',
} as const

/** A phone on which the app was used before. */
export async function newPhone(
  browser: Browser,
  sandbox: TestSandbox,
  options: BrowserContextOptions = {},
): Promise<Page> {
  const context = await browser.newContext({ ...phone, ...options })
  context.setDefaultTimeout(PATIENCE)
  const page = await context.newPage()
  // Nothing can be tapped while pages change. Playwright would scroll meanwhile, even to the next tab.
  await page.addLocatorHandler(page.locator('.stack.changing'), async () => {})
  const requests: Request[] = []
  logRequests.set(page, requests)
  page.on('request', (request) => request.url().includes('/logstores/') && requests.push(request))
  const waiting = new Set<Request>()
  underWay.set(context, waiting)
  context.on('request', (request) => AWAITED.includes(request.resourceType()) && waiting.add(request))
  context.on('requestfinished', (request) => waiting.delete(request))
  context.on('requestfailed', (request) => waiting.delete(request))
  await sandbox.keep(page, usedBefore)
  return page
}

export const test = base
  .extend('browser', { scope: 'worker' }, async ({}, { onCleanup }) => {
    const browser = await chromium.launch({ executablePath: executablePath() })
    onCleanup(() => browser.close())
    return browser
  })
  .extend('running', { scope: 'worker' }, async ({}, { onCleanup }) => {
    const running = await startSandbox(0, () => builtApp(inject('built')))
    onCleanup(running.stop)
    return running
  })
  .extend('sandbox', async ({ running }) => {
    const sandbox = new TestSandbox(running.url)
    await sandbox.steer('reset', {})
    return sandbox
  })
  /** An unexpected error in the page fails the test. */
  .extend('page', async ({ browser, sandbox }, { onCleanup }) => {
    const page = await newPhone(browser, sandbox)
    const errors = errorsOf(page)
    onCleanup(async () => {
      await page.context().close()
      expect(errors).toEqual([])
    })
    return page
  })
