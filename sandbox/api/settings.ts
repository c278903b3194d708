/*
 * Answers the requests for agreement texts, push switches and interests. The switches are kept in
 * the world by user id, and both reading and changing them go through switchesFor. A user's own
 * interests are one text split at commas, with empty parts dropped, so an empty text gives an
 * empty list.
 */
import type { getInterest, getMomentStoreInterest } from '../../src/api/goodsApi'
import type { getPact } from '../../src/api/profileApi'
import type { PushSwitches } from '../../src/api/records/account'
import type { getPushInfo, getUserInterest, setUserPush } from '../../src/api/userApi'
import { plate } from '../pictures'
import { answer, signedIn, type Call, type RouteTable } from '../route'
import type { World } from '../world'
import { agreements } from '../world/agreements'
import { interests } from '../world/interests'

/**
 * Gives the stored record itself, not a copy, and stores the defaults at the first call for a
 * user. Callers can therefore change the result in place.
 */
export function switchesFor({ pushSwitches }: World, uid: number): PushSwitches {
  const known = pushSwitches.get(uid)
  if (known) return known
  const allOn = { systemSwitch: 0, activitySwitch: 0, courseSwitch: 0, momentSwitch: 0, dailySwitch: 0 }
  const switches = { id: uid, ...allOn, isHiddenFromFollowers: true, isHiddenFromFans: true }
  pushSwitches.set(uid, switches)
  return switches
}
export const switchesOf = (call: Call) => switchesFor(call.world, signedIn(call).info.uid)

export const settingsRoutes: RouteTable = {
  'GET /tour/admin/pact/getPact': answer<typeof getPact>(({ query: { key = '' } }) => {
    // The entries are functions, so a text is built only when it is asked for. An unknown key
    // gives an empty list.
    const text = agreements[key]
    return text ? [{ content: text() }] : []
  }),

  'POST /tour/api/user/push/getInfo': answer<typeof getPushInfo>(switchesOf),
  'POST /tour/api/user/push/set': answer<typeof setUserPush>((call) => {
    // Fields that the body leaves out keep their values.
    Object.assign(switchesOf(call), call.body)
  }),

  'GET /tour/shop/storeInterest/all': answer<typeof getInterest>(() =>
    Object.values(interests).map(({ id, name, subject }) => ({ id, name, pic: plate({ subject, seed: id }) })),
  ),
  'GET /tour/shop/storeInterest/moment': answer<typeof getMomentStoreInterest>(() =>
    Object.values(interests).map(({ id, name }) => ({ id, name })),
  ),
  'GET /tour/user/getInterest': answer<typeof getUserInterest>((call) =>
    String(signedIn(call).info.interest)
      .split(',')
      .filter(Boolean)
      .map((id) => ({ interestId: Number(id) })),
  ),
}
