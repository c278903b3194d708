/*
 * Covers the keys under which files are stored and what the callbacks hear, with the object
 * storage mocked. The module builds its key prefix once, while it loads, so the clock and the user
 * are set before it is imported. The tests then share that prefix.
 */
import { expect, test, vi } from 'vitest'
import { contentUrl } from '@/config/settings'
import * as objectStorage from '@/platform/objectStorage'
import { PlatformError } from '@/platform/port'
import { storage } from '@/platform/storage'

vi.mock('@/platform/objectStorage')
const stored = (key: string) => ({ Location: `bucket.test${key}` })

// Only `Date` is faked, so real timers keep running. The import below has to be dynamic, since a
// static one would run before this line.
vi.useFakeTimers({ now: new Date('2026-03-05T23:59+08:00'), toFake: ['Date'] })
storage.set('uid', 17)
const { batchUploadFile, uploadBlob, uploadFile } = await import('./uploadFile')

const upload = (name: string) =>
  new Promise<unknown[]>((resolve) => uploadFile('_tmp/a', name, (...news) => resolve(news)))

// Neither midnight nor user 18 changes the prefix. Extensions are compared with their case, and
// only the part after the first dot counts: "a.b.jpg" has the extension "b" and becomes "a.png".
test('a key keeps the user and the day with which uploads began', async () => {
  vi.mocked(objectStorage.uploadSliced).mockImplementation(async (_, key) => stored(key))
  vi.setSystemTime(new Date('2026-03-06T00:00+08:00'))
  storage.set('uid', 18)
  const host = contentUrl.replace('http://', '')
  for (const [name, kept] of [
    ['Ab3-1.jpg', 'Ab3-1.jpg'],
    ['a.JPEG', 'a.JPEG'],
    ['a.jpeg', 'a.png'],
    ['a.mp4', 'a.png'],
    ['a', 'a.png'],
    ['a.b.jpg', 'a.png'],
  ] as const) {
    expect(await upload(name)).toEqual([{ Location: `${host}/upload/17/2026/03/05/${kept}` }])
  }
})

test('a failed upload is told', async () => {
  const failure = new PlatformError('The upload failed')
  vi.mocked(objectStorage.uploadSliced).mockRejectedValue(failure)
  expect(await upload('a.png')).toEqual([null, failure])
  vi.mocked(objectStorage.uploadBody).mockRejectedValue(failure)
  expect(await new Promise((resolve) => uploadBlob('a.txt', 'text', resolve))).toBe(failure)
})

// Each event adds 2, and only values below 98 are reported: 60 events give 48 reports, from 2 to
// 96, and the final result makes 49 calls. The lost file leaves a gap in the results, yet "c.png"
// must keep its own path.
test('a batch counts its progress up to 96 and tells the first failure with what has arrived', async () => {
  const failure = new PlatformError('The upload failed')
  vi.mocked(objectStorage.uploadBatch).mockImplementation(async (files, onProgress) => {
    for (let event = 0; event < 60; event += 1) onProgress()
    return files.map(({ path, key }) => (path === '_tmp/lost' ? failure : stored(key)))
  })
  const files = [
    { name: 'a.mp4', src: '_tmp/a' },
    { name: 'b.png', src: '_tmp/lost' },
    { name: 'c.png', src: '_tmp/c' },
  ]
  const news: unknown[][] = []
  await new Promise<void>((resolve) =>
    batchUploadFile('video', files, (...told) => {
      news.push(told)
      if (told[0] !== '进度条') resolve()
    }),
  )
  expect(news).toHaveLength(49)
  expect(news.at(-2)).toEqual(['进度条', 96])
  const address = `${contentUrl}/upload/17/2026/03/05`
  expect(news.at(-1)).toEqual([
    failure,
    [
      { src: `${address}/a.mp4`, path: '_tmp/a' },
      { src: `${address}/c.png`, path: '_tmp/c' },
    ],
  ])
})
