/*
 * These tests drive a port along both its routes: a method of the shell wins, and anything else
 * becomes a POST to the partners' host.
 */
import { expect, test, vi } from 'vitest'
import type { PushEvent } from './phoneShell'
import { definePort } from './port'
import { configurePlatform } from './settings'

test('a shell serves the calls that it has; the others go to the partners, or fail', async () => {
  window.phoneShell = { push: { requestPushClientId: async () => ({ cid: 'own' }) } }
  const { call } = definePort('push')
  expect(await call.requestPushClientId()).toEqual({ cid: 'own' })
  // `partnersUrl` is still '' at this point, so the call rejects before any `fetch`. Configuring
  // it earlier would break this expectation.
  await expect(call.setBadge(1)).rejects.toThrow('push/setBadge is not available here')

  configurePlatform({ partnersUrl: 'http://partners.test' })
  const asked = vi.fn<typeof fetch>(async () => new Response('{"result":"done"}'))
  vi.stubGlobal('fetch', asked)
  expect(await call.setBadge(1)).toBe('done')
  expect(asked).toHaveBeenCalledExactlyOnceWith('http://partners.test/push/setBadge', expect.anything())
})

test('a shell is asked for its events once, and what has happened before reaches who listens', async () => {
  vi.stubGlobal('reportError', console.error)
  const tap: PushEvent = { type: 'click', data: { title: '', content: '', payload: {} } }
  const on = vi.fn((tell: (event: PushEvent) => void) => tell(tap))
  window.phoneShell = { push: { on } }
  const [heard, heardToo] = [vi.fn(), vi.fn()]
  // The shell tells the tap while this first `on` is still connecting, before `heard` is
  // registered. The tap therefore waits in `early` until a timeout, by which time both listeners
  // are there.
  definePort('push').on(heard)
  definePort('push').on(heardToo)
  await vi.waitFor(() => expect(heardToo).toHaveBeenCalledExactlyOnceWith(tap))
  expect(heard).toHaveBeenCalledExactlyOnceWith(tap)
  expect(on).toHaveBeenCalledOnce()
})
