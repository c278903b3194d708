import type { Subject } from '../../pictures/subjects'
import type { ChecklistKey } from '../checklists'
import type { GuideKey } from '../guides'
import type { View } from '../pictures'

export interface LandmarkEntry {
  name: string
  en: string
  /** Latitude and longitude in GCJ-02, which differs from what a GPS receiver says within China only. */
  at: [latitude: number, longitude: number]
  /** The map zoom that shows the whole landmark. */
  zoom: number
  line: string
  digest: string
  season: string
  stay: string
  activity: string
  /** The sights by month. */
  now: [months: number[], line: string][]
  view: View
  marker: Subject
  guides: GuideKey[]
  checklists: ChecklistKey[]
}
