import type { getExperienceByLandmarkId } from '../../src/api/goodsApi'
import type {
  addCollectLandmark,
  addLandmarkFoot,
  delCollectLandmark,
  getLandmarkById,
  getLandmarkHeaderThemeMap,
  getLandmarkOne,
  getLandmarkPoints,
} from '../../src/api/landmarkApi'
import type { getLandmarkThemeMap } from '../../src/api/speciesApi'
import { disc } from '../pictures'
import { experienceRecord } from '../records/experience'
import { landmarkPoint, landmarkRecord } from '../records/landmark'
import { themeMapRecord } from '../records/themeMap'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import { experiences } from '../world/experiences'
import { landmarks } from '../world/landmarks'
import { byId } from '../world/numbered'
import { shuffled } from '../world/shuffled'
import { themeMaps } from '../world/themeMaps'

const all = Object.values(landmarks)

function landmarkOf(id: unknown) {
  const landmark = byId(landmarks, id)
  if (!landmark) throw new Refusal('没有这个地标')
  return landmark
}

const collectsOf = (call: Call) => call.world.collects.of(signedIn(call), 'landmark')

export const landmarkRoutes: RouteTable = {
  'GET /tour/remote/landmark/getLandmarkPoints': answer<typeof getLandmarkPoints>(() => all.map(landmarkPoint)),
  'GET /tour/remote/landmark/getLandmarkById': answer<typeof getLandmarkById>(({ query, user, world }) =>
    landmarkRecord(landmarkOf(query.id), world.collects.of(user, 'landmark')),
  ),
  'GET /tour/remote/landmark/getLandmarkOne': answer<typeof getLandmarkOne>(({ query, user, world }) => {
    const landmark = all.find(({ name }) => name === query.toponym)
    return landmark ? landmarkRecord(landmark, world.collects.of(user, 'landmark')) : null
  }),
  'GET /tour/remote/landmark/collect/add': answer<typeof addCollectLandmark>((call) => {
    collectsOf(call).add(landmarkOf(call.query.landmarkId).id)
  }),
  'GET /tour/remote/landmark/collect/del': answer<typeof delCollectLandmark>((call) => {
    collectsOf(call).delete(landmarkOf(call.query.landmarkId).id)
  }),
  'GET /tour/remote/landmark/foot/add': answer<typeof addLandmarkFoot>((call) => void signedIn(call)),

  'GET /tour/api/landmarkThemeMap/getRandomLandmarkHeaderThemeMap': answer<typeof getLandmarkHeaderThemeMap>(
    ({ query }) =>
      shuffled(Object.values(themeMaps))
        .slice(0, Number(query.limit) || 5)
        .map(({ id, name, marker }) => ({ id, simplifiedName: name, headerIcon: disc({ subject: marker, seed: id }) })),
  ),
  'GET /tour/api/landmarkThemeMap': answer<typeof getLandmarkThemeMap>(({ query }) => {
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
