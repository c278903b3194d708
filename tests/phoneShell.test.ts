import { vi } from 'vitest'
import { expect, test } from './support/app'
import { button, expectPage } from './support/forms'

declare global {
  interface Window {
    quit(): Promise<void>
  }
}

test('a notification that was tapped before a phone shell started the app opens its page', async ({
  page,
  sandbox,
}) => {
  await page.addInitScript(() => {
    const data = { title: '天鹅回来了', content: '', payload: { kind: 'landmark', id: 7 } }
    window.phoneShell = { device: { consent: true }, push: { on: (tell) => tell({ type: 'click', data }) } }
  })
  await sandbox.steer('device', { consent: false })
  await sandbox.open(page)
  await page.waitForURL('**/#/pages/explore/exploreDetail?id=7')
})

test('a phone shell ends the app, which starts afresh when the shell has only put it aside', async ({
  page,
  sandbox,
}) => {
  const quit = vi.fn()
  await page.exposeFunction('quit', quit)
  await page.addInitScript(() => void (window.phoneShell = { app: { quit: () => window.quit() } }))
  const hasQuit = (times: number) => expect.poll(() => quit.mock.calls.length).toBe(times)
  const comeBack = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))

  await sandbox.steer('device', { consent: false })
  await sandbox.open(page)
  await button(page, '不同意并退出APP').click()
  await hasQuit(1)
  await comeBack()
  await button(page, '同意').click()
  await button(page, '我的').click()
  await expectPage(page, 'user/User/index')
  await page.goBack()
  await hasQuit(2)
  await comeBack()
  await button(page, '首页').waitFor()
})
