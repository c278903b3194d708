import type { Browser } from 'playwright-core'
import { SLOWDOWN } from './chromium'

/**
 * A phone page without Playwright's watching. Playwright asks which code has sent each request. For that the browser
 * reads the app's whole script once more, which takes a tenth of the time until the first screen shows.
 */
export interface UnwatchedPage {
  open(url: string): Promise<void>
  /** Runs a function in the page and answers its result. */
  evaluate<Given extends unknown[], Answer>(
    run: (...given: Given) => Answer | Promise<Answer>,
    ...given: Given
  ): Promise<Answer>
  close(): Promise<void>
}

/** Skips two steps of the first start: the question for interests, and storing the app's files on the phone. */
function prepare(): void {
  if (location.protocol !== 'data:') localStorage.setItem('interestFlag', 'true')
  Object.defineProperty(navigator, 'serviceWorker', { value: undefined })
}

/** Opens a page on a CPU slowed four times, with empty caches. */
export async function openUnwatchedPage(browser: Browser, moves = false): Promise<UnwatchedPage> {
  const session = await browser.newBrowserCDPSession()
  const { browserContextId } = await session.send('Target.createBrowserContext')
  const { targetId } = await session.send('Target.createTarget', { url: 'about:blank', browserContextId })
  const { sessionId } = await session.send('Target.attachToTarget', { targetId })
  const waiting = new Map<number, { resolve: (result: unknown) => void; reject: (error: Error) => void }>()
  session.on('Target.receivedMessageFromTarget', ({ message }) => {
    const { id, result, error } = JSON.parse(message) as { id?: number; result?: unknown; error?: { message: string } }
    const call = id === undefined ? undefined : waiting.get(id)
    if (error) call?.reject(new Error(error.message))
    else call?.resolve(result)
  })
  let last = 0
  function send<Answer>(method: string, params: object = {}): Promise<Answer> {
    const id = (last += 1)
    const answer = new Promise<unknown>((resolve, reject) => waiting.set(id, { resolve, reject }))
    const message = JSON.stringify({ id, method, params })
    return session.send('Target.sendMessageToTarget', { message, sessionId }).then(() => answer as Promise<Answer>)
  }

  await send('Page.enable')
  await send('Page.addScriptToEvaluateOnNewDocument', { source: `(${String(prepare)})()` })
  await send('Emulation.setDeviceMetricsOverride', { width: 390, height: 844, deviceScaleFactor: 2, mobile: true })
  await send('Emulation.setTouchEmulationEnabled', { enabled: true })
  const motion = moves ? 'no-preference' : 'reduce'
  await send('Emulation.setEmulatedMedia', { features: [{ name: 'prefers-reduced-motion', value: motion }] })
  await send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })

  return {
    async open(url) {
      await send('Page.navigate', { url })
    },
    async evaluate(run, ...given) {
      // tsx puts the names of inner functions beside them, with a helper that the page lacks.
      const names = 'const __name = (named) => named'
      const expression = `(async () => { ${names}; return (${String(run)})(...${JSON.stringify(given)}) })()`
      const { result, exceptionDetails } = await send<{
        result: { value: never }
        exceptionDetails?: { exception?: { description?: string } }
      }>('Runtime.evaluate', { expression, awaitPromise: true, returnByValue: true })
      if (exceptionDetails) throw new Error(exceptionDetails.exception?.description)
      return result.value
    },
    async close() {
      await session.send('Target.disposeBrowserContext', { browserContextId })
      await session.detach()
    },
  }
}
