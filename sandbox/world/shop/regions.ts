import { areaList } from '@vant/area-data'
import type { RegionItem } from '../../../src/api/records/account'

const { province_list: provinces, city_list: cities, county_list: districts } = areaList

/** The regions whose number begins with `start`, the beginning of their parent's number. */
const within = (list: Record<string, string>, start: string, inside?: (v: string) => RegionItem[]): RegionItem[] =>
  Object.entries(list)
    .filter(([v]) => v.startsWith(start))
    .map(([v, n]) => ({ n, v, ...(inside && { c: inside(v) }) }))

let tree: RegionItem[] | undefined

/** Provinces with their cities and districts. */
export const regions = (): RegionItem[] =>
  (tree ??= within(provinces, '', (province) =>
    within(cities, province.slice(0, 2), (city) => within(districts, city.slice(0, 4))),
  ))
