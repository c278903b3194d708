/*
 * Scores each landmark against a planned trip by month, region and theme, and sorts the result.
 * The sets of places by theme are built once, when the module loads, so scoring only looks up ids
 * in them. Region depends on positions in a destination's list of countries, so reordering that
 * list changes scores.
 */
import { destinations, themes, type Keyword } from './keywords'
import { landmarks, type LandmarkInWorld, type LandmarkKey } from './landmarks'
import { china } from './landmarks/china'
import { monthsIn } from './months'
import { animalGroups, birdGroups, speciesThemeId, themeSpecies } from './speciesThemes'
import { placesOf } from './speciesTexts'

/** The planner's two themes of species. The app knows them by their ids. */
export const speciesLevels = [
  { id: '12', name: '观鸟', groups: birdGroups },
  { id: '11', name: '野生动物', groups: animalGroups },
]
export const themeLevels = [...speciesLevels, ...themes].map(({ id, name }) => ({ id, name }))

const inChina = Object.keys(china) as LandmarkKey[]
/**
 * 中国 takes the whole `china` table in place of its own keys.
 */
const placesIn = ({ name, landmarks: keys }: Keyword) =>
  (name === '中国' ? inChina : keys).map((key) => landmarks[key].id)

/** Two neighbouring countries of a list share a sub-level. */
export const subLevelOf = (levelId: string, place: number): string => `${levelId}${Math.floor(place / 2) + 1}`

/**
 * One month in season is enough for 100, one next to the season gives 85.
 */
function monthMatch({ season }: LandmarkInWorld, months: number[]): number {
  const good = monthsIn(season)
  if (months.some((month) => good.includes(month))) return 100
  // Months wrap around the year: after 12 comes 12 % 12 + 1 = 1, before 1 comes (1 + 10) % 12 + 1
  // = 12. An empty list gives 0.
  return months.some((month) => good.includes((month % 12) + 1) || good.includes(((month + 10) % 12) + 1)) ? 85 : 0
}

function regionMatch({ id }: LandmarkInWorld, levelId: string, countryId: number): number {
  const { keywords = [] } = destinations.find((level) => level.id === levelId) ?? {}
  const home = keywords.findIndex((country) => placesIn(country).includes(id))
  const target = keywords.findIndex((country) => country.id === countryId)
  if (home < 0) return 0
  if (home === target) return 100
  // Places 0 and 1 share a sub-level and score 60, while 1 and 2 score 30. An unknown country has
  // place -1, whose sub-level number 0 matches no home, so it gives 30 too.
  return subLevelOf(levelId, home) === subLevelOf(levelId, target) ? 60 : 30
}

/** The ids of landmarks by the id of a first-level theme or a sub-theme. */
const placesByTheme = new Map<string, Set<number>>([
  ...speciesLevels.map(({ id, groups }): [string, Set<number>] => [
    id,
    new Set(groups.flatMap(({ species }) => species.flatMap(placesOf).map((place) => place.id))),
  ]),
  ...themes.map(({ id, keywords }): [string, Set<number>] => [id, new Set(keywords.flatMap(placesIn))]),
  ...themes.flatMap(({ keywords }) =>
    keywords.map((keyword): [string, Set<number>] => [String(keyword.id), new Set(placesIn(keyword))]),
  ),
  ...themeSpecies.map((key): [string, Set<number>] => [
    String(speciesThemeId(key)),
    new Set(placesOf(key).map((place) => place.id)),
  ]),
])

export interface Trip {
  levelId: string
  countryId: number
  months: number[]
  themes: string[]
  /** The travellers whom the place has to suit, numbered as in `FastPlan`. */
  friendlyType: number
  weights: { month: number; region: number; theme: number }
}

/**
 * A sum of flags: 1 for a family guide, 2 for a stay that starts with 1 or 2, so 3 means both.
 */
export const suits = ({ guides, stay }: LandmarkInWorld): number =>
  (guides.includes('family') ? 1 : 0) + (/^[12]/.test(stay) ? 2 : 0)

/** How well each place fits the trip, the best first. */
export function matchesOf({ levelId, countryId, months, themes: asked, friendlyType, weights }: Trip) {
  const scored = Object.values(landmarks).map((landmark) => {
    // An id without a set finds nothing but still counts in the divisor below.
    const found = asked.filter((id) => placesByTheme.get(id)?.has(landmark.id))
    const month = monthMatch(landmark, months)
    const region = regionMatch(landmark, levelId, countryId)
    const theme = asked.length ? (found.length / asked.length) * 100 : 0
    const total = month * weights.month + region * weights.region + theme * weights.theme
    // Each flag asked for must be present: asking 3 of a place with 2 gives 2, so it fails.
    const isFriendly = friendlyType > 0 && (suits(landmark) & friendlyType) === friendlyType
    return { landmark, month, region, theme, total, isFriendly, fits: region > 0 && theme > 0 && month > 0 }
  })
  // Friendly places precede better totals. Places that don't fit stay in the list.
  return scored.sort((one, other) => Number(other.isFriendly) - Number(one.isFriendly) || other.total - one.total)
}
