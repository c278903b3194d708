// @vitest-environment node
import { once } from 'node:events'
import { request, type IncomingMessage } from 'node:http'
import { networkInterfaces } from 'node:os'
import { setTimeout as wait } from 'node:timers/promises'
import { afterAll, beforeEach, expect, test } from 'vitest'
import { WebSocket } from 'ws'
import { startSandbox } from './server'

/**
 * One server on a free port serves the whole file. Its app answers false to each request, so
 * whatever the sandbox does not take itself falls through to the services.
 */
const sandbox = await startSandbox(0, () => async () => false)
const address = (path: string) => sandbox.url + path.slice(1)

const get = async (path: string) => (await fetch(address(path))).json()
const post = async (path: string, body: unknown = {}) =>
  (await fetch(address(path), { method: 'POST', body: JSON.stringify(body) })).json()
const steer = (call: string, body?: unknown) => post(`/_sandbox/${call}`, body)

// The tests share one server, so rules, recorded requests and device settings of one test would
// otherwise change the next.
beforeEach(() => steer('reset'))
afterAll(() => sandbox.stop())

test('the list of requests holds what the app sent, without the steering calls', async () => {
  await fetch(address('/logstores/event/track?APIVersion=0.6.0'), {
    method: 'POST',
    headers: { 'X-Kind': 'log' },
    body: '{"__logs__":[]}',
  })
  // This second request is there to be filtered out by the path below, and to show up in the full
  // list after it.
  await get('/public-ip?format=json')
  expect(await get('/_sandbox/requests?path=/logstores')).toEqual([
    {
      method: 'POST',
      path: '/logstores/event/track',
      query: { APIVersion: '0.6.0' },
      headers: expect.objectContaining({ 'x-kind': 'log' }),
      body: { __logs__: [] },
      at: expect.any(Number),
    },
  ])
  const all = (await get('/_sandbox/requests')) as { path: string }[]
  // The calls to /_sandbox/ that steer and read the list are missing here, because `serve` answers
  // them before `answer` records anything.
  expect(all.map(({ path }) => path)).toEqual(['/logstores/event/track', '/public-ip'])
})

test('an unknown path answers 404 and names itself in the envelope', async () => {
  // No service fits either path, and the app of this test has no files, so both end at the last
  // refusal of `answerBackend`, whose `msg` holds method and path.
  for (const path of ['/tour/nowhere', '/assets/gone.js']) {
    const answer = await fetch(address(path))
    expect(answer.status).toBe(404)
    expect(await answer.json()).toMatchObject({ status: 404, msg: expect.stringContaining(path) })
  }
})

test.for([
  ['127.0.0.1:8080', 200],
  ['[::1]:8080', 200],
  ['laptop.local:8080', 200],
  ['app.foreign.test:8080', 403],
] as const)('a request to the host "%s" gets status %i', async ([host, status]) => {
  // The connection still goes to localhost. Just the Host header differs, and that is what the
  // server judges by.
  const asked = request(address('/public-ip'), { headers: { host } }).end()
  const [answer] = (await once(asked, 'response')) as [IncomingMessage]
  // `resume` throws the unread body away, so that the connection can finish, and returns the
  // answer itself.
  expect(answer.resume().statusCode).toBe(status)
})

/**
 * The first IPv4 address that leads out of this machine. Without a network it is undefined, and
 * the test below is skipped.
 */
const inNetwork = Object.values(networkInterfaces())
  .flat()
  .find((one) => one?.family === 'IPv4' && !one.internal)

test.runIf(inNetwork)('other machines reach the sandbox only if its host allows it', async ({ onTestFinished }) => {
  const open = await startSandbox(0, () => async () => false, '0.0.0.0')
  // This stops the second server even when an expectation fails. `stop` can be handed over bare
  // because it does not use `this`.
  onTestFinished(open.stop)
  const fromOutside = ({ url }: typeof open) => fetch(`${url.replace('localhost', inNetwork!.address)}public-ip`)
  expect((await fromOutside(open)).status).toBe(200)
  await expect(fromOutside(sandbox)).rejects.toThrow()
})

test.for([
  ['courseArticle/1005/9501,9502', 'newKnowledge/article/courseArticle?id=1005&collectIds=9501'],
  ['courseVideo/9507/1061', 'newKnowledge/courseDetail/newCourseDetail?id=9507&courseId=1061'],
  ['courseVideo/0/1061', 'newKnowledge/courseDetail/newCourseDetail?videoid=1061'],
  ['exploreDetail/7/鄱阳湖', 'explore/exploreDetail?id=7'],
])('the share link %s leads to its page, also from another web site', async ([link, page]) => {
  // The foreign origin would normally get a 403 for such a path. Share links escape that because
  // `serve` looks for them before it checks the origin.
  const headers = { origin: 'http://other.test' }
  const answer = await fetch(address(`/${link}`), { headers, redirect: 'manual' })
  expect([answer.status, answer.headers.get('location')]).toEqual([302, `/#/pages/${page}`])
})

test('the rule with the longest path wins, then the latest; a path alone restores the usual answer', async () => {
  const usual = await get('/public-ip')
  await steer('answers', { path: '/public', body: 'long' })
  await steer('answers', { path: '/', body: 'short' })
  // This rule has the longest path of the three, but it is for POST and must not touch the GET
  // requests below.
  await steer('answers', { path: '/public-ip', method: 'POST', body: 'other method' })
  const told = async () => (await fetch(address('/public-ip'))).text()
  // Both '/public' and '/' fit '/public-ip'. The longer one wins although the shorter one came
  // later.
  expect(await told()).toBe('long')

  await steer('answers', { path: '/public', body: 'once', times: 1 })
  // The rule for one time is newer than 'long' and has the same path, so it wins once. Then it is
  // used up and 'long' answers again.
  expect([await told(), await told()]).toEqual(['once', 'long'])

  await steer('answers', { path: '/public' })
  // The usual answer is back although the rule for '/' was not withdrawn, so a path alone does
  // more than uncover the next shorter rule.
  expect(JSON.parse(await told())).toEqual(usual)
  expect(await steer('answers', {})).toEqual({ error: '"path" is missing' })
})

test('a steered answer can fail, come late or never come', async () => {
  await steer('answers', { path: '/public-ip', status: 503, delay: 60 })
  const asked = Date.now()
  const late = await fetch(address('/public-ip'))
  expect(late.status).toBe(503)
  // The limit is one below the delay of 60, since timers and `Date.now()` run on different clocks
  // and rounding can lose a millisecond.
  expect(Date.now() - asked).toBeGreaterThanOrEqual(59)

  await steer('answers', { path: '/public-ip', drop: true })
  // A dropped request gets bytes that are not HTTP, so fetch fails at once rather than waiting for
  // a timeout.
  await expect(fetch(address('/public-ip'))).rejects.toThrow()
})

test('partners answer as steered, then as usual', async () => {
  const ask = () => post('/partners/signIn/carrierCheck', [])
  const error = { code: 30006, message: 'no' }
  await steer('partners', { port: 'signIn', method: 'carrierCheck', error, times: 1 })
  // The calls run one after the other, as the list awaits each in turn. The first uses up the
  // rule, the second gets the usual null.
  expect([await ask(), await ask()]).toEqual([{ error }, { result: null }])
  await steer('device', { networkType: 'none' })
  // No rule is left here. The usual answer fails by itself, because `carrierCheck` reads the
  // network type from the device profile.
  expect(await ask()).toMatchObject({ error: { code: 30005 } })
  expect(await post('/partners/signIn/nothing', [])).toMatchObject({ error: { code: 'unavailable' } })
})

/** Acts as the app: collects the events of its ports and acknowledges them. */
async function followEvents(heard: unknown[]): Promise<() => void> {
  const stop = new AbortController()
  const { body } = await fetch(address('/partners/events'), { signal: stop.signal })
  const follow = async () => {
    for await (const chunk of body!) {
      // One chunk can bring several events, for example those that waited for the app, so all
      // matches in it are handled.
      for (const [, id, data] of new TextDecoder().decode(chunk).matchAll(/id: (\d+)\ndata: (.*)\n/g)) {
        // The pause makes the app slow on purpose. A push that answered before the acknowledgement
        // would return while `heard` still lacks its event.
        await wait(50)
        heard.push(JSON.parse(data!))
        await fetch(address('/partners/events'), { method: 'POST', body: id })
      }
    }
  }
  // Aborting the stream makes the loop reject. Without this catch the test run would report an
  // unhandled rejection.
  follow().catch(() => {})
  return () => stop.abort()
}

test('a push waits for the app; once the app runs, a push has taken effect before the call answers', async () => {
  const push = (id: number, tap = false) => steer('push', { title: 't', content: 'c', payload: { id }, tap })
  const event = (type: string, payload: unknown) => ({
    port: 'push',
    event: { type, data: { title: 't', content: 'c', payload } },
  })
  // No app listens yet, so this call has to return without an acknowledgement, or the test would
  // hang here.
  await push(1)
  const heard: unknown[] = []
  const leave = await followEvents(heard)
  await steer('device', { platform: 'ios' })
  await push(2, true)
  // There is no wait before this check: the second push returns after its event was acknowledged,
  // and the first event came earlier on the same stream. The first payload arrives as text, the
  // second, on iOS and tapped, as an object.
  expect(heard).toEqual([event('receive', '{"id":1}'), event('click', { id: 2 })])
  leave()
})

test('a message reaches the sockets of its user', async () => {
  const socket = new WebSocket(address('/webSocket/7').replace('http', 'ws'))
  // The listener is in place before the message is sent, since an event without a listener is
  // lost.
  const received = new Promise((resolve) => socket.once('message', (text) => resolve(JSON.parse(String(text)))))
  await steer('socket', { uid: 7, from: '官方', text: { id: 1 } })
  // An object given as `text` arrives as JSON text within the JSON message, so one parse leaves it
  // a string.
  expect(await received).toEqual({ from: '官方', text: '{"id":1}' })
  socket.close()
})

test('a file that was uploaded in slices can be read whole or in part', async () => {
  const put = (query: string, body: string) =>
    fetch(address(`/bucket/upload/7/a.mp4${query}`), { method: 'PUT', headers: { 'Content-Type': 'video/mp4' }, body })
  const begun = await fetch(address('/bucket/upload/7/a.mp4?uploads'), {
    method: 'POST',
    headers: { 'Content-Type': 'video/mp4' },
  })
  const [, id] = /<UploadId>(.*)<\/UploadId>/.exec(await begun.text())!
  // The second slice goes first on purpose: the file must follow the part numbers, not the order
  // of arrival.
  await put(`?partNumber=2&uploadId=${id}`, 'world')
  await put(`?partNumber=1&uploadId=${id}`, 'hello ')
  await fetch(address(`/bucket/upload/7/a.mp4?uploadId=${id}`), { method: 'POST' })

  // The file was sent to /bucket/ and is read under /content/. `keyOf` drops the first part of
  // either path, which leaves the same key.
  const read = (headers = {}) => fetch(address('/content/upload/7/a.mp4'), { headers })
  const whole = await read()
  expect([whole.headers.get('content-type'), await whole.text()]).toEqual(['video/mp4', 'hello world'])
  const piece = await read({ Range: 'bytes=6-8' })
  // Both ends of a range count, so 6-8 means three bytes of the eleven: 'wor'.
  expect([piece.status, piece.headers.get('content-range'), await piece.text()]).toEqual([206, 'bytes 6-8/11', 'wor'])
})

test('a signed-in user can send a picture as a form and gets its address', async () => {
  const { token } = (await steer('session', { phone: '13912345678' })) as { token: string }
  const form = new FormData()
  form.append('file', new Blob(['picture'], { type: 'image/png' }), 'swan.png')
  // No Content-Type is set here, because fetch writes it itself together with the boundary that
  // separates the fields of the form.
  const upload = (headers = {}) => fetch(address('/sys/upload'), { method: 'POST', body: form, headers })
  expect((await upload()).status).toBe(401)
  const { link } = (await (await upload({ Authorization: `Bearer ${token}` })).json()) as { link: string }
  // `answerFormUpload` builds just a path that starts with /content/. The app must get a full
  // address, and the ending comes from the name of the file.
  expect(link).toMatch(/^http:.*\.png$/)
  expect(await (await fetch(link)).text()).toBe('picture')
})
