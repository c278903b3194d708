/*
 * Leads from keyword levels through their keywords or species to the landmarks behind them. The
 * app first asks for the levels, then for the contents of one level, and finally sends the chosen
 * ids to getByKeyword. Those ids may come from keywords or from species tiles, so that last
 * request searches both tables.
 */
import type {
  getAllLandmarkKeywordLevel,
  getByKeyword,
  getByLevelId,
  getByLevelIdPage,
} from '../../src/api/landmarkApi'
import type { LandmarkKeyword, ThemeSpecies } from '../../src/api/records/keywords'
import type { getByThemeSpecies } from '../../src/api/speciesApi'
import { landmarkRecord } from '../records/landmark'
import { listedSpecies } from '../records/species'
import { pageOf } from '../records/pageOf'
import { answer, type RouteTable } from '../route'
import { destinations, keywords, themes, type Keyword } from '../world/keywords'
import { landmarks } from '../world/landmarks'
import { picture } from '../world/pictures'
import type { SpeciesKey } from '../world/species'
import { speciesThemeId, themeSpecies } from '../world/speciesThemes'
import { placesOf } from '../world/speciesTexts'
import { speciesLevels, subLevelOf, themeLevels } from '../world/tripMatches'

const keywordRecord = ({ id, name, view }: Keyword): LandmarkKeyword => ({
  id,
  name,
  img: picture(view, id, 'wide'),
  img21: picture(view, id, 'banner'),
})
/**
 * Level ids are compared as they are, without conversion, so the tables must hold them as text
 * like the query does. An unknown level gives an empty list. Destinations are searched before
 * themes.
 */
const keywordsOf = (levelId: unknown) =>
  [...destinations, ...themes].find(({ id }) => id === levelId)?.keywords.map(keywordRecord) ?? []

function speciesTile(key: SpeciesKey): ThemeSpecies {
  // The empty set means that no species is passed on as collected; the tile depends on no user.
  const { speciesId, infoLevel, speciesCoverImage2, speciesNameCn, speciesNameEn } = listedSpecies(key, new Set())
  // The tile's id is the theme id, separate from speciesId. It is the one that getByKeyword
  // matches when the tile is chosen.
  return { id: speciesThemeId(key), speciesId, infoLevel, img21: speciesCoverImage2, speciesNameCn, speciesNameEn }
}

export const keywordRoutes: RouteTable = {
  'GET /tour/remote/landmarkKeywordLevel/getAllLandmarkKeywordLevel': answer<typeof getAllLandmarkKeywordLevel>(
    ({ query }) => (query.type === '2' ? themeLevels : destinations.map(({ id, name }) => ({ id, name }))),
  ),
  'GET /tour/remote/landmarkKeyword/getByLevelId': answer<typeof getByLevelId>(({ query }) =>
    keywordsOf(query.levelId).map((country, place) => ({
      ...country,
      subLevelId: subLevelOf(query.levelId ?? '', place),
    })),
  ),
  'GET /tour/remote/landmarkKeyword/getByLevelId/page': answer<typeof getByLevelIdPage>(({ query }) =>
    pageOf(keywordsOf(query.levelId), query, 20),
  ),
  'GET /tour/remote/landmarkKeyword/getByThemeSpecies': answer<typeof getByThemeSpecies>(({ query }) =>
    (speciesLevels.find(({ id }) => id === query.levelId)?.groups ?? []).map(({ name, species }) => ({
      grouping: name,
      themeKeywordVos: species.map(speciesTile),
    })),
  ),
  'GET /tour/remote/landmark/getByKeyword': answer<typeof getByKeyword>(({ query, user, world }) => {
    // '12,40' becomes [12, 40]. A missing parameter becomes [0], which finds nothing as long as no
    // keyword or theme has the id 0.
    const asked = (query.KeywordIds ?? '').split(',').map(Number)
    // Landmarks of keywords come before places of species, each in table order and not in the
    // order of the ids asked for.
    const found = [
      ...keywords.filter(({ id }) => asked.includes(id)).flatMap((one) => one.landmarks.map((key) => landmarks[key])),
      ...themeSpecies.filter((key) => asked.includes(speciesThemeId(key))).flatMap(placesOf),
    ]
    const collected = world.collects.of(user, 'landmark')
    // A landmark can be reached through several keywords, and the set keeps its first appearance.
    // It compares objects by identity, so placesOf has to return the same objects as the landmarks
    // table for repeats to be dropped.
    return [...new Set(found)].map((landmark) => landmarkRecord(landmark, collected))
  }),
}
