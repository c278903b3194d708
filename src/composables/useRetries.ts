import { useAutoReload } from './useAutoReload'

type Load = () => Promise<unknown>

/**
 * Asks again for single parts of a page that did not come, as soon as it may succeed, unless the whole page loads anew
 * then.
 */
export function useRetries(beginsAfresh = () => false): (load: Load) => Promise<void> {
  const missing = new Set<Load>()

  async function bring(load: Load): Promise<void> {
    missing.delete(load)
    try {
      await load()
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
