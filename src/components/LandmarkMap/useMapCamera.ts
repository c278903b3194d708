import { shallowRef } from 'vue'
import type { MapHandle, MapView } from '@/platform/map'
import { DEFAULT_VIEW, distanceKm, flightTime } from './camera'

/** The place that the page has set. Moving the map by hand does not change it. */
export function useMapCamera() {
  const view = shallowRef<MapView>({ ...DEFAULT_VIEW })
  let map: MapHandle | undefined
  let moves = 0

  function set(to: Partial<MapView>): void {
    moves += 1
    view.value = { ...view.value, ...to }
  }

  return {
    view,
    /** What the user sees, also after moving the map by hand. */
    seen: (): MapView => map?.view() ?? view.value,
    ready: (handle: MapHandle) => void (map = handle),

    /** The map stays where it was dragged to when the place is the one already set. */
    set,

    /** Brings back a map that was dragged away, too. */
    go(to: MapView): void {
      set(to)
      void map?.moveTo(to)
    },

    /** A flight that another move ended does not arrive any more. */
    async fly(to: MapView): Promise<void> {
      const own = ++moves
      const ms = flightTime(distanceKm(view.value, to))
      if (ms) await map?.moveTo(to, ms)
      if (own === moves) set(to)
    },
  }
}
