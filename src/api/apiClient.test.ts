/*
 * Tests the API client against a stubbed `fetch`, so nothing goes over the network. Each test
 * first calls `start` for a client with fresh modules, then sets the answers on `fetched` and
 * reads the requests back through `sent`. Many tests change the login while a request is under
 * way, by doing so inside the mocked answer. Modules, stored values and mocks are reset between
 * tests, since a login or an open question would otherwise leak into the next one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { path } from '@/platform/address'

const HOUR = 3_600_000
const fetched = vi.fn<(url: string, init: RequestInit) => Promise<Response>>()
/**
 * A body can be read only once, so the mocks build a new response for each call.
 */
const answered = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status })
/**
 * The backend's own status travels in the body, apart from the HTTP status, and the two may
 * differ.
 */
const envelope = (status: number, msg = '', data: unknown = null) => ({ status, msg, data })
const sent = () => fetched.mock.calls.map(([url, { headers }]) => ({ url: new URL(url), headers }))

/** Starts a fresh client, as the app does when it starts. */
async function start(online = true) {
  // Must come before the imports below. They then share one new set of modules, whereas a static
  // import at the top would give another store than the client uses.
  vi.resetModules()
  // Set before the client starts, because starting offline already shows a toast.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(online)
  const { apiClient, startApiClient } = await import('./apiClient')
  const { session } = await import('@/services/session')
  const { useAppStore } = await import('@/store')
  const { feedback, questions } = await import('@/platform/feedback')
  await startApiClient(session)
  const store = useAppStore()
  // The uid matters: the client lets a call go on under a new token of the same user, but not
  // under another user.
  const logIn = (uid: number, login: Parameters<typeof store.login>[0]) => {
    store.login(login)
    store.setUserInfo({ uid })
  }
  return { apiClient, store, logIn, feedback, questions }
}

beforeEach(() => {
  localStorage.clear()
  // The timeout test leaves fake timers behind.
  vi.useRealTimers()
  vi.spyOn(console, 'warn').mockReturnValue()
  // The reset also drops one-time answers that an earlier test didn't use up.
  fetched.mockReset().mockImplementation(async () => answered(envelope(200)))
  vi.stubGlobal('fetch', fetched)
})

test('a call carries the installation id, and the token only when it needs a login', async () => {
  const { apiClient, store } = await start()
  store.login('abc')
  await apiClient.get('/a', {}, { login: false, headers: { own: '1' } })
  await apiClient.get('/a', { id: 5, no: null }, { headers: { own: '1' } })
  await apiClient.post('/a', { id: 5 })
  const [open, signedIn, posted] = sent()
  const imei = expect.stringMatching(/^[\da-f]{32}$/)
  expect(open).toMatchObject({ url: { search: '' }, headers: { imei } })
  // The own header was passed to this call, too, and is left out along with the token.
  expect(Object.keys(open!.headers!)).toEqual(['imei'])
  expect(signedIn).toMatchObject({ url: { search: '?id=5' }, headers: { imei, own: '1', Authorization: 'Bearer abc' } })
  expect(posted!.url.search).toBe('')
  expect(fetched.mock.calls[2]![1].body).toBe('{"id":5}')
})

test('a value in a path cannot change which endpoint is called', async () => {
  const { apiClient } = await start()
  const open = { login: false }
  // Slashes and question marks in a value are encoded, so it stays one segment. The comma is kept.
  await apiClient.get(path`/detail/${'../../user/rename?name=X&x='}/${'3,4'}?from=${'a b'}`, {}, open)
  expect(sent()[0]!.url).toMatchObject({
    pathname: expect.stringMatching(/\/detail\/\.\.%2F\.\.%2Fuser%2Frename%3Fname%3DX%26x%3D\/3,4$/),
    search: '?from=a%20b',
  })
  // Encoding can't help with these two, since URL parsing resolves dot segments even when they are
  // encoded. The refusal has to come as a rejected promise, as an error thrown by `path` would end
  // the test before `expect` sees it.
  for (const id of ['.', '..']) await expect(apiClient.get(path`/detail/${id}`, {}, open)).rejects.toHaveProperty('msg')
  expect(sent()).toHaveLength(1)
})

test.each([
  [
    'an envelope that refuses, without a modal',
    () => answered(envelope(403, '不行')),
    { msg: '不行', err: { status: 403 } },
  ],
  ['another success than 200', () => answered(envelope(200, '稍后'), 201), { msg: '稍后' }],
  ['an empty body', () => answered(null), { msg: undefined, err: {} }],
  ['no answer', () => Promise.reject(new TypeError()), { msg: '请检查网络情况', code: 0 }],
  ['half an answer', () => new Response('{"status":200,"da'), { msg: '请检查网络情况', code: 0 }],
  ['an HTTP error', () => answered(envelope(1, '坏了'), 500), { status: 500, response: { data: { msg: '坏了' } } }],
])('rejects with %s', async (_, answer, rejection) => {
  const { apiClient, questions } = await start()
  // Calling `answer` in here makes a rejected promise look like a failed fetch.
  fetched.mockImplementation(async () => answer())
  await expect(apiClient.get('/a', {}, { login: false })).rejects.toMatchObject(rejection)
  expect(questions).toHaveLength(0)
})

test('a call gives up after 30 seconds', async () => {
  const { apiClient } = await start()
  vi.useFakeTimers()
  // This fetch settles only through its signal, so the test passes only if the client aborts it.
  fetched.mockImplementation(
    (_, { signal }) => new Promise((_, reject) => signal!.addEventListener('abort', () => reject(new Error()))),
  )
  // The expectation is attached before the clock moves, so the rejection finds a handler. Code 1
  // tells a timeout from code 0, which stands for no usable answer.
  const call = expect(apiClient.get('/a', {}, { login: false })).rejects.toEqual({ msg: '请检查网络情况', code: 1 })
  await vi.advanceTimersByTimeAsync(30_000)
  await call
})

test('without a login the call is not sent, and the app remembers the page for the time after the login', async () => {
  const { apiClient, store } = await start()
  await expect(apiClient.get('/a')).rejects.toEqual({ msg: '未登录', toLogin: true })
  expect(fetched).not.toHaveBeenCalled()
  expect(store.isAuthorizationPage).toBe(true)
})

test('a login with less than a day left is renewed first', async () => {
  const { apiClient, store } = await start()
  // 25 hours are more than a day, so the call goes out alone. The 23 hours further down are less
  // and bring a renewal.
  store.login({ token: 'old', expires_time: Date.now() + 25 * HOUR })
  await apiClient.get('/a')
  expect(sent().map(({ url }) => url.pathname)).toEqual(['/a'])

  store.login({ token: 'old', expires_time: Date.now() + 23 * HOUR })
  fetched.mockImplementation(async (url) =>
    answered(
      envelope(200, '', url.includes('silentLogin') ? { token: 'new', expires_time: Date.now() + 99 * HOUR } : 1),
    ),
  )
  await apiClient.get('/a')
  // The skipped first request is that of the 25-hour login. The renewal carries the old token in
  // its query, and the call waits for the new one.
  const [, renewal, call] = sent()
  expect(renewal!.url.pathname + renewal!.url.search).toBe('/auth/api/oauth/silentLogin?token=Bearer%20old')
  expect(call!.headers).toMatchObject({ Authorization: 'Bearer new' })
  expect(store.token).toBe('new')
})

// The last column is the token that the call is sent with. Undefined means that it is rejected and
// never sent.
test.each([
  ['a renewal that fails leaves the login as it is', 'nothing', 'old'],
  ['a call goes on when its user logs in again meanwhile', 'same user', 'other'],
  ['a call of one user is not sent for another who logs in meanwhile', 'other user', undefined],
  ['a logout that comes meanwhile wins', 'logout', undefined],
])('%s', async (_, meanwhile, token) => {
  const { apiClient, store, logIn } = await start()
  // One hour left forces a renewal, which takes the one-time answer below. The call itself gets
  // the default answer.
  logIn(1, { token: 'old', expires_time: Date.now() + HOUR })
  fetched.mockImplementationOnce(async () => {
    await Promise.resolve()
    if (meanwhile === 'nothing') return answered(envelope(500))
    if (meanwhile === 'logout') store.logout()
    else logIn(meanwhile === 'same user' ? 1 : 2, 'other')
    // This token comes too late in each case that reaches it and must not replace what the store
    // holds by then.
    return answered(envelope(200, '', { token: 'late' }))
  })
  const call = apiClient.get('/a')
  // `OVER` is compared by identity, so it has to be imported after `start` has reset the modules.
  if (token) await call
  else await expect(call).rejects.toBe((await import('@/utils/errors')).OVER)
  // For an undefined token both sides are undefined, which proves that no second request went out.
  expect(sent()[1]?.headers).toEqual(token && expect.objectContaining({ Authorization: `Bearer ${token}` }))
  // The empty string of a logout isn't nullish, so `??` keeps it. The two logins fall through to
  // 'other'.
  expect(store.token).toBe({ nothing: 'old', logout: '' }[meanwhile] ?? 'other')
})

test('an answer reaches only the user who has asked', async () => {
  const { apiClient, store, logIn } = await start()
  const { OVER } = await import('@/utils/errors')
  const answerTo = (meanwhile: () => void) => {
    logIn(1, 'old')
    fetched.mockImplementationOnce(async () => {
      await Promise.resolve()
      meanwhile()
      return answered(envelope(200, '', 'own'))
    })
    return apiClient.get('/a')
  }
  // A new token of the same user doesn't matter, while another user or a logout makes the answer
  // void.
  await expect(answerTo(() => logIn(1, 'new'))).resolves.toMatchObject({ data: 'own' })
  await expect(answerTo(() => logIn(2, 'new'))).rejects.toBe(OVER)
  await expect(answerTo(() => store.logout())).rejects.toBe(OVER)
})

test('a call with an ended login is refused, and the login is renewed in the background', async () => {
  const { apiClient, store } = await start()
  store.login('old')
  // Written after the login, so that the store still holds a token whose time has run out.
  for (const key of ['login_status_expire_time', 'expires_time']) localStorage.setItem(key, String(Date.now() - 1))
  fetched.mockImplementation(async () => answered(envelope(200, '', { token: 'new' })))
  await expect(apiClient.get('/a')).rejects.toEqual({ msg: '未登录', toLogin: true })
  // Unlike a call without any login, this one doesn't make the app remember the page.
  expect(store.isAuthorizationPage).toBe(false)
  await vi.waitFor(() => expect(store.token).toBe('new'))
})

test('one modal tells of a lost login, and no other follows once the user has cancelled it', async () => {
  const { apiClient, store, questions, feedback } = await start()
  store.login('abc')
  fetched.mockImplementation(async () => answered(envelope(5109, '账号异常'), 401))
  // The three calls are refused together, yet only one question may come of it.
  const calls = [1, 2, 3].map(() => apiClient.get('/a'))
  expect((await Promise.allSettled(calls)).map(({ status }) => status)).toEqual(Array(3).fill('rejected'))
  expect(questions.map(({ content }) => content)).toEqual(['登录过期，请重新登录'])
  expect(feedback.toast?.text).toBe('账号异常')
  questions[0]!.answer(true)
  await vi.waitFor(() => expect(store.isLogin).toBe(false))

  fetched.mockImplementation(async () => answered(envelope(1), 403))
  const call = () => apiClient.get('/a').catch(() => {})
  store.login('abc')
  await call()
  // A single entry also shows that the answered question has left the list. A 403 has its own
  // text.
  expect(questions.map(({ content }) => content)).toEqual(['账号已在别的地方登录，请重新登录'])
  questions[0]!.answer(false)
  await vi.waitFor(() => expect(store.isLogin).toBe(false))
  await call()
  expect(questions).toHaveLength(0)
})

test('a login that was refused by mistake stays', async () => {
  const { apiClient, store, questions } = await start()
  store.login('abc')
  const refuse = async (login = true) => {
    fetched.mockImplementationOnce(async () => answered(envelope(1), 401))
    await apiClient.get('/a', {}, { login }).catch(() => {})
  }
  // A refused call that needed no login says nothing about the login, so no question appears.
  await refuse(false)
  expect(questions).toHaveLength(0)

  await refuse()
  // Set before the answer, because cancelling makes the client ask the backend about the token.
  // The value `true` confirms it, and the login stays.
  fetched.mockImplementationOnce(async () => answered(envelope(200, '', true)))
  questions[0]!.answer(false)
  await vi.waitFor(() => expect(sent().at(-1)!.url.search).toBe('?token=Bearer%20abc'))
  // The client may still be taking in that confirmation, so refusals are repeated until one raises
  // a question again.
  await vi.waitFor(async () => {
    await refuse()
    expect(questions).toHaveLength(1)
  })
  // The backend answers guests here, too, so it may not have looked at the login.
  await apiClient.get('/b')
  expect(questions).toHaveLength(1)
  // Success at the very endpoint that refused shows that the login works, and the question is
  // withdrawn.
  await apiClient.get('/a')
  expect(questions).toHaveLength(0)
  expect(store.isLogin).toBe(true)
})

test.each([true, false])('a late refusal leaves a login that has come since; call with login: %s', async (login) => {
  const { apiClient, store, logIn, questions } = await start()
  logIn(1, 'old')
  // The new login arrives before the refusal of the old one. The caller still gets its 401, but
  // the new token is not blamed.
  fetched.mockImplementationOnce(async () => {
    logIn(1, 'new')
    return answered(envelope(1), 401)
  })
  await expect(apiClient.get('/a', {}, { login })).rejects.toMatchObject({ status: 401 })
  expect(questions).toHaveLength(0)
  expect(store.token).toBe('new')
})

test('an app that started offline says so and shows no login modal', async () => {
  const { apiClient, questions, feedback } = await start(false)
  expect(feedback.toast?.text).toBe('未检测到网络，请正确连接网络')
  fetched.mockImplementation(async () => answered(envelope(1), 401))
  await expect(apiClient.get('/a', {}, { login: false })).rejects.toMatchObject({ status: 401 })
  expect(questions).toHaveLength(0)
})

test('a failed call is reported without its query', async () => {
  const { apiClient } = await start()
  const { configurePlatform } = await import('@/platform/settings')
  // Settings are a fresh module after `start`, so configuring them earlier would not reach this
  // client.
  configurePlatform({ usageUrl: '/usage' })
  const beacon = (navigator.sendBeacon = vi.fn())
  fetched.mockImplementation(async () => answered(envelope(1), 500))
  // The secret stands both in the address and in the parameters, and the report must drop both.
  await apiClient.get('/a?key=secret', { password: 'secret' }, { login: false }).catch(() => {})
  const [, report] = beacon.mock.calls[0] as [string, string]
  expect(JSON.parse(report)).toMatchObject({ data: { path: '/a', method: 'GET', status: 500 } })
  expect(report).not.toContain('secret')
})
