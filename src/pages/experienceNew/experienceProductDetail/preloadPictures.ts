import { isWebAddress } from '@/services/openAddress'

/** The addresses that were requested since the app started, without those that failed. */
const asked = new Set<string>()

/** Loads pictures before they come into sight. The visible ones go first. */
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
