/*
 * Checks which addresses count as pictures and how a picture is fitted into a window of 400 by
 * 800.
 */
import { expect, test } from 'vitest'
import { picturesIn, shownSize } from './pictureSizes'

test.each([
  ['https://a/1.jpg,https://a/2.PNG', ['https://a/1.jpg', 'https://a/2.PNG']],
  ['https://a/1.webp,https://a/2.jpeg', ['https://a/2.jpeg']],
  ['javascript:1.jpg,_tmp/2.jpg', []],
  [null, []],
])('the pictures in %s', (url, pictures) => expect(picturesIn(url)).toEqual(pictures))

// The limit is 800 × 0.75 = 600. A height of exactly 600 stays, while 900 is divided by 1.5.
test.each([
  ['wide', { width: 1600, height: 800 }, 200],
  ['just short enough', { width: 400, height: 600 }, 600],
  ['too tall', { width: 400, height: 900 }, 600],
  ['of no known size', null, (400 / 3) * 4],
  ['of a wrong size', { width: 0, height: 5 }, (400 / 3) * 4],
])('a picture that is %s', (_, picture, height) => {
  expect(shownSize(picture, { width: 400, height: 800 })).toEqual({ width: 400, height })
})
