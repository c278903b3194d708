import type { Id } from '@/api/records/common'
import type { LandmarkPoint } from '@/api/records/landmark'
import type { MapMarker } from '@/platform/map'
import { shownPicture } from '@/utils/pictureAddress'
import { sameId } from '@/utils/sameId'

const SIDE = 50

/**
 * One marker for each point. All of them show `themeIcon` until one is chosen; from then on they show their own icons.
 */
export function markersOf(points: readonly LandmarkPoint[], themeIcon?: string, marked?: Id | null): MapMarker[] {
  return points.map((point) => {
    const isChosen = sameId(point.id, marked)
    const plain = themeIcon ?? point.unselectedIcon ?? ''
    const own = isChosen ? point.selectedIcon : point.unselectedIcon
    return {
      id: point.id,
      latitude: Number(point.latitude),
      longitude: Number(point.longitude),
      width: SIDE,
      height: SIDE,
      zIndex: isChosen ? 15 : 5,
      iconPath: shownPicture((marked != null && own) || plain, SIDE, SIDE),
      anchor: { x: 0.5, y: 0.5 },
      title: point.toponym || `地标${point.id}`,
    }
  })
}
