/*
 * Checks what `getServerNo` does with different answers of the backend, seen in the mocked
 * dialogs, the mocked restart and the stored `isSilentUpdate`. `phoneWith` must set the phone and
 * the answer before a check runs. Checks within a test build on each other, since an update that
 * was begun is remembered by version.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { restartApp } from '@/platform/app'
import { askAboveAll, toast } from '@/platform/feedback'
import { storage } from '@/store/storage'
import { testPhone } from '../../tests/support/phone'
import { getServerNo } from './updateCheck'

// Unless a test sets an answer, `askAboveAll` gives undefined, which counts as a no.
vi.mock('@/platform/feedback', () => ({ toast: vi.fn(), askAboveAll: vi.fn() }))
vi.mock('@/platform/app', async (original) => ({ ...(await original<object>()), restartApp: vi.fn() }))

const CHECK = '/sys/api/appVersion/check/v4'
const newer = { buildHaveNewVersion: true, downloadURL: '/new' }
const solicit = { ...newer, updateType: 'solicit' }
const silent = { ...newer, updateType: 'silent' }

const phoneWith = (answer: unknown, appVersion = '1.10.12') =>
  testPhone({ platform: 'android', brand: 'HUAWEI', appVersion }, { [CHECK]: answer })

beforeEach(() => {
  vi.clearAllMocks()
  delete window.phoneShell
})

test.each([
  ['no newer build', { buildHaveNewVersion: false }, 'toast'],
  ['nothing', null, 'toast'],
  ['an update to confirm', solicit, 'question'],
  ['a silent update', silent, 'silent'],
  ['an update of no type', newer, ''],
  ['a refusal', new Error(), ''],
])('a check that answers %s', async (_, answer, effect) => {
  const phone = await phoneWith(answer)
  await getServerNo()
  expect(toast).not.toHaveBeenCalled()
  await getServerNo(true)
  expect(phone.sentTo(CHECK)[0]).toEqual({ packVersion: '11012', type: 'HUAWEI' })
  expect(vi.mocked(toast).mock.calls).toEqual(effect === 'toast' ? [['暂无新版本', { ms: 3000 }]] : [])
  // A refused question leaves `updatedVersion` unset, so both the automatic check and the
  // requested one ask.
  expect(askAboveAll).toHaveBeenCalledTimes(effect === 'question' ? 2 : 0)
  expect(storage.get('isSilentUpdate')).toBe(effect === 'silent' ? 'true' : '')
})

// The mocked restart leaves the version at 1.10.12, the one that the first check remembered, so
// only `isPrompt` gets past `hasUpdated`.
test('a version that has restarted in vain for an update asks only a user who asks for one', async () => {
  await phoneWith(solicit)
  vi.mocked(askAboveAll).mockResolvedValueOnce(true)
  await getServerNo()
  expect(restartApp).toHaveBeenCalledOnce()
  await getServerNo()
  expect(askAboveAll).toHaveBeenCalledOnce()
  await getServerNo(true)
  expect(askAboveAll).toHaveBeenCalledTimes(2)
})

test('a phone shell installs updates, and the app ends only for a silent one that it has installed', async () => {
  const install = vi.fn<(url: string) => Promise<void>>().mockRejectedValue(new Error())
  window.phoneShell = { device: { appVersion: '1.10.12' }, appStore: { install } }
  vi.mocked(askAboveAll).mockResolvedValue(true)
  await phoneWith(solicit)
  await getServerNo()
  expect(install).toHaveBeenCalledWith('/new')
  expect(toast).toHaveBeenCalledWith('更新失败，请稍后再试')
  // The failed installation rejects before anything is remembered or stored, and `getServerNo`
  // only logs it. The single toast is still that of the confirmed update, and the next check can
  // try again.
  await phoneWith(silent)
  await getServerNo()
  expect(toast).toHaveBeenCalledOnce()
  expect(storage.get('isSilentUpdate')).toBe('')
  install.mockResolvedValue()
  await getServerNo()
  expect(storage.get('isSilentUpdate')).toBe('true')
  expect(restartApp).not.toHaveBeenCalled()
})
