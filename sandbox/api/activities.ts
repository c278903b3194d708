import type { getActivityRelatedData } from '../../src/api/courseApi'
import type { getActivityNewList, getactivityProducts } from '../../src/api/homeApi'
import { activityPage, activityRecord, listedActivities } from '../records/activity'
import { listedGoods } from '../records/goods'
import { answer, Refusal, type RouteTable } from '../route'
import { activities } from '../world/activities'
import { byId } from '../world/numbered'
import { goods } from '../world/shop/goods'
import { goodsSpecials } from '../world/shop/specials'

function activityOf(id: unknown) {
  const activity = byId(activities, id)
  if (!activity) throw new Refusal('没有这个专题')
  return activity
}

function goodsOf(activity: (typeof activities)[string]) {
  const [, keys = []] = Object.entries(goodsSpecials).find(([key]) => activities[key] === activity) ?? []
  return keys.map((key) => listedGoods(goods[key]))
}

export const activityRoutes: RouteTable = {
  'GET /tour/shop/activity/newList': answer<typeof getActivityNewList>(({ query }) =>
    listedActivities(query.programa ?? ''),
  ),
  'GET /tour/api/activitys/getactivityProducts': answer<typeof getactivityProducts>(({ query }) => {
    const activity = activityOf(query.activityId)
    return { activity: activityRecord(activity), productList: goodsOf(activity) }
  }),
  'GET /tour/merchant/contentActivityRelation/getActivityRelatedData': answer<typeof getActivityRelatedData>(
    ({ query }) => ({
      records: activityPage(activityOf(query.activityId), Number(query.page) || 1, Number(query.limit) || 10),
    }),
  ),
}
