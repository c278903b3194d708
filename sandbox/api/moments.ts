import type { getActivitysMoment, getCommunityDetail, getTagMoment } from '../../src/api/homeApi'
import { momentOf } from '../records/anyMoment'
import { momentsTagged, momentsUnder } from '../records/topicMoments'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, type RouteTable } from '../route'
import { tread } from '../world/collects'

/** Single moments, and lists of moments that share a topic or a tag. */
export const momentRoutes: RouteTable = {
  'GET /tour/api/community/detail': answer<typeof getCommunityDetail>((call) => {
    const storeInfo = momentOf(call.query.id, call)
    if (!storeInfo) throw new Refusal('这条动态已经不在了')
    if (call.user) tread(call.world.collects.of(call.user, 'momentFoot'), Number(storeInfo.id))
    return { storeInfo }
  }),
  'GET /tour/api/activitys/getMoment': answer<typeof getActivitysMoment>((call) =>
    pageOf(momentsUnder(Number(call.query.topicId), call), call.query),
  ),
  'POST /community/remote/moment/getTagMoment': answer<typeof getTagMoment>((call) => {
    const { tag, ...page } = call.body as Record<string, string>
    return pageOf(momentsTagged(tag ?? '', call), page)
  }),
}
