import { useAutoReload } from './useAutoReload'

type Load = () => Promise<unknown>

/**
 * For parts of a page that load on their own: what failed is asked for again as soon as there is hope, unless the page
 * then begins afresh anyway.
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
