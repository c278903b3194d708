import { device } from '@/platform/device'
import type { Device } from '@/platform/phoneShell'

export type DeviceClass = '手机' | '平板' | '电脑'

/** Phones log in through their carrier, other devices with a form. An Android tablet counts as a phone. */
export function deviceClass(userAgent = device().userAgent): DeviceClass {
  const has = (name: string) => userAgent.includes(name)
  const android = has('Android')
  const tablet = has('iPad') || has('PlayBook') || (android && !has('Mobile')) || (has('Firefox') && has('Tablet'))
  if (android || (has('iPhone') && !tablet)) return '手机'
  return tablet ? '平板' : '电脑'
}

const FOLDING = ['ipad', 'fold', 'mate x', 'mix fold', 'pixel fold']
/** Tablets and unfolded phones have room for larger type. */
export function isLargeScreen({ model, windowWidth, windowHeight }: Readonly<Device>): boolean {
  const name = model.toLowerCase()
  return FOLDING.some((part) => name.includes(part)) || Math.min(windowWidth, windowHeight) >= 768
}
