import { toast } from '@/platform/feedback'
import type { LocalPath } from '@/platform/files'
import { pickPictures, pickVideo, videoCover, type PickSource } from '@/platform/media'
import type { MediaKind } from '@/utils/momentPost'
import { randomSign } from '@/utils/randomSign'
import { conver } from '@/utils/texts'

/** A file of the phone, with the name under which it is uploaded. */
export interface PickedMedia {
  src: LocalPath
  name: string
}

export const namedMedia = (src: LocalPath): PickedMedia => ({ src, name: `${randomSign(3)}.${src.split('.').pop()}` })

export const MOST_PICTURES = 9

interface Limits {
  count?: number
  /** The limit for each picture. When one is larger, none of them is taken. */
  megabytes?: number
  /** The longest film. */
  seconds?: number
  /** Called when the picked files keep the limits. */
  accepted?: () => void
}

/** Pictures in the order picked, or a film and then its cover. Nothing when the user cancels or a limit is passed. */
export const pickMedia = (kind: MediaKind, from: PickSource = 'both', limits: Limits = {}): Promise<PickedMedia[]> =>
  kind === 'img' ? pickSome(from, limits) : pickFilm(from, limits).catch(() => refuse('没能读取这个视频，请换一个试试'))

function refuse(reason: string): [] {
  void toast(reason, { ms: 3500 })
  return []
}

async function pickSome(from: PickSource, limits: Limits): Promise<PickedMedia[]> {
  const { count = MOST_PICTURES, megabytes = 20, accepted } = limits
  const picked = await pickPictures(count, from)
  if (picked.some(({ size }) => Number(conver(size)) > megabytes)) return refuse('单张图片大小不能超过20M')
  if (picked.length) accepted?.()
  return picked.map(({ path }) => namedMedia(path))
}

async function pickFilm(from: PickSource, { seconds = 60.5, accepted }: Limits): Promise<PickedMedia[]> {
  const film = await pickVideo(from)
  if (!film) return []
  if (film.duration > seconds) return refuse('视频时长不能超过1分钟')
  accepted?.()
  return [film.path, await videoCover(film.path)].map(namedMedia)
}
