import type { QueryInput } from '@/platform/address'
import { openPage } from '@/platform/navigation'

export const isWebAddress = (address: string): boolean => /^https?:\/\//i.test(address)

/** Opens a web address in the app's web view and any other as a page; only registered pages open. */
export const openAddress = (address: string, query: QueryInput = {}): Promise<boolean> =>
  isWebAddress(address)
    ? openPage('/pages/newHome/lunbo-web-view', { src: address, ...query })
    : openPage(address, query)
