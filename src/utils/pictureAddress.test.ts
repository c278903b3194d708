/*
 * Checks the query that gets appended to picture addresses: the table compares whole addresses for
 * given sizes, and the last test covers scaling by the pixel ratio.
 */
import { expect, test } from 'vitest'
import { contentUrl } from '@/config/settings'
import { shownPicture, sizedPicture } from './pictureAddress'

const swan = 'https://pictures.test/swan.jpg'

// The last row has no height, so `whole` defaults to true and gives mode 2; its existing query
// makes `&` the joint.
test.each([
  [sizedPicture(swan, 37.5, 496.5), '?imageView2/1/w/37.5/h/496.5/format/webp'],
  [sizedPicture(swan, 990, 423, { format: 'jpg' }), '?imageView2/1/w/990/h/423/format/jpg'],
  [sizedPicture(swan, 468, 900, { whole: true, format: 'tpg' }), '?imageView2/2/w/468/h/900/format/tpg'],
  [sizedPicture(`${swan}?v=2`, 780, undefined, { quality: 75 }), '?v=2&imageView2/2/w/780/format/webp/q/75'],
])('%s', (address, query) => {
  expect(address).toBe(swan + query)
})

test('a picture is requested in the pixels that show it, unless it is on another host or its address names a size', () => {
  window.devicePixelRatio = 3
  const own = `${contentUrl}/swan.jpg`
  // 111.5 × 3 is 334.5, which is rounded up to 335.
  expect(shownPicture(own, 111.5, 100)).toBe(`${own}?imageView2/1/w/335/h/300/format/webp`)
  for (const address of [swan, `${own}?imageView2/1/w/9/h/9`, '']) expect(shownPicture(address, 1, 1)).toBe(address)
})
