/*
 * Checks what a page from elsewhere can do to the sandbox, and that uploaded files can't run
 * scripts when opened. A second server supplies the foreign origin, and the attempts run inside
 * its page, because the browser applies its cross-origin rules there and not in Node.
 */
import { startSandbox } from '../sandbox/server'
import { expect, test } from './support/app'

const PICTURE = 'content/scene/dawn-peaks-water-swan-1.jpg?imageView2/2/w/40'

test('a page of another origin can read pictures, but can read and change nothing else', async ({
  browser,
  sandbox,
  onTestFinished,
}) => {
  const other = await startSandbox(0, () => async () => false)
  onTestFinished(other.stop)
  const page = await browser.newPage()
  onTestFinished(() => page.close())
  await page.goto(`${other.url}settle`)

  // A fetch rejects when the browser withholds the answer, and that becomes "refused". A readable
  // answer gives its status.
  const read = (path: string) =>
    page.evaluate(
      (address) =>
        fetch(address).then(
          ({ status }) => status,
          () => 'refused',
        ),
      sandbox.url + path,
    )
  expect(await read(PICTURE)).toBe(200)
  for (const path of ['', '_sandbox/requests', 'public-ip']) expect(await read(path)).toBe('refused')

  const outcomes = await page.evaluate(async (url) => {
    // In no-cors mode the browser sends such a plain POST without asking first and hides the
    // answer. Success can therefore only be judged by its effect, which is why the recorded
    // requests and the device are examined afterwards.
    const send = (path: string) => fetch(url + path, { method: 'POST', mode: 'no-cors', body: '{"platform":"ios"}' })
    await Promise.all([send('_sandbox/device'), send('tour/api/brief')])
    const opened = ['_sandbox/notices', 'webSocket/7'].map(
      (path) =>
        new Promise((resolve) => {
          // Replacing the first "http" turns an http address into a ws one. Whichever event fires
          // first settles the promise.
          const socket = new WebSocket(url.replace('http', 'ws') + path)
          socket.onopen = () => resolve('open')
          socket.onerror = () => resolve('refused')
        }),
    )
    return Promise.all(opened)
  }, sandbox.url)
  expect(outcomes).toEqual(['refused', 'refused'])
  expect(await sandbox.requests('/')).toEqual([])
  const device = await fetch(`${sandbox.url}_sandbox/device`)
  // The foreign page tried to set ios, so android shows that the attempt changed nothing.
  expect(await device.json()).toMatchObject({ platform: 'android' })
})

test('uploaded files run no scripts', async ({ browser, sandbox, onTestFinished }) => {
  const page = await browser.newPage()
  onTestFinished(() => page.close())
  // If the script ran, it would give the root element an id, so a missing id proves that it did
  // not. Each file is opened as a document of its own, where an SVG could run scripts too.
  const script = '<script>document.documentElement.id = "ran"</script>'
  for (const [name, type, body] of [
    ['page.html', 'text/html', `<!doctype html>${script}`],
    ['drawing.svg', 'image/svg+xml', `<svg xmlns="http://www.w3.org/2000/svg">${script}</svg>`],
  ] as const) {
    await fetch(`${sandbox.url}bucket/upload/7/${name}`, { method: 'PUT', headers: { 'Content-Type': type }, body })
    await page.goto(`${sandbox.url}content/upload/7/${name}`)
    expect(await page.locator(':root').getAttribute('id')).toBeNull()
  }
})
