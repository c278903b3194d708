import type { Browser } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startSandbox, type RunningSandbox } from '../sandbox/server'
import { addProbe, launchBrowser } from './support/browser'

let sandbox: RunningSandbox
let browser: Browser
beforeAll(async () => {
  sandbox = await startSandbox(0, () => async () => false)
  browser = await launchBrowser()
})
afterAll(async () => {
  await browser.close()
  await sandbox.stop()
})

test('a small and a large file arrive whole, the large one in slices', async () => {
  const size = 11 * 1024 * 1024
  const page = await browser.newPage()
  await page.goto(`${sandbox.url}_sandbox/device`)
  await addProbe(page, 'uploadTwoFiles')
  expect(await page.evaluate(`probe.uploadTwoFiles(${size})`)).toEqual([
    { src: expect.stringMatching(/\/content\/upload\/.*\/cover\.png$/), type: 'image/png', size: 1000, whole: true },
    { src: expect.stringMatching(/\/content\/upload\/.*\/walk\.mp4$/), type: 'video/mp4', size, whole: true },
  ])

  const answer = await fetch(`${sandbox.url}_sandbox/requests?path=/bucket`)
  const sent = (await answer.json()) as { query: Record<string, string> }[]
  expect(sent.filter(({ query }) => query.partNumber)).toHaveLength(2)
})
