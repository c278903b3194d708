/*
 * Holds back the answer of a stubbed `fetch` to follow a payment past its rejection. Waiting alone
 * ends nothing; the time counts from the user's return.
 */
import { expect, test, vi } from 'vitest'
import { startLifecycle } from './lifecycle'
import type { WechatOrder } from './phoneShell'
import { payWithWechat } from './payment'
import { settings } from './settings'

test('a payment that brings no answer ends some time after the user has come back; a late one is heard', async () => {
  vi.useFakeTimers()
  settings.partnersUrl = '/partners'
  let answer = (_: Response) => {}
  vi.stubGlobal('fetch', () => new Promise<Response>((resolve) => (answer = resolve)))
  // Has to run before the payment, so that the `visibilitychange` below is taken as a return.
  startLifecycle({}, () => undefined, () => {}) // prettier-ignore
  const [ended, taken] = [vi.fn(), vi.fn()]
  payWithWechat({} as WechatOrder, taken).catch(ended)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(ended).not.toHaveBeenCalled()
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.advanceTimersByTimeAsync(5000)
  expect(ended).toHaveBeenCalledWith(expect.objectContaining({ message: expect.stringContaining('请以订单状态为准') }))
  // The promise has been rejected by now, yet the answer still runs `taken`.
  answer(new Response('{"result":null}'))
  await vi.waitFor(() => expect(taken).toHaveBeenCalledOnce())
})
