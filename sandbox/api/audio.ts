/*
 * Keeps each user's listening list as a collection of course ids in `world` and builds the entries
 * anew from the course table for each answer. Adding therefore stores no more than an id. The
 * route `listen/add` stores nothing and merely asks for a signed-in user.
 */
import type {
  addArticleAudio,
  addCollectAudio,
  addListenAudio,
  delAllAudio,
  delAudio,
  getAudioList,
} from '../../src/api/audioApi'
import { audioItem, keyOfCourse } from '../records/course'
import { answer, signedIn, type Call, type RouteTable } from '../route'
import { collections } from '../world/collections'
import { courses } from '../world/courses'
import { byId } from '../world/numbered'

const listOf = (call: Call) => call.world.collects.of(signedIn(call), 'audio')
/**
 * The routes here add ids taken from the course table, so a key is expected for each one.
 */
const itemsOf = (call: Call) => [...listOf(call)].map((id) => audioItem(keyOfCourse(id)!))

/** The user's listening list, in the order in which it grew. */
export const audioRoutes: RouteTable = {
  'GET /tour/user/audio/getUserArticleAudio': answer<typeof getAudioList>((call) =>
    itemsOf(call).slice(0, Number(call.query.limit) || 220),
  ),
  'GET /tour/user/audio/addCollect': answer<typeof addCollectAudio>((call) => {
    const list = listOf(call)
    // `collectId` may name several collections, as in "3,7". An unknown one adds nothing.
    for (const id of (call.query.collectId ?? '').split(','))
      for (const key of byId(collections, id)?.courses ?? []) list.add(courses[key].id)
  }),
  'GET /tour/user/audio/add': answer<typeof addArticleAudio>((call) => {
    const key = keyOfCourse(call.query.courseId)
    if (key) listOf(call).add(courses[key].id)
  }),
  'GET /tour/user/audio/del': answer<typeof delAudio>((call) => {
    // The request names the entry's own id, while the list holds course ids, so the entry is
    // looked up to get from one to the other.
    const gone = itemsOf(call).find(({ id }) => id === Number(call.query.id))
    if (gone) listOf(call).delete(Number(gone.courseId))
  }),
  'GET /tour/user/audio/delAll': answer<typeof delAllAudio>((call) => listOf(call).clear()),
  'POST /tour/user/listen/add': answer<typeof addListenAudio>((call) => void signedIn(call)),
}
