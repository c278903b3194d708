import { monthsIn } from '../months'
import type { LandmarkEntry } from './landmark'

/** The sight of a landmark for which people come in a season. */
export function sightIn({ now }: LandmarkEntry, season: string): string {
  const months = monthsIn(season)
  const [, sight] = now.find(([when]) => when.some((month) => months.includes(month))) ?? now[0]!
  return sight
}
