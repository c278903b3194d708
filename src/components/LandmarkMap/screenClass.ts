/*
 * Sorts a device into one of three screen classes, by model name first and by window size second.
 */
import type { Device } from '@/platform/phoneShell'

export type ScreenClass = 'phone' | 'foldable' | 'ipad'

/**
 * Compared with the lower-cased model, so new names must be in lower case.
 */
const FOLDING = ['fold', 'mate x', 'mix fold', 'magic v']
const WIDE = 700

export function screenClassOf(device: Readonly<Device>): ScreenClass {
  const { model, deviceType, windowWidth, windowHeight, screenWidth, screenHeight } = device
  if (model.includes('iPad')) return 'ipad'
  // A window size of 0 or none gives way to the screen's.
  const shorter = Math.min(windowWidth || screenWidth || 0, windowHeight || screenHeight || 0)
  const folds = FOLDING.some((name) => model.toLowerCase().includes(name))
  return folds || (deviceType === 'phone' && shorter >= WIDE) ? 'foldable' : 'phone'
}
