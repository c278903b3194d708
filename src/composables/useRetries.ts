import { forReader } from '@/services/forUser'
import { useAutoReload } from './useAutoReload'

type Load = () => Promise<unknown>

/**
 * Loads the parts of a page that did not come once more, as soon as it may succeed. It leaves that to the page when the
 * whole page loads anew.
 */
export function useRetries(beginsAfresh = () => false): (load: Load) => Promise<void> {
  const missing = new Set<Load>()

  async function bring(load: Load): Promise<void> {
    missing.delete(load)
    try {
      await forReader(load)
    } catch (failure) {
      console.debug('A part did not come', failure)
      missing.add(load)
    }
  }
  useAutoReload(
    () => missing.size > 0 && !beginsAfresh(),
    () => missing.forEach((load) => void bring(load)),
  )
  return bring
}
