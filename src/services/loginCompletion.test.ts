import { beforeEach, describe, expect, test, vi } from 'vitest'
import { questions } from '@/platform/feedback'
import { goBack, pageStack, type OpenPage } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import { useAppStore } from '@/store'
import { testPhone } from '../../tests/support/phone'
import { handleGetUserInfo } from './loginCompletion'

vi.mock('@/platform/navigation', async (original) => ({
  ...(await original<typeof import('@/platform/navigation')>()),
  goBack: vi.fn(async () => {}),
  pageStack: vi.fn(() => []),
}))

const USER = '/tour/userinfo'
const DEVICE = '/tour/remote/device/getById'
const SAVE_DEVICE = '/tour/remote/device/addOrUpdate'
const user = { uid: 7, username: 'lin', phone: '13800000000', interest: '1,2' }
const profile = { platform: 'android', appVersion: '1.2.3', pushClientId: 'C1' } as const

const open = (...routes: string[]) => {
  const pages: OpenPage[] = routes.map((route, id) => ({ id, route: `pages/${route}`, query: {}, view: null }))
  vi.mocked(pageStack).mockReturnValue(pages)
  return pages
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(goBack).mockClear()
  return () => vi.useRealTimers()
})

test('the user becomes known to the app, the cloud and the device', async () => {
  const phone = await testPhone(profile, { [USER]: user, [DEVICE]: { id: 31, userId: 0, model: 'M' } })
  storage.set('deviceUniqueId', 31)
  useAppStore().login('token')
  await handleGetUserInfo()
  await phone.settled()
  expect(useAppStore().userInfo).toEqual(user)
  expect([storage.get('uid'), storage.get('userInterest'), storage.get('userInfo')]).toEqual([7, '1,2', user])
  expect(phone.sentTo('/tour/user/updateCid')).toEqual([{ cid: 'C1' }])
  expect(phone.sentTo('/partners/cloud/add-user.addUser')).toEqual([[{ mobile: user.phone, nickname: 'lin' }]])
  expect(phone.sentTo(SAVE_DEVICE)).toEqual([{ id: 31, userId: 7, model: 'M', registerAppVersion: '1.2.3' }])
})

test.each([
  ['that has a user', 31, { id: 31, userId: 4 }],
  ['that the backend does not know', 31, null],
  ['that was never registered', '', { id: 31 }],
])('a device %s stays as it is, and no push id is no call', async (_, id, record) => {
  const phone = await testPhone({ platform: 'android' }, { [USER]: user, [DEVICE]: record })
  storage.set('deviceUniqueId', id)
  useAppStore().login('token')
  await handleGetUserInfo()
  await phone.settled()
  expect(phone.sentTo(SAVE_DEVICE)).toHaveLength(0)
  expect(phone.sentTo('/tour/user/updateCid')).toHaveLength(0)
})

describe('afterwards', () => {
  const other = 'user/newLogin/otherLogins'
  test.each([
    ['the page itself', ['newHome/newHome', 'user/accountAndSecurity/changeBind'], 1, 1],
    ['the login pages below it', ['explore/list', 'user/newLogin/newLogin', other], 2, 2],
    ['what lies above it', ['explore/list', 'user/newLogin/newLogin', 'user/User/agreement'], 1, 2],
    ['no login page further down', ['user/Login/index', 'explore/list', 'user/setPassword/setPassword', other], 3, 2],
  ])('closes %s', async (_, routes, asking, closed) => {
    await testPhone(profile, { [USER]: user })
    useAppStore().login('token')
    await handleGetUserInfo(open(...routes)[asking])
    expect(goBack).toHaveBeenCalledExactlyOnceWith(closed)
  })

  test('closes nothing when the page has gone', async () => {
    await testPhone(profile, { [USER]: user })
    useAppStore().login('token')
    const [, login] = open('newHome/newHome', 'user/newLogin/newLogin')
    const completed = handleGetUserInfo(login)
    open('newHome/newHome')
    await completed
    expect(goBack).not.toHaveBeenCalled()
  })

  test('a user who does not come can be asked for again; else the login ends', async () => {
    const answers: Record<string, unknown> = { [USER]: new Error() }
    await testPhone(profile, answers)
    useAppStore().login('token')
    const [, login] = open('newHome/newHome', 'user/newLogin/newLogin')
    const completed = handleGetUserInfo(login)
    const answerNext = async (again: boolean) => {
      await vi.waitFor(() => expect(questions).toHaveLength(1))
      questions[0]!.answer(again)
    }
    answers[USER] = null
    await answerNext(true)
    await answerNext(false)
    await completed
    expect([useAppStore().isLogin, vi.mocked(goBack).mock.calls]).toEqual([false, []])

    useAppStore().login('token')
    const repeated = handleGetUserInfo(login)
    await vi.waitFor(() => expect(questions).toHaveLength(1))
    answers[USER] = user
    await answerNext(true)
    await repeated
    expect([useAppStore().userInfo, vi.mocked(goBack).mock.calls]).toEqual([user, [[1]]])
  })

  test('a logout that came first holds', async () => {
    await testPhone(profile, { [USER]: user })
    open('newHome/newHome')
    useAppStore().login('token')
    const completed = handleGetUserInfo()
    useAppStore().logout()
    await completed
    expect(useAppStore().userInfo).toEqual({})
    expect(storage.get('userInfo')).toBe('')
  })
})
