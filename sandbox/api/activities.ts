import type { getActivityRelatedData } from '../../src/api/courseApi'
import type { getActivityNewList, getactivityProducts } from '../../src/api/homeApi'
import { activityPage, activityRecord, listedActivities } from '../records/activity'
import { answer, Refusal, type RouteTable } from '../route'
import { activities } from '../world/activities'
import { byId } from '../world/numbered'

function activityOf(id: unknown) {
  const activity = byId(activities, id)
  if (!activity) throw new Refusal('没有这个专题')
  return activity
}

export const activityRoutes: RouteTable = {
  'GET /tour/shop/activity/newList': answer<typeof getActivityNewList>(({ query }) =>
    listedActivities(query.programa ?? ''),
  ),
  'GET /tour/api/activitys/getactivityProducts': answer<typeof getactivityProducts>(({ query }) => ({
    activity: activityRecord(activityOf(query.activityId)),
  })),
  'GET /tour/merchant/contentActivityRelation/getActivityRelatedData': answer<typeof getActivityRelatedData>(
    ({ query }) => ({
      records: activityPage(activityOf(query.activityId), Number(query.page) || 1, Number(query.limit) || 10),
    }),
  ),
}
