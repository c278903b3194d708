/*
 * Serves the addresses, travellers, points, sign-ins and spending of the signed-in user, all read
 * from the one shop account that accountOf finds. Addresses and travellers share keep and remove,
 * which change the account's own lists in place. Nothing about sign-ins is stored apart: they are
 * worked out from the points with the sign-in title, and the reward for today follows from that
 * result.
 */
import type { getIntegralList, getIntegralNow, getTodayIntegral } from '../../src/api/goodsApi'
import type { addAddress, addfrequentTraveler, delAddress, delfrequentTraveler } from '../../src/api/profileApi'
import type { getFrequentTraveler } from '../../src/api/profileApi'
import type { AddressForm, FrequentTraveler } from '../../src/api/records/account'
import type {
  getAddress,
  getAddressList,
  getCity,
  getCommissionInfo,
  getSignConfig,
  postSignIntegral,
  postSignUser,
} from '../../src/api/userApi'
import { dateFormatT, formatDateTime } from '../../src/utils/dates'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import { beijingDay } from '../world/beijingDay'
import { RETURNED } from '../world/shop'
import { regions } from '../world/shop/regions'

/**
 * Serves both as the title of the points given for a sign-in and as the mark by which signInsOf
 * finds them again. The two uses must stay equal, or the streak is lost.
 */
const SIGN_IN = '每日签到'

const accountOf = (call: Call) => call.world.shop.of(signedIn(call))

/**
 * Ids may arrive as text from the query, so they are compared as numbers.
 */
function remove<T extends { id: unknown }>(list: T[], id: unknown): void {
  const place = list.findIndex((one) => one.id === Number(id))
  // Without this check, a place of -1 would make splice take out the last record of the list.
  if (place < 0) throw new Refusal('信息不存在')
  list.splice(place, 1)
}

/** Adds a record, or changes the one with its id. */
function keep<T extends { id: number | string }>({ world }: Call, list: T[], { id, ...fields }: Partial<T>): T {
  // A missing id becomes NaN, which equals no id, so the record counts as new.
  const known = list.find((one) => one.id === Number(id))
  if (id && !known) throw new Refusal('信息不存在')
  // Changes the record where it stands, so its id and its place in the list stay the same.
  if (known) return Object.assign(known, fields)
  const record = { ...fields, id: world.shop.newId() } as T
  list.push(record)
  return record
}

/** The points for seven sign-ins in a row. The eighth day counts as the first again. */
const signDays = [2, 2, 2, 2, 2, 2, 10].map((integral, index) => ({ day: `第${index + 1}天`, integral }))

/** Points that come back with a refund are not earned again. */
const gainsOfToday = (call: Call) =>
  accountOf(call).points.filter(
    ({ at, number, title }) => number > 0 && title !== RETURNED && dateFormatT(at) === beijingDay(),
  )

/**
 * Counts the different days with a sign-in, and the unbroken row of days that leads up to now.
 */
function signInsOf(call: Call) {
  const days = new Set(
    accountOf(call)
      .points.filter(({ title }) => title === SIGN_IN)
      .map(({ at }) => dateFormatT(at)),
  )
  const isSigned = days.has(beijingDay())
  let streak = 0
  // The count starts today if today is signed, else yesterday, so a row is not lost before today's
  // sign-in. With sign-ins yesterday and the day before but not today, it finds days 1 and 2 back,
  // misses day 3 and gives 2.
  while (days.has(beijingDay(streak + (isSigned ? 0 : 1)))) streak += 1
  return { total: days.size, streak, isSigned }
}

/** The addresses, travellers and points of a user. */
export const shopAccountRoutes: RouteTable = {
  'GET /tour/address/list': answer<typeof getAddressList>((call) => accountOf(call).addresses),
  'GET /tour/address/detail/:id': answer<typeof getAddress>((call) => {
    const address = accountOf(call).addresses.find(({ id }) => id === Number(call.params.id))
    if (!address) throw new Refusal('地址不存在')
    return address
  }),
  'POST /tour/address/edit': answer<typeof addAddress>((call) => {
    const { id, real_name, phone, address, detail, is_default } = call.body as AddressForm
    const { addresses } = accountOf(call)
    const { province, city, district } = address
    const isDefault = is_default ? 1 : 0
    const kept = keep(call, addresses, { id, realName: real_name, phone, province, city, district, detail, isDefault })
    // At most one address is the default after this. The comparison works by identity, because
    // keep returns the very object that is in the list. Saving an address as not default leaves
    // the others alone, so there may be no default at all.
    if (isDefault) addresses.forEach((one) => (one.isDefault = one === kept ? 1 : 0))
  }),
  'GET /tour/address/del': answer<typeof delAddress>((call) => remove(accountOf(call).addresses, call.query.id)),
  'GET /tour/city_list': answer<typeof getCity>(regions),

  'GET /tour/admin/frequentTraveler/getFrequentTraveler': answer<typeof getFrequentTraveler>(
    (call) => accountOf(call).travellers,
  ),
  'POST /tour/admin/frequentTraveler/add': answer<typeof addfrequentTraveler>((call) => {
    keep(call, accountOf(call).travellers, call.body as Partial<FrequentTraveler>)
  }),
  'GET /tour/admin/frequentTraveler/del': answer<typeof delfrequentTraveler>((call) =>
    remove(accountOf(call).travellers, call.query.id),
  ),

  'GET /tour/integral/getNow': answer<typeof getIntegralNow>((call) => signedIn(call).info.integral ?? 0),
  'GET /tour/integral/getToday': answer<typeof getTodayIntegral>((call) =>
    gainsOfToday(call).reduce((sum, { number }) => sum + number, 0),
  ),
  'GET /tour/integral/list': answer<typeof getIntegralList>((call) => {
    // The comparison with 0 is made first. A `pm` of "0" picks the entries that are not above 0,
    // and any other value, or none, picks the gains. The sign is dropped in the reply.
    const wanted = accountOf(call).points.filter(({ number }) => number > 0 === (call.query.pm !== '0'))
    return pageOf(wanted, call.query).map(({ title, number, at }) => ({
      title,
      createTime: formatDateTime(at),
      number: Math.abs(number),
    }))
  }),
  'POST /tour/sign/integral': answer<typeof postSignIntegral>((call) => {
    const { isSigned, streak } = signInsOf(call)
    if (isSigned) throw new Refusal('今天已经签到过了')
    // The streak does not include today yet, so it is the index of today's reward. After 6 days,
    // index 6 gives 10 points; after 7, 7 % 7 = 0 gives 2 again.
    const { integral } = signDays[streak % signDays.length]!
    call.world.shop.changePoints(signedIn(call), SIGN_IN, integral)
    return { integral }
  }),
  'GET /tour/sign/config': answer<typeof getSignConfig>(() => signDays),
  'POST /tour/sign/user': answer<typeof postSignUser>((call) => signInsOf(call)),
  'GET /tour/spread/commission/:type': answer<typeof getCommissionInfo>((call) => {
    // Orders with a price of 0 are left out, as are those with status -2. An order whose refund is
    // only asked for, at -1, still counts.
    const spent = accountOf(call).orders.filter(
      ({ paid, payPrice, _status }) => paid && payPrice && _status._type !== '-2',
    )
    return pageOf(spent, call.query).map(({ cartInfo, createTime, payPrice }) => ({
      title: cartInfo.map(({ productInfo }) => productInfo.storeName).join('、'),
      createTime,
      number: payPrice,
    }))
  }),
}
