/*
 * Changes the signed-in user's profile and keeps their privacy switches, recommendation settings
 * and lists of blocked or disliked content. Profile updates write straight into the user's info
 * object, and the lists are sets held by the world, so a change is visible to the next request
 * without a separate save. The setter routes use GET, so their values arrive as text in the query.
 */
import type { addOpinion, updateBirthday, updateNickName, updateSex } from '../../src/api/profileApi'
import type {
  addDislike,
  getDislikeBlack,
  getUserRecommend,
  removeDisLike,
  setUserPrivacy,
  setUserRecommend,
  updateAvatar,
  updateDesc,
} from '../../src/api/userApi'
import { pageOf } from '../records/pageOf'
import { answer, signedIn, type Call, type RouteTable } from '../route'
import { tread } from '../world/collects'
import { personOf } from '../world/people'
import { switchesOf } from './settings'

/**
 * Returns the live object and not a copy; the update handlers rely on this when they assign to its
 * fields.
 */
const infoOf = (call: Call) => signedIn(call).info

/**
 * Holds the ids of blocked authors as numbers. Adding, listing and removing work on this same set.
 */
const blocked = (call: Call) => call.world.collects.of(signedIn(call), 'blocked')

/** The user's profile, privacy, recommendations and blocked authors. */
export const profileRoutes: RouteTable = {
  'GET /tour/user/updateAvatar': answer<typeof updateAvatar>((call) => {
    infoOf(call).avatar = call.query.avatar
  }),
  'GET /tour/user/updateDesc': answer<typeof updateDesc>((call) => {
    infoOf(call).description = call.query.desc
  }),
  'GET /tour/user/updateBirthday': answer<typeof updateBirthday>((call) => {
    infoOf(call).birthday = call.query.birthday
  }),
  'GET /tour/user/updateSex': answer<typeof updateSex>((call) => {
    infoOf(call).sex = call.query.sex
  }),
  'GET /tour/user/updateNickName': answer<typeof updateNickName>((call) => {
    infoOf(call).nickname = call.query.nickName
  }),
  'GET /tour/set/user/privacy': answer<typeof setUserPrivacy>((call) => {
    // Any type other than "fans" selects the followers switch, including a missing one.
    const field = call.query.type === 'fans' ? 'isHiddenFromFans' : 'isHiddenFromFollowers'
    // The state is text, and "false" would count as true if used directly, so it is compared with
    // "true".
    switchesOf(call)[field] = call.query.state === 'true'
  }),
  'GET /tour/get/user/recommend': answer<typeof getUserRecommend>((call) => ({
    isRecommendMoment: true,
    isRecommendCourse: true,
    ...call.world.recommends.get(infoOf(call).uid),
  })),
  'GET /tour/set/user/recommend': answer<typeof setUserRecommend>((call) => {
    const { uid } = infoOf(call)
    // The old settings are spread first so that changing one switch keeps the other. After setting
    // just the course switch to false, the stored entry holds that one field, and the reading
    // route fills in true for moments.
    const field = call.query.type === 'course' ? 'isRecommendCourse' : 'isRecommendMoment'
    call.world.recommends.set(uid, { ...call.world.recommends.get(uid), [field]: call.query.state === 'true' })
  }),
  'POST /tour/api/dislike/add': answer<typeof addDislike>((call) => {
    const { feedbackType, authorId, contentId } = call.body as Record<string, unknown>
    // Feedback on an author blocks that author; any other feedback type marks the single piece of
    // content.
    if (feedbackType === 'author') tread(blocked(call), Number(authorId))
    else tread(call.world.collects.of(signedIn(call), 'disliked'), Number(contentId))
  }),
  'GET /tour/api/dislike/black': answer<typeof getDislikeBlack>((call) => {
    // The request calls the page length size, whereas pageOf expects limit.
    const { page, size: limit } = call.query
    // The spread makes a copy, so reverse does not disturb the stored set. Ids for which personOf
    // finds nobody become an empty array and vanish in flatMap, before the pages are cut.
    const people = [...blocked(call)].reverse().flatMap((id) => personOf(call.world, id) ?? [])
    return pageOf(
      people.map(({ id, nickname, avatar, description }) => ({ id, nickname, avatar, description })),
      { page, limit },
    )
  }),
  'GET /tour/api/dislike/remove/:id': answer<typeof removeDisLike>((call) => {
    // The id comes as text from the path and must become a number to match what was stored.
    blocked(call).delete(Number(call.params.id))
  }),
  'POST /sys/api/opinion/add': answer<typeof addOpinion>((call) => void signedIn(call)),
}
