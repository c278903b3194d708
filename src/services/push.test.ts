import { beforeEach, describe, expect, test, vi } from 'vitest'
import { onOpenRequest } from '@/platform/app'
import { openPage } from '@/platform/navigation'
import type { PushEvent } from '@/platform/phoneShell'
import { banners, clearNotifications, openWaitingTap, tapBanner } from '@/platform/push'
import { storage } from '@/platform/storage'
import { useAppStore } from '@/store'
import { testPhone } from '../../tests/support/phone'
import { handlePushMessage, initPush } from './push'

vi.mock('@/platform/navigation', async (original) => ({
  ...(await original<typeof import('@/platform/navigation')>()),
  openPage: vi.fn(async () => true),
}))

const SWITCHES = '/tour/api/user/push/getInfo'
const android = { platform: 'android', deviceId: 'ID' } as const
const iphone = { platform: 'ios', deviceId: 'ID' } as const

const message = (payload: object | string) => ({ title: '候鸟北归', content: '青海湖的大天鹅到了', payload })
const arrives = (payload: object | string) => handlePushMessage({ type: 'receive', data: message(payload) })
const isTapped = (payload: object | string) => handlePushMessage({ type: 'click', data: message(payload) })
const opened = () => vi.mocked(openPage).mock.calls

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(openPage).mockClear()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  return async () => {
    await vi.runOnlyPendingTimersAsync()
    vi.useRealTimers()
  }
})

describe('an arrival', () => {
  const switches = { momentSwitch: 0, activitySwitch: 1, systemSwitch: null, courseSwitch: '0', dailySwitch: 0 }

  test.each([
    ['moment', true],
    ['daily', true],
    ['topic', false],
    ['system', false],
    ['course', false],
    ['storeProduct', true],
    ['homeGroup', true],
    ['constructor', false],
  ])('of the kind %s for a user is logged, and shown: %s', async (kind, shown) => {
    const phone = await testPhone(android, { [SWITCHES]: switches })
    useAppStore().login('token')
    await arrives(JSON.stringify({ kind, id: 5, androidCount: 2 }))
    expect(banners).toHaveLength(shown ? 1 : 0)
    const [record] = await phone.log()
    expect(record).toMatchObject({ bhv_type: 'task', bhv_value: '{"stay_time":"","type":"push"}' })
    expect(JSON.parse(record!.args!)).toMatchObject({ id: 5, type: kind, title: '候鸟北归', index: 2 })
  })

  test.each([
    ['Android', android, 1],
    ['iOS', iphone, 0],
  ])('without a login is always shown; records on %s', async (_, profile, records) => {
    const phone = await testPhone(profile)
    await arrives({ kind: 'unheard' })
    expect(banners).toHaveLength(1)
    expect(phone.sentTo(SWITCHES)).toHaveLength(0)
    expect(await phone.log()).toHaveLength(records)
  })

  test.each([
    ['whose payload cannot be read', switches, '{"kind"'],
    ['whose switches are unknown', new Error(), '{"kind":"home"}'],
  ])('%s is dropped', async (_, answer, payload) => {
    const phone = await testPhone(android, { [SWITCHES]: answer })
    useAppStore().login('token')
    await arrives(payload)
    expect(banners).toHaveLength(0)
    expect(await phone.log()).toHaveLength(0)
    expect(console.warn).toHaveBeenCalled()
  })
})

describe('a tap', () => {
  const article = '/pages/newKnowledge/article/courseArticle'
  const webView = '/pages/newHome/lunbo-web-view'
  test.each([
    [{ kind: 'moment', type: 'VIDEO' }, '/pages/newKnowledge/sliderVideo/sliderVideo', { id: 5 }],
    [{ kind: 'moment', type: 'IMAGE' }, '/pages/newKnowledge/article/article', { id: 5 }],
    [{ kind: 'course', type: 'audio', collectIds: '8,9' }, '/pages/adudioPage/index', { id: '8', courseId: 5 }],
    [{ kind: 'course', type: 'picture', collectIds: '8' }, article, { id: 5, collectIds: '8' }],
    [{ kind: 'articleAudio', collectIds: 8 }, article, { id: 5, collectIds: '8', isPlayAudio: true }],
    [{ kind: 'banner', uniappUrl: 'http://a.cn/?b=1&c=2' }, webView, { src: 'http://a.cn/?b=1&c=2' }],
    [{ kind: 'banner', uniappUrl: '/pages/a/a?to=https://a.cn' }, '/pages/a/a?to=https://a.cn', {}],
    [{ kind: 'homeGroup', title: '观鸟' }, '/pages/newHome/pastIssuesSpecialSubject', { id: 5, title: null }],
    [{ kind: 'daily' }, '/pages/newHome/newHome', {}],
  ])('on %o opens %s', async (payload, ...page) => {
    const phone = await testPhone(android)
    await isTapped(JSON.stringify({ ...payload, id: 5 }))
    expect(opened()).toEqual([page])
    expect(await phone.log()).toMatchObject([{ bhv_type: 'click', item_type: payload.kind }])
  })

  test('shows a landmark on the explore tab', async () => {
    await testPhone(iphone)
    await isTapped({ kind: 'landmarkMap', id: 12 })
    expect(useAppStore().searchId).toBe(12)
    expect(opened()).toEqual([['/pages/explore/explore']])
  })

  test.each([
    ['with its own backslash', '{"kind":"banner","uniappUrl":"/pages/a\\\\b"}', '/pages/a\\b'],
    ['escaped', String.raw`{\"kind\":\"banner\",\"uniappUrl\":\"/pages/a\"}`, '/pages/a'],
    ['escaped and quoted', JSON.stringify(JSON.stringify({ kind: 'banner', uniappUrl: '/pages/a' })), '/pages/a'],
  ])('reads a payload %s', async (_, payload, page) => {
    await testPhone(iphone)
    await isTapped(payload)
    expect(opened()).toEqual([[page, {}]])
  })

  test('that repeats the last one does nothing, but another kind with the same id opens', async () => {
    const phone = await testPhone(android)
    storage.set('pushData', 5)
    await isTapped({ kind: 'landmark', id: 5 })
    expect(opened()).toHaveLength(0)
    for (const [kind, id] of [
      ['landmark', 6],
      ['topic', 6],
      ['topic', '6'],
    ] as const)
      await isTapped({ kind, id })
    expect(opened().map(([path]) => path)).toEqual(['/pages/explore/exploreDetail', '/pages/active/active'])
    expect(await phone.log()).toHaveLength(2)
  })

  test.each(['no JSON', '"text"', '[]', 'null', {}])('on the payload %o never throws', async (payload) => {
    await testPhone(android)
    await expect(isTapped(payload)).resolves.toBeUndefined()
    await expect(handlePushMessage({ type: 'click' } as PushEvent)).resolves.toBeUndefined()
  })
})

describe('the push client id', () => {
  const REQUEST = '/partners/push/requestPushClientId'
  const failed = Object.assign(new Error(), { cid: 'C2' })
  test.each([
    ['Android', android, { cid: 'other' }, 'C1'],
    ['iOS', iphone, { cid: 'other' }, 'C1'],
    ['iOS after a failure', iphone, failed, 'C2'],
    ['iOS after a failure that names none', iphone, new Error(), ''],
    ['Android after a failure', android, failed, ''],
  ])('reaches the cloud from %s', async (_, profile, answer, cid) => {
    const phone = await testPhone(profile, { [REQUEST]: answer })
    initPush()
    storage.set('cid', 'C1')
    await phone.settled()
    const reported = cid ? [['ID', cid]] : []
    expect(phone.sentTo('/partners/cloud/cloudDevice.updateByDeviceId')).toEqual(reported)
    expect(phone.sentTo('/partners/cloud/cloudDevice.addPushClientid')).toEqual(reported)
    expect(storage.get('push_clientid')).toBe(cid)
  })
})

test('a banner hands its message on when it is tapped, and goes by itself or with all others', async () => {
  await testPhone(android)
  initPush()
  onOpenRequest(openWaitingTap)
  for (const id of [1, 2, 3, 4]) await arrives(JSON.stringify({ kind: 'landmark', id }))
  expect(banners).toHaveLength(3)
  tapBanner(banners[0]!)
  await vi.waitFor(() => expect(opened()).toEqual([['/pages/explore/exploreDetail', { id: 4 }]]))
  expect(banners).toHaveLength(2)
  await vi.advanceTimersByTimeAsync(6000)
  expect(banners).toHaveLength(0)
  await arrives('{}')
  clearNotifications()
  expect(banners).toHaveLength(0)
})
