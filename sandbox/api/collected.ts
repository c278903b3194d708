/*
 * Serves and clears the lists of what a user collected, liked and opened. `world` holds ids by
 * user and kind; idsOf turns a list around, pageOf cuts out the page asked for, and the records
 * are then built from the fixed tables. Histories start with some entries already in them, which
 * idsOf puts in at the first look. Whatever reads or changes a history must therefore go through
 * idsOf first.
 */
import type { removeAllMoment } from '../../src/api/homeApi'
import type {
  getLandmarkCollects,
  getLandmarkFoots,
  removeAllLandmarkHistory,
  removelandmarkHistory,
} from '../../src/api/landmarkApi'
import type { CourseRelationItem } from '../../src/api/records/collected'
import type { getSpeciesCollects } from '../../src/api/speciesApi'
import type { getCollectAddLikeUserId, getCollectUser, getCourseRelation, removesFoot } from '../../src/api/userApi'
import { allMoments, momentOf } from '../records/anyMoment'
import { courseRecord, keyOfCourse } from '../records/course'
import { pageOf } from '../records/pageOf'
import { answer, signedIn, type Call, type RouteTable } from '../route'
import { tread, type Kind } from '../world/collects'
import { collections } from '../world/collections'
import { courses } from '../world/courses'
import { landmarks } from '../world/landmarks'
import { byId } from '../world/numbered'
import { picture } from '../world/pictures'
import { sightings } from '../world/sightings'
import { species, type SpeciesKey } from '../world/species'
import { plate } from '../pictures'

/**
 * Translates the request's `type` into the list for courses and the one for moments. The routes
 * fall back to the collected ones if the type is missing or unknown.
 */
const kinds: Record<string, { course: Kind; moment: Kind }> = {
  collect: { course: 'course', moment: 'moment' },
  like: { course: 'courseLike', moment: 'momentLike' },
  foot: { course: 'courseFoot', moment: 'momentFoot' },
}

/** The entries that every user's history begins with. */
const seenBefore: Partial<Record<Kind, number[]>> = {
  landmarkFoot: Object.values(landmarks)
    .map(({ id }) => id)
    .slice(0, 26),
  courseFoot: Object.values(courses)
    .map(({ id }) => id)
    .slice(0, 28),
  momentFoot: allMoments.map(({ id }) => id).slice(0, 24),
}

/** The ids in one of the user's lists, newest first. */
function idsOf(call: Call, kind: Kind): number[] {
  const user = signedIn(call)
  // The mark is kept per kind and user, so each history is filled once, and one that was emptied
  // later stays empty.
  const key = `${kind} ${user.info.uid}`
  const list = call.world.collects.of(user, kind)
  const before = seenBefore[kind]
  if (before && !call.world.lookedAround.has(key)) {
    call.world.lookedAround.add(key)
    // Copied before the clearing, since `list` is the stored collection itself.
    const own = [...list]
    list.clear()
    // The user's own entries go in last and so count as newer. With [1, 2] from before and 9 of
    // their own, the answer is 9, 2, 1.
    for (const id of [...before, ...own]) tread(list, id)
  }
  return [...list].reverse()
}

const landmarkItem = (id: number) => {
  // Relies on the id belonging to a known landmark; any other would throw here.
  const { name, view, digest } = byId(landmarks, id)!
  return { id, toponym: name, coverImg: picture(view, id, 'square'), digest }
}

function relation(call: Call, id: number): CourseRelationItem {
  const key = keyOfCourse(id)!
  // The type of the course follows from this record: with content it is an article, else with
  // converted durations a video, else audio. The collection's fields are added only if the course
  // belongs to one.
  const { title, collectIds, convertDurations, content } = courseRecord(key, call)
  const { view } = courses[key]
  return {
    id,
    courseId: id,
    image: picture(view, id, 'square'),
    courseTitle: title,
    storeName: title,
    courseType: content ? 'article' : convertDurations ? 'video' : 'audio',
    ...(collectIds && { category: 'collect', collectId: collectIds, courseCollectName: collectionName(collectIds) }),
  }
}
/**
 * Undefined for an unknown collection, so the entry then has an id without a name.
 */
const collectionName = (id: string) => byId(collections, id)?.name

/** The moments of a list that are still there. Users' own new ones belong to it as well. */
const momentsOf = (call: Call) =>
  pageOf(
    idsOf(call, kinds[call.query.type ?? '']?.moment ?? 'moment').flatMap((id) => momentOf(id, call) ?? []),
    call.query,
  )

function forget(call: Call, kind: Kind, ids: number[]): void {
  // Called for its effect, not its result: it fills a history that nobody has looked at yet.
  // Otherwise the first look after the deletion would bring the deleted entries back.
  idsOf(call, kind)
  const list = call.world.collects.of(signedIn(call), kind)
  for (const id of ids) list.delete(id)
}
/**
 * Anything but "moment", even a missing type, means the history of courses.
 */
const footOf = (type?: string): Kind => (type === 'moment' ? 'momentFoot' : 'courseFoot')

/** The content that the user collected, liked and opened. */
export const collectedRoutes: RouteTable = {
  'GET /tour/api/species/getSpeciesCollects': answer<typeof getSpeciesCollects>((call) =>
    pageOf(idsOf(call, 'species'), call.query).map((id) => {
      // The list holds numeric ids while the tables go by key, so the key is searched for; it then
      // opens both `species` and `sightings`.
      const key = (Object.keys(species) as SpeciesKey[]).find((one) => species[one].id === id)!
      const { name, subject } = species[key]
      return {
        id,
        speciesNameCn: name,
        speciesCoverImage2: plate({ subject, seed: id }),
        digest: sightings[key].line,
      }
    }),
  ),
  'GET /tour/remote/landmark/getLandmarkCollects': answer<typeof getLandmarkCollects>((call) =>
    pageOf(idsOf(call, 'landmark'), call.query).map(landmarkItem),
  ),
  'GET /tour/remote/landmark/getLandmarkFoots': answer<typeof getLandmarkFoots>((call) =>
    pageOf(idsOf(call, 'landmarkFoot'), call.query).map(landmarkItem),
  ),
  'GET /tour/course/relation': answer<typeof getCourseRelation>((call) =>
    pageOf(idsOf(call, kinds[call.query.type ?? '']?.course ?? 'course'), call.query)
      .filter(keyOfCourse)
      .map((id) => relation(call, id)),
  ),
  'GET /tour/collect/user': answer<typeof getCollectUser>(momentsOf),
  'GET /tour/getCollect/userId': answer<typeof getCollectAddLikeUserId>(momentsOf),

  'POST /tour/remote/landmark/removesHistory': answer<typeof removelandmarkHistory>((call) =>
    forget(call, 'landmarkFoot', (call.body as (number | string)[]).map(Number)),
  ),
  'GET /tour/remote/landmark/removeAllHistory': answer<typeof removeAllLandmarkHistory>((call) =>
    forget(call, 'landmarkFoot', idsOf(call, 'landmarkFoot')),
  ),
  'POST /tour/removesFoot': answer<typeof removesFoot>((call) => {
    // One request can name several entries, as in "12,15", which becomes 12 and 15. String also
    // lets a plain number through.
    const { id = '', type } = call.body as { id?: string; type?: string }
    forget(call, footOf(type), String(id).split(',').map(Number))
  }),
  'GET /tour/removeAllFoot': answer<typeof removeAllMoment>((call) => {
    const kind = footOf(call.query.type)
    // Removes the ids one by one through `forget`, so the history stays marked as filled and the
    // early entries do not return.
    forget(call, kind, idsOf(call, kind))
  }),
}
