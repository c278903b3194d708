import { shallowRef } from 'vue'
import type { MapHandle, MapView } from '@/platform/map'
import { DEFAULT_VIEW, distanceKm, flightTime } from './camera'

/** `view` is the view that the page has set. Moving the map by hand doesn't change it. */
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
    /** The view that the user sees, also after moving the map by hand. */
    seen: (): MapView => map?.view() ?? view.value,
    ready: (handle: MapHandle) => void (map = handle),

    /** A map that the user has dragged away stays there when the view is the one already set. */
    set,

    /** Also brings back a map that the user has dragged away. */
    go(to: MapView): void {
      set(to)
      void map?.moveTo(to)
    },

    /** A flight that another move has interrupted doesn't set the view. */
    async fly(to: MapView): Promise<void> {
      const own = ++moves
      const ms = flightTime(distanceKm(view.value, to))
      if (ms) await map?.moveTo(to, ms)
      if (own === moves) set(to)
    },
  }
}
