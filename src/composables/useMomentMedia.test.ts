/*
 * Checks that uploads are repeated for failed files only, and that `complete` waits for those
 * still running. The fake `uploadAll` leaves out the files in `lost`, which is how the media learn
 * of a failure.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { uploadAll } from '@/services/uploadFile'
import { useMomentMedia } from './useMomentMedia'

vi.mock('@/services/uploadFile')
const file = (src: string) => ({ src, name: src })
const lost = new Set<string>()

beforeEach(() => {
  lost.clear()
  vi.mocked(uploadAll)
    .mockReset()
    .mockImplementation(async (_, files, advance) => {
      // Runs before `take` first yields, so the progress is 2 even before the upload is awaited.
      advance?.(2)
      const uploaded = files.filter(({ src }) => !lost.has(src)).map(({ src }) => ({ src: `http://${src}`, path: src }))
      return { failure: null, uploaded }
    })
})

test('a failed picture stays, and only it is uploaded again', async () => {
  const media = useMomentMedia()
  lost.add('b')
  const taken = media.take([file('a'), file('b')], 'img')
  expect(media.progress).toBe(2)
  await taken
  expect(media.progress).toBeNull()
  expect(media.list.map(({ hasFailed }) => hasFailed)).toEqual([false, true])
  expect(await media.complete()).toBe(false)
  lost.clear()
  // The new order must survive the retry: addresses are matched by file, not by position.
  media.list = media.list.toReversed()
  expect(await media.complete()).toBe(true)
  expect(vi.mocked(uploadAll).mock.lastCall![1]).toHaveLength(1)
  expect(media.list.map(({ address }) => address)).toEqual(['http://b', 'http://a'])
})

test('a picture that is still being uploaded is waited for, not sent twice', async () => {
  const media = useMomentMedia()
  await media.take([file('a')], 'img')
  void media.add([file('b')])
  // The added file has not failed, so `complete` starts no third upload.
  expect(await media.complete()).toBe(true)
  expect(uploadAll).toHaveBeenCalledTimes(2)
})
