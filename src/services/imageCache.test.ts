// @vitest-environment node
import 'fake-indexeddb/auto'
import { expect, test, vi } from 'vitest'
import { ImgCache } from './imageCache'

test('a file is named by the digest of the whole address', () => {
  // Eighty characters exceed one 64-byte MD5 block, and the Chinese text checks that characters
  // beyond ASCII are hashed as UTF-8 bytes.
  for (const [text, digest] of [
    ['', 'd41d8cd98f00b204e9800998ecf8427e'],
    ['message digest', 'f96b697d7cb7938d525a2f31aaf161d0'],
    ['1234567890'.repeat(8), '57edf4a22be3c955ac49da2e2107b67a'],
    ['中文', 'a7bac2239fcdcb3a067903d8077c4a07'],
  ] as const) {
    expect(ImgCache.createFilePath(text)).toBe(`_doc/imgCache/${digest}`)
  }
})

test('a picture is found once its download has ended, and not after a failed one', async () => {
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    if (String(url).includes('lost')) throw new TypeError('Failed to fetch')
    return new Response('picture')
  })
  // The third address differs from the first only in its query, yet needs a file of its own.
  const urls = ['https://content.test/a.jpg', 'https://content.test/lost.jpg', 'https://content.test/a.jpg?imageInfo']
  expect(await ImgCache.getCache(urls[0]!)).toBeNull()
  // The first two calls start downloading at once. The other four leave three entries waiting,
  // since the repeated third address replaces itself, which makes five downloads at most.
  for (const url of [...urls, ...urls]) ImgCache.setCache(url)
  // `setCache` returns no promise, so the result has to be polled.
  await vi.waitFor(async () => expect(await ImgCache.getCache(urls[2]!)).toBe(ImgCache.createFilePath(urls[2]!)))
  expect(await ImgCache.getCache(urls[0]!)).toBe(ImgCache.createFilePath(urls[0]!))
  expect(await ImgCache.getCache(urls[1]!)).toBeNull()
  expect(fetch.mock.calls.length).toBeLessThan(6)
})
