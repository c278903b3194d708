import type {
  getAllLandmarkKeywordLevel,
  getByKeyword,
  getByLevelId,
  getByLevelIdPage,
} from '../../src/api/landmarkApi'
import type { LandmarkKeyword } from '../../src/api/records/keywords'
import { landmarkRecord } from '../records/landmark'
import { answer, type RouteTable } from '../route'
import { destinations, keywords, themes, type Keyword } from '../world/keywords'
import { landmarks } from '../world/landmarks'
import { picture } from '../world/pictures'

const keywordRecord = ({ id, name, view }: Keyword): LandmarkKeyword => ({
  id,
  name,
  img: picture(view, id, 'wide'),
  img21: picture(view, id, 'banner'),
})
const keywordsOf = (levelId: unknown) =>
  [...destinations, ...themes].find(({ id }) => id === levelId)?.keywords.map(keywordRecord) ?? []

export const keywordRoutes: RouteTable = {
  'GET /tour/remote/landmarkKeywordLevel/getAllLandmarkKeywordLevel': answer<typeof getAllLandmarkKeywordLevel>(
    ({ query }) => (query.type === '2' ? themes : destinations).map(({ id, name }) => ({ id, name })),
  ),
  'GET /tour/remote/landmarkKeyword/getByLevelId': answer<typeof getByLevelId>(({ query }) =>
    keywordsOf(query.levelId),
  ),
  'GET /tour/remote/landmarkKeyword/getByLevelId/page': answer<typeof getByLevelIdPage>(({ query }) => {
    const [page, limit] = [Number(query.page) || 1, Number(query.limit) || 20]
    return keywordsOf(query.levelId).slice((page - 1) * limit, page * limit)
  }),
  'GET /tour/remote/landmark/getByKeyword': answer<typeof getByKeyword>(({ query, user, world }) => {
    const asked = (query.KeywordIds ?? '').split(',').map(Number)
    const found = keywords.filter(({ id }) => asked.includes(id)).flatMap((keyword) => keyword.landmarks)
    const collected = world.collects.of(user, 'landmark')
    return [...new Set(found)].map((key) => landmarkRecord(landmarks[key], collected))
  }),
}
