import type { QueryInput } from '@/platform/address'
import { openPage } from '@/platform/navigation'
import type { Target } from '@/utils/contentPages'

export const isWebAddress = (address: string): boolean => /^https?:\/\//i.test(address)

/** A web address shows in the app's web view. Any other is a page of the app. */
export const targetOfAddress = (address: string, query: QueryInput = {}): Target =>
  isWebAddress(address)
    ? { path: '/pages/newHome/lunbo-web-view', query: { src: address, ...query } }
    : { path: address, query }

/** Only registered pages open. */
export function openAddress(address: string, input: QueryInput = {}): Promise<boolean> {
  const { path, query } = targetOfAddress(address, input)
  return openPage(path, query)
}
