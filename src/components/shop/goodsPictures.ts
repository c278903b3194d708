import { windowSize } from '@/platform/windowSize'
import { sizedPicture } from '@/utils/pictureAddress'

/** For `RichText`: makes all pictures in a description of goods as wide as the text. */
export function widen(tree: DocumentFragment): void {
  for (const picture of tree.querySelectorAll('img')) picture.setAttribute('style', 'width: 100%; height: auto')
}

/** For `RichText`: keeps pictures within the text's width, and loads them no larger than the phone can show. */
export function fitPictures(tree: DocumentFragment): void {
  for (const picture of tree.querySelectorAll('img')) {
    picture.loading = 'lazy'
    picture.setAttribute('style', 'max-width: 100%')
    const src = picture.getAttribute('src')
    if (src) picture.src = sizedPicture(src, 2 * windowSize.width, undefined, { quality: 75 })
  }
}
