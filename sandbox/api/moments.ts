import type { getActivitysMoment, getCommunityDetail, getTagMoment } from '../../src/api/homeApi'
import type { TopicItem } from '../../src/api/records/feeds'
import { momentOf } from '../records/anyMoment'
import { momentsTagged, momentsUnder } from '../records/topicMoments'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, type Call, type RouteTable } from '../route'
import { tread } from '../world/collects'

/** The moment with the id, if it is still there for the user. */
export function presentMoment(id: unknown, call: Call): TopicItem {
  const moment = momentOf(id, call)
  if (!moment) throw new Refusal('这条动态已经不在了')
  return moment
}

/** Single moments, and lists of moments that share a topic or a tag. */
export const momentRoutes: RouteTable = {
  'GET /tour/api/community/detail': answer<typeof getCommunityDetail>((call) => {
    const storeInfo = presentMoment(call.query.id, call)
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
