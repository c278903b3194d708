/*
 * Serves the activities and what is on offer in them. The records come from fixed tables, where an
 * activity's key also names its special offers. A request carries the numeric id instead, so the
 * activity is found by id first and its key is then searched for.
 */
import type { getActivityRelatedData } from '../../src/api/courseApi'
import type { getActivityNewList, getactivityProducts } from '../../src/api/homeApi'
import { activityPage, activityRecord, listedActivities } from '../records/activity'
import { listedGoods } from '../records/goods'
import { answer, Refusal, type RouteTable } from '../route'
import { activities } from '../world/activities'
import { byId } from '../world/numbered'
import { goods } from '../world/shop/goods'
import { lines } from '../world/shop/lines'
import { goodsSpecials, lineSpecials } from '../world/shop/specials'

function activityOf(id: unknown) {
  const activity = byId(activities, id)
  // An unknown id ends in a refusal here, so the routes can use the result unchecked.
  if (!activity) throw new Refusal('没有这个专题')
  return activity
}

function offersOf(activity: (typeof activities)[string]) {
  // Compares the objects themselves, so this needs the very object from the table; a copy would
  // find no key.
  const name = Object.keys(activities).find((key) => activities[key] === activity)!
  // An activity may have goods, trips, both or neither. Goods come first in the joined list.
  const things = (goodsSpecials[name] ?? []).map((key) => goods[key])
  const trips = (lineSpecials[name] ?? []).map((key) => lines[key])
  return [...things, ...trips].map(listedGoods)
}

export const activityRoutes: RouteTable = {
  'GET /tour/shop/activity/newList': answer<typeof getActivityNewList>(({ query, world }) =>
    listedActivities(query.programa ?? '', world),
  ),
  'GET /tour/api/activitys/getactivityProducts': answer<typeof getactivityProducts>(({ query }) => {
    const activity = activityOf(query.activityId)
    return { activity: activityRecord(activity), productList: offersOf(activity) }
  }),
  'GET /tour/merchant/contentActivityRelation/getActivityRelatedData': answer<typeof getActivityRelatedData>(
    ({ query }) => ({
      records: activityPage(activityOf(query.activityId), Number(query.page) || 1, Number(query.limit) || 10),
    }),
  ),
}
