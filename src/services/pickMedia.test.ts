/*
 * Checks how pickMedia treats files around its limits, with the pickers, the cover and the toast
 * mocked. Each test sets what a picker answers, then reads the list that comes back and the toasts
 * shown.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { toast } from '@/platform/feedback'
import { pickPictures, pickVideo, videoCover } from '@/platform/media'
import { pickMedia } from './pickMedia'

vi.mock('@/platform/feedback')
vi.mock('@/platform/media')
// The reset also drops recorded calls, so the toast count in the second test starts at zero.
beforeEach(() => void vi.resetAllMocks())

const MEGABYTE = 1_048_576
const picture = (megabytes: number) => ({ path: '_tmp/lake.JPG', name: 'lake.JPG', size: megabytes * MEGABYTE })
const film = (duration: number) => ({ path: '_tmp/geese.mov', name: 'geese.mov', size: 1, duration })

test('one picture above the limit drops them all', async () => {
  // The size is compared as conver gives it: 20.004 still passes a limit of 20, while 20.006 does
  // not.
  vi.mocked(pickPictures).mockResolvedValue([picture(1), picture(20.004)])
  const names = (await pickMedia('img')).map(({ name }) => name)
  expect(names).toEqual([expect.stringMatching(/^[A-Za-z]{3}-\d+\.JPG$/), expect.any(String)])
  vi.mocked(pickPictures).mockResolvedValue([picture(1), picture(20.006)])
  const accepted = vi.fn()
  expect(await pickMedia('img', 'album', { accepted })).toEqual([])
  expect(accepted).not.toHaveBeenCalled()
  expect(toast).toHaveBeenCalledWith('单张图片大小不能超过20M', { ms: 3500 })
})

test('a film brings its cover; one that is too long or cannot be read says so', async () => {
  vi.mocked(videoCover).mockResolvedValue('_tmp/cover.jpg')
  vi.mocked(pickVideo).mockResolvedValue(film(60.5))
  expect(await pickMedia('video')).toMatchObject([{ src: '_tmp/geese.mov' }, { src: '_tmp/cover.jpg' }])
  vi.mocked(pickVideo).mockResolvedValue(film(60.6))
  expect(await pickMedia('video')).toEqual([])
  expect(toast).toHaveBeenLastCalledWith('视频时长不能超过1分钟', { ms: 3500 })
  vi.mocked(pickVideo).mockResolvedValue(film(3))
  // The film itself passes here; the rejected cover alone empties the list and brings the second
  // toast.
  vi.mocked(videoCover).mockRejectedValue(new Error('No frame'))
  expect(await pickMedia('video')).toEqual([])
  expect(toast).toHaveBeenCalledTimes(2)
})
