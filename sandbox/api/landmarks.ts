/*
 * Answers the requests about landmarks: looking them up, collecting them, their hot themes, trip
 * texts, moments and theme maps. Each handler reads fixed tables from the world modules and turns
 * entries into response records, while collections, footprints and posted moments come from the
 * world carried by the call. Handlers that write to the user's own sets go through signedIn first;
 * reading handlers pass the call's user along as it is. Lookups by id throw a Refusal when nothing
 * matches, whereas lookups by name return null or an empty list.
 */
import type { getExperienceByLandmarkId } from '../../src/api/goodsApi'
import type { addSearchRelation } from '../../src/api/homeApi'
import type {
  addCollectLandmark,
  addLandmarkFoot,
  delCollectLandmark,
  getByMonthLandmark,
  getLandmarkById,
  getLandmarkHeaderThemeMap,
  getLandmarkHotThemeDetail,
  getLandmarkOne,
  getLandmarkPoints,
  getLandmarks,
  getTravelInfo,
  getTripInfo,
  landmarkContentRelation,
  landmarkMomentSearch,
} from '../../src/api/landmarkApi'
import type { getLandmarkThemeMap } from '../../src/api/speciesApi'
import { disc } from '../pictures'
import { experienceRecord } from '../records/experience'
import { guidePage, momentsOf } from '../records/guide'
import { postedCard } from '../records/postedMoment'
import { landmarkPoint, landmarkRecord, sightOf } from '../records/landmark'
import { themeMapRecord } from '../records/themeMap'
import { wanted } from '../records/wanted'
import { tread } from '../world/collects'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import { experiences } from '../world/experiences'
import { guides } from '../world/guides'
import { hotThemes } from '../world/hotThemes'
import { landmarks, type LandmarkInWorld } from '../world/landmarks'
import { monthsIn } from '../world/months'
import { byId } from '../world/numbered'
import { shuffled } from '../world/shuffled'
import { topicTexts } from '../world/topicTexts'
import { themeMaps } from '../world/themeMaps'

/**
 * Built once when the module loads and shared by the handlers below, which filter or map it into
 * new arrays and leave it untouched.
 */
const all = Object.values(landmarks)

/**
 * Takes the raw id of a request and either returns the landmark or throws, so callers can use the
 * result without a null check. Because the throw happens before the caller's own work, an unknown
 * id leaves a user's collection unchanged.
 */
function landmarkOf(id: unknown) {
  const landmark = byId(landmarks, id)
  if (!landmark) throw new Refusal('没有这个地标')
  return landmark
}

/**
 * Takes the call first and the landmark second, so that recordFor(call) can be applied to many
 * landmarks in one request. The user is passed on even when absent, which lets these lists be
 * shown without going through signedIn.
 */
const recordFor =
  ({ user, world }: Call) =>
  (landmark: LandmarkInWorld) =>
    landmarkRecord(landmark, world.collects.of(user, 'landmark'))

/**
 * The set that the add and delete handlers change in place; nothing writes it back afterwards.
 * Unlike recordFor, it goes through signedIn, since a change needs an owner.
 */
const collectsOf = (call: Call) => call.world.collects.of(signedIn(call), 'landmark')

export const landmarkRoutes: RouteTable = {
  'GET /tour/remote/landmark/getLandmarkPoints': answer<typeof getLandmarkPoints>(() => all.map(landmarkPoint)),
  'GET /tour/remote/landmark/getLandmarkById': answer<typeof getLandmarkById>(({ query, user, world }) =>
    landmarkRecord(landmarkOf(query.id), world.collects.of(user, 'landmark')),
  ),
  'GET /tour/remote/landmark/getLandmarkOne': answer<typeof getLandmarkOne>(({ query, user, world }) => {
    // The name must match exactly, including case. An unknown place gives null here and not a
    // Refusal, so the caller has to handle both outcomes.
    const landmark = all.find(({ name }) => name === query.toponym)
    return landmark ? landmarkRecord(landmark, world.collects.of(user, 'landmark')) : null
  }),
  'GET /tour/remote/landmark/getLandmarks': answer<typeof getLandmarks>(({ query }) => {
    // A missing or blank keyword must stop here: an empty string is contained in every text, so
    // the filter would otherwise return all landmarks.
    const keyword = query.toponym?.trim().toLowerCase()
    if (!keyword) return []
    // The line break between the two names keeps a keyword from matching across the end of one and
    // the start of the other. Both sides are in lower case, so "KA" finds a name that contains
    // "ka".
    const isFound = ({ name, en }: LandmarkInWorld) => `${name}\n${en}`.toLowerCase().includes(keyword)
    return all.filter(isFound).map(({ id, name }) => ({ label: name, value: id }))
  }),
  'GET /tour/api/searchRelation/add': answer<typeof addSearchRelation>(() => null),
  'GET /tour/remote/landmark/getByMonth': answer<typeof getByMonthLandmark>((call) => {
    // The query carries text, while the months of a season are compared as numbers: "7" has to
    // become 7 before includes can find it.
    const month = Number(call.query.month)
    const found = all.filter(({ season }) => monthsIn(season).includes(month))
    // The page is cut before the records are built, so the work per landmark is done for the
    // entries of one page. The digest is the sight of the asked month where there is one, and
    // otherwise the landmark's own digest.
    return pageOf(found, call.query).map((landmark) => ({
      ...recordFor(call)(landmark),
      digest: sightOf(landmark, month) ?? landmark.digest,
      matchedTag: landmark.guides.map((guide) => ({ id: guides[guide].id, name: guides[guide].name })),
    }))
  }),
  'GET /tour/api/landmarkHotTheme': answer<typeof getLandmarkHotThemeDetail>((call) => {
    // The theme is looked up by its numeric id, while the list inside it holds keys.
    const theme = byId(hotThemes, call.query.hotThemeId)
    if (!theme) throw new Refusal('没有这个主题')
    // These are keys of the landmarks table and not ids, hence the direct index below instead of
    // landmarkOf. A theme must name existing keys.
    const { id, name, line, season, duration, landmarks: keys } = theme
    return {
      id,
      name,
      oneSentenceDesc: line,
      travelBestSeason: season,
      suggestedDuration: duration,
      landmarkList: keys.map((key) => recordFor(call)(landmarks[key])),
    }
  }),
  'GET /tour/remote/landmark/collect/add': answer<typeof addCollectLandmark>((call) => {
    // Stores the id from the landmark's own entry and not the text of the query, so that later
    // comparisons with record ids work on the same type.
    collectsOf(call).add(landmarkOf(call.query.landmarkId).id)
  }),
  'GET /tour/remote/landmark/collect/del': answer<typeof delCollectLandmark>((call) => {
    // Goes through the same lookup as adding, so removing an id that belongs to no landmark is
    // refused and does not pass silently.
    collectsOf(call).delete(landmarkOf(call.query.landmarkId).id)
  }),
  'GET /tour/remote/landmark/getTripInfo': answer<typeof getTripInfo>(({ query }) =>
    topicTexts.trip(landmarkOf(query.landmarkId)),
  ),
  'GET /tour/remote/landmark/getTravelInfo': answer<typeof getTravelInfo>(({ query }) =>
    topicTexts.travel(landmarkOf(query.landmarkId)),
  ),
  'GET /tour/api/landmarkContentRelation': answer<typeof landmarkContentRelation>(({ query }) =>
    guidePage(landmarkOf(query.landmarkId), Number(query.page) || 1, Number(query.limit) || 30),
  ),
  'GET /tour/api/landmarkMomentSearch': answer<typeof landmarkMomentSearch>((call) => {
    const { query, world } = call
    // Despite being a search, this needs the full name of a landmark. Other words give an empty
    // list.
    const landmark = all.find(({ name }) => name === query.keyword)
    if (!landmark) return []
    // Approved posts alone are considered, and a post that names no landmark or a different one
    // drops out.
    const posted = world.posted.approved().filter(({ landmarkId }) => landmarkId === landmark.id)
    // Users' posts come before the moments of the landmark's guides. The joined list passes
    // through wanted before it is paged, so pages are cut from what wanted returns and not from
    // the raw list.
    const shown = [...posted.map((moment) => postedCard(moment, world)), ...momentsOf(landmark)]
    return pageOf(wanted(shown, call), query)
  }),
  'GET /tour/remote/landmark/foot/add': answer<typeof addLandmarkFoot>((call) =>
    tread(call.world.collects.of(signedIn(call), 'landmarkFoot'), landmarkOf(call.query.landmarkId).id),
  ),

  'GET /tour/api/landmarkThemeMap/getRandomLandmarkHeaderThemeMap': answer<typeof getLandmarkHeaderThemeMap>(
    ({ query }) =>
      shuffled(Object.values(themeMaps))
        .slice(0, Number(query.limit) || 5)
        .map(({ id, name, marker }) => ({ id, simplifiedName: name, headerIcon: disc({ subject: marker, seed: id }) })),
  ),
  'GET /tour/api/landmarkThemeMap': answer<typeof getLandmarkThemeMap>(({ query }) => {
    // The map is found by its id, and an unknown one is refused before a record is built.
    const map = byId(themeMaps, query.themeMapId)
    if (!map) throw new Refusal('没有这张主题地图')
    return themeMapRecord(map)
  }),
  'GET /experience/app/experience/getExperienceByLandmarkId': answer<typeof getExperienceByLandmarkId>(({ query }) =>
    Object.values(experiences)
      .filter(({ at }) => at.some((key) => landmarks[key].id === Number(query.id)))
      .map(experienceRecord),
  ),
}
