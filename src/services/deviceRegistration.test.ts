/*
 * Runs `setBhvLog` on a test phone that has a given profile and given answers, waits until the
 * phone has settled, and then looks at what was sent, stored or logged. Entries put into storage
 * before the launch decide whether the device counts as new or known. The clock is faked, because
 * activity is reported by day and the review prompt waits for a timer.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { useAppStore } from '@/store'
import { testPhone } from '../../tests/support/phone'
import { setBhvLog } from './deviceRegistration'

const REGISTER = '/tour/remote/device/addOrUpdate'
const ACTIVITY = '/tour/remote/activity/device/add'
const android = {
  platform: 'android',
  osVersion: '12',
  oaid: 'OAID',
  deviceId: 'ID',
  uuid: 'UUID',
  pushClientId: 'C1',
} as const
const iphone = { ...android, platform: 'ios', osVersion: '17.1', idfa: 'IDFA' } as const
/**
 * The backend's answer to a registration. Its push id equals the one in the profiles, so a device
 * that has stored this answer does not register again.
 */
const known = { [REGISTER]: { id: 31, pushClientId: 'C1' } }

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024-05-01T09:00+08:00') })
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Vitest runs the returned function after each test. Timers still pending, such as the review's,
  // fire before the real clock is back and so cannot reach into the next test.
  return async () => {
    await vi.runOnlyPendingTimersAsync()
    vi.useRealTimers()
  }
})

describe('a device is told apart by', () => {
  const none = { imei: null, idfa: null, oaid: null }
  // Columns: profile, the identifier sent to the cloud, the id fields expected in the backend's
  // record. Before Android 10 the second part of the IMEI list counts: '11,22' gives '22', while
  // '11' alone has no second part and gives an empty identifier.
  test.each([
    ['its OAID', android, 'OAID', { ...none, oaid: 'OAID' }],
    ['its device id', { ...android, oaid: '' }, 'ID', none],
    ['its UUID', { ...android, oaid: '', deviceId: '' }, 'UUID', none],
    [
      'its second IMEI before Android 10',
      { ...android, osVersion: '9.1', imei: '11,22' },
      '22',
      { ...none, imei: '22' },
    ],
    ['nothing with a single IMEI', { ...android, osVersion: '9', imei: '11' }, '', { idfa: null, oaid: null }],
    ['its IDFA on iOS', iphone, 'IDFA', { ...none, idfa: 'IDFA' }],
    ['its OAID when the IDFA is refused', { ...iphone, idfa: '' }, 'OAID', { ...none, oaid: 'OAID' }],
  ])('%s', async (_, profile, identifier, named) => {
    const phone = await testPhone(profile, known)
    await setBhvLog('desk')
    await phone.settled()
    const [record] = phone.sentTo(REGISTER) as Record<string, unknown>[]
    expect(record).toMatchObject({ ...named, id: '', uuid: 'UUID', pushClientId: 'C1', vendor: 'unknown' })
    // With a single IMEI the field is undefined and replaces the record's null, so it is absent
    // from what was sent. `toMatchObject` alone would not notice that.
    expect('imei' in record!).toBe('imei' in named)
    expect(phone.sentTo('/partners/cloud/addNewDevice')).toMatchObject([[{ imei: identifier, push_clientid: 'C1' }]])
  })
})

test('a new device is registered and reported, and its record names the channel', async () => {
  const phone = await testPhone({ ...android, channel: 'tencent' }, known)
  await setBhvLog('push')
  await phone.settled()
  expect(storage.get('deviceUniqueId')).toBe(31)
  expect(phone.sentTo('/tour/api/course/instantlySyncWeight')).toEqual([{ deviceId: '31' }])
  expect(phone.sentTo(ACTIVITY)).toMatchObject([{ activeTime: '2024-05-01', deviceId: 31, vendor: 'yyb' }])
  expect(phone.sentTo('/partners/cloud/addPushData')).toMatchObject([[{ id: 31, oaid: 'OAID', vendor: 'yyb' }]])
  expect(await phone.log()).toMatchObject([
    { bhv_type: 'task', bhv_value: '{"stay_time":"","type":"start"}', source: 'push' },
  ])
})

// The numbers are the expected registrations and activity reports. A successful registration
// reports activity by itself. With both changes the launch also reports, because it compares the
// stored day before the registration has answered; that makes two.
test.each([
  ['on the same day', {}, 0, 0],
  ['on a later day', { deviceActiveTime: '2024-04-30' }, 0, 1],
  ['with another push id', { deviceClientId: 'C0' }, 1, 1],
  ['with both', { deviceActiveTime: '2024-04-30', deviceClientId: 'C0' }, 1, 2],
])('a known device that starts %s', async (_, changed, registrations, activities) => {
  const phone = await testPhone(android, known)
  const kept = { deviceUniqueId: 31, deviceClientId: 'C1', deviceActiveTime: '2024-05-01', ...changed }
  for (const [key, value] of Object.entries(kept)) storage.set(key, value)
  await setBhvLog('desk')
  await phone.settled()
  expect(phone.sentTo(REGISTER)).toMatchObject(Array(registrations).fill({ id: 31 }))
  expect(phone.sentTo(ACTIVITY)).toHaveLength(activities)
  // The cloud hears of each launch, whether or not the backend needs a new registration.
  expect(phone.sentTo('/partners/cloud/addNewDevice')).toHaveLength(1)
})

test('a registration that fails leaves its record for the next try', async () => {
  const phone = await testPhone(android, { [REGISTER]: new Error() })
  await setBhvLog('desk')
  await phone.settled()
  expect(storage.get('deviceUniqueId')).toBe('')
  // The record is stored before the request goes out, so it outlasts the failure and
  // `registerStoredDevice` can send it later. The id and the activity report would follow only
  // after an answer.
  expect(JSON.parse(storage.get('addDeviceInfo'))).toMatchObject({ oaid: 'OAID', id: '' })
  expect(phone.sentTo(ACTIVITY)).toHaveLength(0)
})

// Both limits are exclusive: the count must exceed 3, and more than 180 days must have passed
// since the last request. Without an earlier request the count alone decides.
test.each([
  ['three starts', 3, '', false],
  ['four starts', 4, '', true],
  ['a review 180 days ago', 4, '2023-11-03 09:00:00', false],
  ['a review 181 days ago', 4, '2023-11-02 09:00:00', true],
])('on an iPhone a review is due after %s: %s', async (_, affectedDocs, pinglunData, due) => {
  const phone = await testPhone(iphone, { ...known, '/partners/cloud/getNewDevice': { affectedDocs } })
  useAppStore().setIsEjectComment(false)
  storage.set('pinglunData', pinglunData)
  await setBhvLog('desk')
  await phone.settled()
  // Even when a review is due, the flag stays false until the delay of 30 s has run out.
  expect(useAppStore().isEjectComment).toBe(false)
  await vi.advanceTimersByTimeAsync(30_000)
  expect(useAppStore().isEjectComment).toBe(due)
})
