/*
 * Runs the web app inside a pretended phone shell and checks consent, push, quitting, the album
 * and permissions. The tests put a window.phoneShell with just the parts they need into an init
 * script, which the browser runs before the app's own code, so it has to be added before the
 * sandbox opens the page. Where the test must observe a call, exposeFunction links a function on
 * window to a spy on the test's side.
 */
import { vi } from 'vitest'
import { expect, test } from './support/app'
import { button, expectPage } from './support/forms'

/**
 * exposeFunction adds these two at run time. Calls cross from the browser to the test process, so
 * both return promises.
 */
declare global {
  interface Window {
    quit(): Promise<void>
    save(picture: string): Promise<void>
  }
}

test('a notification that was tapped before a phone shell started the app opens its page', async ({
  page,
  sandbox,
}) => {
  await page.addInitScript(() => {
    const data = { title: '天鹅回来了', content: '', payload: { kind: 'landmark', id: 7 } }
    // The listener is called the moment it is registered, as for a tap that happened before the
    // app was listening.
    window.phoneShell = { device: { consent: true }, push: { on: (tell) => tell({ type: 'click', data }) } }
  })
  // The sandbox's device has not consented but the shell reports consent, and the landmark must
  // open without a tap on 同意.
  await sandbox.steer('device', { consent: false })
  await sandbox.open(page)
  await page.waitForURL('**/#/pages/explore/exploreDetail?id=7')
})

test('the question of the first start shows in front of the splash of a phone shell', async ({ page, sandbox }) => {
  await page.addInitScript(() => {
    const splash = document.createElement('dialog')
    // The body does not exist yet when an init script runs, hence the wait. A modal dialog makes
    // the rest of the page inert, so 同意 can be tapped only if the splash closes or the question is
    // a modal opened above it.
    document.addEventListener('DOMContentLoaded', () => document.body.appendChild(splash).showModal())
    window.phoneShell = { app: { closeSplash: async () => splash.remove() } }
  })
  await sandbox.steer('device', { consent: false })
  await sandbox.open(page)
  await button(page, '同意').click()
  await button(page, '首页').waitFor()
})

test('pushes find a phone whose shell has learned its id only after the first start', async ({ page, sandbox }) => {
  await page.addInitScript(() => {
    const push = { requestPushClientId: async () => ({ cid: 'C' }) }
    window.phoneShell = { device: { consent: true, deviceId: 'D' }, push }
  })
  // An array given to toMatchObject must match in length and order, so the bodies listed are the
  // complete sequence of requests to that path.
  const hears = (path: string, ...bodies: unknown[]) =>
    expect.poll(() => sandbox.requests(path)).toMatchObject(bodies.map((body) => ({ body })))

  await sandbox.open(page)
  await hears('/partners/cloud/cloudDevice.addPushClientid', ['D', 'C'])
  await page.reload()
  // The first start reports the device before the shell's id is known, with an empty string. The
  // start after the reload sends 'C', and both requests are still in the sandbox's list.
  await hears('/tour/remote/device/addOrUpdate', { pushClientId: '' }, { pushClientId: 'C' })
})

test('a phone shell ends the app, which starts afresh when the shell has only put it aside', async ({
  page,
  sandbox,
}) => {
  const quit = vi.fn()
  await page.exposeFunction('quit', quit)
  // window.quit is looked up when the shell's quit is called, not when the script runs.
  await page.addInitScript(() => void (window.phoneShell = { app: { quit: () => window.quit() } }))
  const hasQuit = (times: number) => expect.poll(() => quit.mock.calls.length).toBe(times)
  // The page stays visible throughout, so the event alone plays the app's return to the
  // foreground.
  const comeBack = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))

  await sandbox.steer('device', { consent: false })
  await sandbox.open(page)
  await button(page, '不同意并退出APP').click()
  await hasQuit(1)
  await comeBack()
  await button(page, '同意').click()
  await button(page, '我的').click()
  await expectPage(page, 'user/User/index')
  // Going back from the 我的 tab ends the app a second time, and coming back then starts on the home
  // tab.
  await page.goBack()
  await hasQuit(2)
  await comeBack()
  await button(page, '首页').waitFor()
})

test('a picture goes into the album of the phone, once the phone’s settings allow it', async ({ page, sandbox }) => {
  // The first save is rejected and later ones resolve. Of the three taps on 保存图片, the first ends
  // at the settings, the second in 保存失败 and the third in success.
  const save = vi.fn().mockRejectedValueOnce(new Error('The album is full'))
  await page.exposeFunction('save', save)
  await page.addInitScript(() => {
    // Opening the settings flips this flag. Until then check says denied and request says blocked,
    // which makes the app offer 去设置.
    let allowed = false
    window.phoneShell = {
      permissions: {
        check: async () => (allowed ? 'granted' : 'denied'),
        request: async () => (allowed ? 'granted' : 'blocked'),
      },
      settings: { open: async () => void (allowed = true) },
      album: { save: (picture) => window.save(picture) },
    }
  })
  await sandbox.open(page, '/pages/naturalCalendar/newList?id=41020')
  await button(page, '保存图片').click()
  await button(page, '去设置').click()
  await button(page, '保存图片').click()
  await page.getByText('保存失败').waitFor()
  await button(page, '保存图片').click()
  await page.getByText('图片保存成功').waitFor()
  expect(save).toHaveBeenLastCalledWith(expect.stringMatching(/^data:image\/\w+;base64,./))
})

test('a picker still opens when the user has thought about the permission for long', async ({ page, sandbox }) => {
  await page.addInitScript(() => {
    // Browsers forget a tap after five seconds.
    Object.defineProperty(navigator, 'userActivation', { value: { isActive: false } })
    window.phoneShell = { permissions: { check: async () => 'undetermined', request: async () => 'granted' } }
  })
  await sandbox.open(page, '/pages/dynamicUpload/dynamicUpload')
  await button(page, '图片上传').click()
  await button(page, '相册选取').click()
  // Waiting starts before the tap, since the chooser could otherwise open unnoticed.
  const opened = page.waitForEvent('filechooser')
  await button(page, '继续').click()
  await opened
})
