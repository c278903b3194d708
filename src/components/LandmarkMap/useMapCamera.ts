import { shallowRef } from 'vue'
import type { MapHandle, MapView } from '@/platform/map'
import { DEFAULT_VIEW, distanceKm, flightTime } from './camera'

/** The place that the page has set. Moving the map by hand does not change it. */
export function useMapCamera() {
  const view = shallowRef<MapView>({ ...DEFAULT_VIEW })
  let map: MapHandle | undefined

  return {
    view,
    ready: (handle: MapHandle) => void (map = handle),

    /** The map stays where it was dragged to when the place is the one already set. */
    set: (to: Partial<MapView>) => void (view.value = { ...view.value, ...to }),

    /** Brings back a map that was dragged away, too. */
    go(to: MapView): void {
      view.value = to
      void map?.moveTo(to)
    },

    async fly(to: MapView): Promise<void> {
      const ms = flightTime(distanceKm(view.value, to))
      if (ms) await map?.moveTo(to, ms)
      view.value = to
    },
  }
}
