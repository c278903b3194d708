/*
 * Finds trips by id, landmark, course or operator and turns them into list records or one whole
 * record. The landmark and course lists both rank trips by distance through near. Details of an
 * unknown trip or operator are refused, whereas lists for an unknown id come back empty.
 */
import type {
  getExperienceInfo,
  getExperienceListByContentId,
  getExperienceListByLandmarkId,
  getExperienceListByOperatorId,
  getOperatorInfo,
} from '../../src/api/goodsApi'
import { experienceRecord } from '../records/experience'
import { operatorOf, operatorRecord, wholeExperience } from '../records/wholeExperience'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, type RouteTable } from '../route'
import { courses } from '../world/courses'
import { experiences, type ExperienceKey } from '../world/experiences'
import { landmarks, type LandmarkInWorld } from '../world/landmarks'
import { byId } from '../world/numbered'
import { operators } from '../world/operators'

const all = Object.values(experiences)
/**
 * The cut is made before paging, so the pages of one nearby list hold at most 12 trips together.
 */
const MOST_NEAR = 12

/** The trips at the landmark, then those around it, the nearest first. */
function near({ at: [latitude, longitude] }: LandmarkInWorld) {
  // A trip may visit several landmarks and counts by its closest one. At the landmark itself the
  // distance is 0, which puts those trips first.
  const distance = (trip: (typeof all)[number]) =>
    Math.min(
      ...trip.at.map((key) => {
        const [otherLatitude, otherLongitude] = landmarks[key].at
        const around = Math.abs(otherLongitude - longitude)
        // Longitude wraps at 180 degrees. Between 170 and -170 the plain difference is 340, but
        // the shorter way round is 360 - 340 = 20. The result is in degrees and serves to compare
        // trips, not as a length on the ground.
        return Math.hypot(otherLatitude - latitude, Math.min(around, 360 - around))
      }),
    )
  // toSorted returns a new array, so the shared list keeps its order. Trips at equal distance stay
  // in table order.
  return all.toSorted((one, other) => distance(one) - distance(other)).slice(0, MOST_NEAR)
}

export const experienceRoutes: RouteTable = {
  'GET /experience/app/experience/getInfo': answer<typeof getExperienceInfo>(({ query }) => {
    // The entries are searched because wholeExperience needs the key of the trip as well as the
    // trip.
    const found = Object.entries(experiences).find(([, { id }]) => id === Number(query.id))
    if (!found) throw new Refusal('该体验已下架')
    return wholeExperience(found[0] as ExperienceKey, found[1])
  }),
  'GET /experience/app/experience/getExperienceListByLandmarkId': answer<typeof getExperienceListByLandmarkId>(
    ({ query }) => {
      const landmark = byId(landmarks, query.id)
      return { records: landmark ? pageOf(near(landmark), query).map(experienceRecord) : [] }
    },
  ),
  'GET /experience/app/experience/getExperienceListByContentId': answer<typeof getExperienceListByContentId>(
    ({ query }) => {
      // An unknown course and a course without a place both leave at undefined and give an empty
      // list.
      const { at } = byId(courses, query.id) ?? {}
      return at ? pageOf(near(landmarks[at]), query).map(experienceRecord) : []
    },
  ),
  'GET /experience/app/experience/getExperienceListByOperatorId': answer<typeof getExperienceListByOperatorId>(
    ({ query }) => {
      const own = all.filter((trip) => operatorOf(trip).id === Number(query.id))
      return { list: pageOf(own, query).map(experienceRecord) }
    },
  ),
  'GET /experience/operator/getInfo': answer<typeof getOperatorInfo>(({ query }) => {
    const operator = byId(operators, query.id)
    if (!operator) throw new Refusal('没有这个运营商')
    return operatorRecord(operator)
  }),
}
