import { expect, test, vi } from 'vitest'
import { showUpdateDialog } from '@/platform/appStore'
import { toast } from '@/platform/feedback'
import { storage } from '@/platform/storage'
import { testPhone } from '../../tests/support/phone'
import { getServerNo } from './updateCheck'

vi.mock('@/platform/feedback', () => ({ toast: vi.fn(), ask: vi.fn() }))
vi.mock('@/platform/appStore', async (original) => ({
  ...(await original<typeof import('@/platform/appStore')>()),
  showUpdateDialog: vi.fn(),
}))

const CHECK = '/sys/api/appVersion/check/v4'
const newer = { buildHaveNewVersion: true, downloadURL: '/new' }

test.each([
  ['no newer build', { buildHaveNewVersion: false }, 'toast'],
  ['nothing', null, 'toast'],
  ['an update to confirm', { ...newer, updateType: 'solicit' }, 'dialog'],
  ['a silent update', { ...newer, updateType: 'silent' }, 'silent'],
  ['an update of no type', newer, ''],
  ['a refusal', new Error(), ''],
])('a check that answers %s', async (_, answer, effect) => {
  const phone = await testPhone({ platform: 'android', brand: 'HUAWEI', appVersion: '1.10.12' }, { [CHECK]: answer })
  vi.clearAllMocks()
  await getServerNo()
  expect(toast).not.toHaveBeenCalled()
  await getServerNo(true)
  expect(phone.sentTo(CHECK)[0]).toEqual({ packVersion: '11012', type: 'HUAWEI' })
  expect(vi.mocked(toast).mock.calls).toEqual(effect === 'toast' ? [['暂无新版本', { ms: 3000 }]] : [])
  expect(showUpdateDialog).toHaveBeenCalledTimes(effect === 'dialog' ? 2 : 0)
  expect(storage.get('isSilentUpdate')).toBe(effect === 'silent' ? 'true' : '')
})
