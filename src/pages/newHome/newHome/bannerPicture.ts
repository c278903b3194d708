import type { HomeBanner } from '@/api/records/home'
import { device } from '@/platform/device'
import { sizedPicture } from '@/utils/pictureAddress'

/** Twice as wide as it shows. */
export function bannerPicture({ pic }: HomeBanner): string {
  const { windowWidth } = device()
  const shown = windowWidth - 0.1 * windowWidth
  return sizedPicture(pic, 2 * shown, shown)
}
