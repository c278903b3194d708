import { expect, test } from 'vitest'
import type { GalleryPicture } from '@/api/records/calendar'
import { addAfter, addBefore, compact, needsAfter, needsBefore, windowOf, type GalleryWindow } from './galleryWindow'

const pictures = (...ids: number[]): GalleryPicture[] => ids.map((id) => ({ id, coverImage: '', content: '' }))
const idsOf = (window: GalleryWindow) => window.pictures.map(({ id }) => id)
const around20 = () =>
  addAfter(addBefore(windowOf(pictures(20)), pictures(19, 18, 17, 16, 15)), pictures(21, 22, 23, 24, 25))

test('pictures that are added or removed before the shown one do not move it', () => {
  const window = around20()
  expect([idsOf(window).join(), window.shown]).toEqual(['15,16,17,18,19,20,21,22,23,24,25', 5])
  expect([needsBefore(window), needsAfter(window)]).toEqual([false, false])
  expect(compact(window)).toBe(window)

  const trimmed = compact({ ...window, shown: 8, hasBefore: false })
  expect([idsOf(trimmed)[0], trimmed.pictures.length, trimmed.shown, trimmed.hasBefore]).toEqual([19, 7, 4, true])
  expect(needsAfter({ ...trimmed, shown: 5 })).toBe(true)
})

test('pictures far after the shown one are removed too', () => {
  const trimmed = compact({ ...around20(), shown: 2, hasAfter: false })
  expect([idsOf(trimmed).at(-1), trimmed.shown, trimmed.hasAfter]).toEqual([21, 2, true])
})

test('a short answer means the end of the gallery, and no picture shows twice', () => {
  const window = addBefore(windowOf(pictures(3)), pictures(2, 2, 3, 1))
  expect([idsOf(window), window.shown, needsBefore({ ...window, shown: 0 })]).toEqual([[1, 2, 3], 2, false])
})
