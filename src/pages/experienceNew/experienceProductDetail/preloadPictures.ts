import { isWebAddress } from '@/services/openAddress'

/** Asked for since the app started, unless they failed. */
const asked = new Set<string>()

/** Brings pictures to the phone before they come in sight; those that are in sight go first. */
export function preloadPictures(addresses: string[]): void {
  const missing = new Set(addresses.filter((address) => isWebAddress(address) && !asked.has(address)))
  for (const address of missing) {
    asked.add(address)
    const picture = new Image()
    picture.fetchPriority = 'low'
    picture.onerror = () => asked.delete(address)
    picture.src = address
  }
}
