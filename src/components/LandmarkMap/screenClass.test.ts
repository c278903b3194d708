/*
 * Runs `screenClassOf` on devices that differ in model, type and window size.
 */
import { expect, it } from 'vitest'
import { device } from '@/platform/device'
import { screenClassOf } from './screenClass'

// The PFEM10 rows differ only in size: a shorter side of 720 reaches the limit of 700, 430
// doesn't. The last row is wide too, but a pad.
it.each([
  [{ model: 'iPad13,4', deviceType: 'pad', windowWidth: 1024, windowHeight: 1300 }, 'ipad'],
  [{ model: 'HUAWEI Mate X5', windowWidth: 390, windowHeight: 800 }, 'foldable'],
  [{ model: 'PFEM10', windowWidth: 720, windowHeight: 780 }, 'foldable'],
  [{ model: 'PFEM10', windowWidth: 430, windowHeight: 932 }, 'phone'],
  [{ model: 'SM-X700', deviceType: 'pad', windowWidth: 800, windowHeight: 1200 }, 'phone'],
] as const)('%o is a %s', (given, screenClass) => expect(screenClassOf({ ...device(), ...given })).toBe(screenClass))
