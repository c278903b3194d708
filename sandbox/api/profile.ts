import type { addOpinion, updateBirthday, updateNickName, updateSex } from '../../src/api/profileApi'
import type {
  getDislikeBlack,
  getUserRecommend,
  removeDisLike,
  setUserPrivacy,
  setUserRecommend,
  updateAvatar,
  updateDesc,
} from '../../src/api/userApi'
import type { BlockedAuthor } from '../../src/api/records/people'
import { pageOf } from '../records/pageOf'
import { answer, signedIn, type Call, type RouteTable } from '../route'
import { authors, faceOf } from '../world/authors'
import { switchesOf } from './settings'

const infoOf = (call: Call) => signedIn(call).info

/** The authors whom the user has blocked. Every user begins with two. */
const blocked = (call: Call): BlockedAuthor[] => {
  const { uid } = infoOf(call)
  const known = call.world.blocked.get(uid)
  if (known) return known
  const list = [authors.qiaoZhi!, authors.heYe!].map((author) => ({
    id: author.id,
    nickname: author.nickname,
    description: author.line,
    avatar: faceOf(author),
  }))
  call.world.blocked.set(uid, list)
  return list
}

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
    const field = call.query.type === 'fans' ? 'isHiddenFromFans' : 'isHiddenFromFollowers'
    switchesOf(call)[field] = call.query.state === 'true'
  }),
  'GET /tour/get/user/recommend': answer<typeof getUserRecommend>((call) => ({
    isRecommendMoment: true,
    isRecommendCourse: true,
    ...call.world.recommends.get(infoOf(call).uid),
  })),
  'GET /tour/set/user/recommend': answer<typeof setUserRecommend>((call) => {
    const { uid } = infoOf(call)
    const field = call.query.type === 'course' ? 'isRecommendCourse' : 'isRecommendMoment'
    call.world.recommends.set(uid, { ...call.world.recommends.get(uid), [field]: call.query.state === 'true' })
  }),
  'GET /tour/api/dislike/black': answer<typeof getDislikeBlack>((call) => {
    const { page, size: limit } = call.query
    return pageOf(blocked(call), { page, limit })
  }),
  'GET /tour/api/dislike/remove/:id': answer<typeof removeDisLike>((call) => {
    const list = blocked(call)
    call.world.blocked.set(
      infoOf(call).uid,
      list.filter(({ id }) => String(id) !== call.params.id),
    )
  }),
  'POST /sys/api/opinion/add': answer<typeof addOpinion>((call) => void signedIn(call)),
}
