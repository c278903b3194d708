import type { HomeBanner } from '@/api/records/home'
import { device } from '@/platform/device'
import { sizedPicture } from '@/utils/pictureAddress'

/** The picture has twice the pixels of its place on the screen. */
export function bannerPicture({ pic }: HomeBanner): string {
  const { windowWidth } = device()
  const shown = windowWidth - 0.1 * windowWidth
  return sizedPicture(pic, 2 * shown, shown)
}
