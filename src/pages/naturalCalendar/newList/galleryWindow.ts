import type { GalleryPicture } from '@/api/records/calendar'
import { sameId } from '@/utils/sameId'

/** The pictures around the shown one, in the order of the gallery. Its ends are unknown until the user reaches them. */
export interface GalleryWindow {
  pictures: GalleryPicture[]
  shown: number
  hasBefore: boolean
  hasAfter: boolean
}

export const REQUEST_SIZE = 5
/** The number of pictures that are ready on each side of the shown one. */
const BUFFER = 2
const MOST = BUFFER + REQUEST_SIZE

export const windowOf = (pictures: GalleryPicture[]): GalleryWindow => ({
  pictures,
  shown: 0,
  hasBefore: true,
  hasAfter: true,
})

const countAfter = ({ pictures, shown }: GalleryWindow) => pictures.length - 1 - shown
export const needsBefore = ({ shown, hasBefore }: GalleryWindow): boolean => hasBefore && shown < BUFFER
export const needsAfter = (window: GalleryWindow): boolean => window.hasAfter && countAfter(window) < BUFFER

/** Leaves out pictures that are there already. */
const newIn = ({ pictures }: GalleryWindow, answer: GalleryPicture[]) =>
  answer.filter(({ id }, at) => ![...pictures, ...answer.slice(0, at)].some((known) => sameId(known.id, id)))

/** The answer begins with the picture nearest to the shown one. */
export function addBefore(window: GalleryWindow, answer: GalleryPicture[]): GalleryWindow {
  const added = newIn(window, answer).reverse()
  return {
    ...window,
    pictures: [...added, ...window.pictures],
    shown: window.shown + added.length,
    hasBefore: answer.length === REQUEST_SIZE,
  }
}

export const addAfter = (window: GalleryWindow, answer: GalleryPicture[]): GalleryWindow => ({
  ...window,
  pictures: [...window.pictures, ...newIn(window, answer)],
  hasAfter: answer.length === REQUEST_SIZE,
})

/** Removes pictures that are far from the shown one. They load again when the user comes back to them. */
export function compact(window: GalleryWindow): GalleryWindow {
  const { pictures, shown } = window
  const tooMany = pictures.length - MOST
  if (tooMany <= 0) return window
  if (shown > MOST) {
    const dropped = Math.min(tooMany, shown - BUFFER)
    return { ...window, pictures: pictures.slice(dropped), shown: shown - dropped, hasBefore: true }
  }
  if (countAfter(window) > MOST) {
    const dropped = Math.min(tooMany, countAfter(window) - BUFFER)
    return { ...window, pictures: pictures.slice(0, -dropped), hasAfter: true }
  }
  return window
}
