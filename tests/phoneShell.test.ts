import { test } from './support/app'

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
