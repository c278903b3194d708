/*
 * Tests the shop client with `fetch` replaced, so that no request leaves the test. What callers
 * receive is checked together with the feedback state that the client changes: the toast, the open
 * loadings and the open questions.
 */
import { expect, test, vi } from 'vitest'
import { shopApiUrl, shopToken } from '@/config/settings'
import { feedback, loadings, questions } from '@/platform/feedback'
import { $http, getQnToken } from './shopClient'

const answering = (...bodies: object[]) => {
  // The bodies are used up in the order of the calls; each call after them fails like a lost
  // network.
  const fetch = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'))
  for (const body of bodies) fetch.mockResolvedValueOnce(Response.json(body))
  return fetch
}
const check = { isFactory: true }

test('the token goes with each request, and the loading stays until the last has ended', async () => {
  const fetch = answering(
    { code: 200, data: { visitPrefix: 'https://pictures.test/', token: 'once' } },
    { success: true },
  )
  const ticket = new Promise((resolve) => getQnToken(resolve))
  const other = $http.get('api/other', { page: 1 })
  // Checked before anything is awaited, while both requests are still running.
  expect(loadings).toMatchObject(Array(2).fill({ text: '加载中', mask: true }))
  expect(await ticket).toMatchObject({ visitPrefix: 'https://pictures.test/', token: 'once', region: 'SCN' })
  // Without `isFactory` the answer arrives whole instead of its `data` alone.
  expect(await other).toEqual({ success: true })
  expect(loadings).toEqual([])
  expect(fetch.mock.calls[1]).toMatchObject([
    `${shopApiUrl}/api/other?page=1`,
    { headers: { token: `Bearer ${shopToken}` } },
  ])
})

test('refusals tell why; a missing login is asked for once', async () => {
  // The login codes are compared as texts, so the text 1000 and the number 1100 both ask for a
  // login. Nobody answers the first question, so the second refusal opens no other.
  answering({ code: 5, info: '库存不足' }, { code: '1000', msg: '请登录' }, { code: 1100, msg: '请登录' })
  await expect($http.get('a', {}, check)).rejects.toEqual({ statusCode: 0, errMsg: '【request】库存不足' })
  expect(feedback.toast?.text).toBe('库存不足')
  await Promise.allSettled([$http.get('a', {}, check), $http.get('b', {}, check)])
  expect(questions).toHaveLength(1)
  // The three bodies are used up, so this call meets the network error, which is reported with -1
  // instead of the 0 of a refusal.
  await expect($http.get('c')).rejects.toMatchObject({ statusCode: -1 })
  expect(feedback.toast?.text).toBe('网络错误，请检查一下网络')
})

test('no file is sent when one of them may not go', async () => {
  const fetch = answering()
  const picture = { path: '_tmp/a', fileType: 'image', size: 10 } as const
  const clip = { path: '_tmp/b', fileType: 'video', size: 10, duration: 2.9 } as const
  // All files are checked before the first upload starts, so the clip of 2.9 seconds, under the
  // minimum of 3, also holds back the valid picture before it.
  await expect($http.upload([picture, clip])).rejects.toMatchObject({
    errMsg: '【request】视频长度不足3秒，请重新上传',
  })
  // A size of 10 exceeds the limit of 9. This limit applies to images only.
  await expect($http.upload([picture], { maxSize: 9 })).rejects.toMatchObject({ statusCode: 0 })
  expect(fetch).not.toHaveBeenCalled()
})
