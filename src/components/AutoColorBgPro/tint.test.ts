/*
 * Checks the sampling, rounding and brightness limit of `tintOf`, and the gradient text that
 * `maskOf` builds from a tint.
 */
import { expect, test } from 'vitest'
import { maskOf, tintOf } from './tint'

const pixels = (...colors: [number, number, number][]) => colors.flatMap((color) => [...color, 255])
const filler: [number, number, number] = [9, 9, 9]

test('every fifth pixel counts, and the average is rounded down', () => {
  // Only pixels 0 and 5 count: red is 23 / 2 = 11.5, cut to 11, and green 0.5 becomes 0.
  const row = pixels([10, 0, 255], filler, filler, filler, filler, [13, 1, 255])
  expect(tintOf(row)).toEqual({ r: 11, g: 0, b: 255, opacity: 0.55 })
})

// The limit itself still counts as dark.
test.each([
  [180, 0.55],
  [181, 0.7],
])('a picture of brightness %i gets a tint of opacity %f', (level, opacity) => {
  expect(tintOf(pixels([level, level, level])).opacity).toBe(opacity)
})

test('the tint fades upwards', () => {
  expect(maskOf({ r: 255, g: 255, b: 255, opacity: 0.7 })).toContain(
    'rgba(255,255,255,0.7) 0%, rgba(255,255,255,0.42) 30%, rgba(255,255,255,0.175) 55%, rgba(255,255,255,0) 75%',
  )
})
