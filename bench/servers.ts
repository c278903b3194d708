/*
 * Builds the app and the comparison pages, serves each build from a sandbox of its own and starts
 * one browser for both. The caller gets the addresses and has to call `stop` at the end, which
 * closes the browser before the servers. `reset` reaches the app's sandbox alone.
 */
import { rmSync } from 'node:fs'
import type { Browser } from 'playwright-core'
import { startSandbox } from '../sandbox/server'
import { builtApp } from '../sandbox/window/appFiles'
import { buildApp } from '../tests/support/build'
import { startBrowser } from './chromium'

/** A browser, and the addresses of the app and of the plain pages to which the app is compared. */
export interface Servers {
  browser: Browser
  app: string
  bare: string
  vant: string
  reset(): Promise<unknown>
  stop(): Promise<void>
}

async function serve(pages?: string[]) {
  const folder = await buildApp(pages)
  const files = builtApp(folder)
  // The server answers from `files`, so builtApp must have read the folder by now.
  rmSync(folder, { recursive: true })
  return startSandbox(0, () => files)
}

export async function startServers(): Promise<Servers> {
  const app = await serve()
  const plain = await serve(['bench/baseline/bare.html', 'bench/baseline/vant.html'])
  const browser = await startBrowser()
  return {
    browser,
    app: app.url,
    bare: `${plain.url}bench/baseline/bare.html`,
    vant: `${plain.url}bench/baseline/vant.html`,
    reset: () => fetch(`${app.url}_sandbox/reset`, { method: 'POST', body: '{}' }),
    async stop() {
      await browser.close()
      await app.stop()
      await plain.stop()
    },
  }
}
