/*
 * Registers devices and keeps their interests and active days in world.devices. A device gets its
 * id on registering, and the later requests find it by that id. Home reads the stored interests to
 * choose its content.
 */
import type {
  addActivityDevice,
  addIosAdsAttribution,
  getActivityCount,
  getUniDeviceNew,
  instantlySyncWeight,
  setInterestWeight,
  uniDeviceNew,
} from '../../src/api/homeApi'
import type { RegisteredDevice } from '../../src/api/records/device'
import { answer, type RouteTable } from '../route'

const FIRST_ID = 100_001

export const deviceRoutes: RouteTable = {
  'POST /tour/remote/device/addOrUpdate': answer<typeof uniDeviceNew>(({ body, world }) => {
    const told = body as Partial<RegisteredDevice>
    // A missing id becomes NaN, which equals nothing, so the request counts as a new registration.
    const known = world.devices.find(({ id }) => id === Number(told.id))
    // Numbers follow the length of the list: with two devices registered, the next is 100003. This
    // stays unique as long as devices are not removed.
    const id = known?.id ?? FIRST_ID + world.devices.length
    // Later spreads win: defaults, then stored values, then what was sent. The id comes last, so
    // an unknown id sent by the app is replaced by the new one.
    const device = { pushClientId: '', interests: [], activeDays: 0, ...known, ...told, id }
    if (known) Object.assign(known, device)
    else world.devices.push(device)
    return device
  }),
  'GET /tour/remote/device/getById': answer<typeof getUniDeviceNew>(
    ({ query, world }) => world.devices.find(({ id }) => id === Number(query.id)) ?? null,
  ),
  'POST /tour/remote/activity/device/add': answer<typeof addActivityDevice>(({ body, world }) => {
    const device = world.devices.find(({ id }) => id === Number((body as { deviceId?: number }).deviceId))
    if (device) device.activeDays++
  }),
  'GET /tour/remote/activity/device/getActivityCount': answer<typeof getActivityCount>(
    ({ query, world }) => world.devices.find(({ id }) => id === Number(query.deviceId))?.activeDays ?? 0,
  ),
  'POST /tour/remote/attribution/addIosAdsAttribution': answer<typeof addIosAdsAttribution>(() => null),
  'GET /tour/api/course/instantlySyncWeight': answer<typeof instantlySyncWeight>(() => null),
  'GET /tour/init/setInterestWeight': answer<typeof setInterestWeight>(({ query, world }) => {
    const device = world.devices.find(({ id }) => id === Number(query.deviceId))
    // Splitting empty text gives one empty string, which Number would turn into interest 0. The
    // filter drops it, so '' gives [] and '3,,7' gives [3, 7].
    if (device) device.interests = (query.interests ?? '').split(',').filter(Boolean).map(Number)
  }),
  'GET /sys/api/appVersion/check/v4': () => ({ buildHaveNewVersion: false }),
}
