/*
 * Checks which login page opens for each outcome of the carrier check, and that it opens once. The
 * carrier check and the navigation are mocked, so a test moves the user by changing what pageStack
 * answers.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { feedback } from '@/platform/feedback'
import { isInFront, openPage, pageStack } from '@/platform/navigation'
import { PlatformError } from '@/platform/port'
import { carrierCheck } from '@/platform/signIn'
import { storage } from '@/platform/storage'
import { preLoginFun } from './preLogin'

vi.mock('@/platform/signIn')
vi.mock('@/platform/navigation')

const pageAt = (route: string) => ({ id: 1, route, query: {}, view: null })

// Clearing forgets the calls but keeps the answers set on a mock, so a rejection set in one row
// still holds in a later one that sets none.
beforeEach(() => {
  vi.clearAllMocks()
  vi.mocked(isInFront).mockReturnValue(true)
  vi.mocked(pageStack).mockReturnValue([pageAt('pages/a')])
  feedback.toast = null
})

test.each([
  ['allowed', undefined, true, undefined, 'newLogin'],
  ['not possible', 30005, false, '当前环境不支持一键登录', 'otherLogins'],
  ['refused', 30006, false, undefined, 'otherLogins'],
])('one-click login %s', async (_, code, supported, said, page) => {
  if (code) vi.mocked(carrierCheck).mockRejectedValue(new PlatformError('', code))
  // The second call finds the prompt of the first on the same page and gets its promise, hence one
  // opened page.
  await Promise.all([preLoginFun(), preLoginFun()])
  expect(vi.mocked(openPage).mock.calls).toEqual([[`/pages/user/newLogin/${page}`]])
  expect(storage.get('isSupportOneClickLogin')).toBe(supported)
  expect(feedback.toast?.text).toBe(said)
})

test('no login opens for a user who has gone elsewhere meanwhile, until it is asked for there', async () => {
  let answer = () => {}
  vi.mocked(carrierCheck).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const asked = preLoginFun()
  // The address in front is now another one, so the next call starts a prompt of its own, and the
  // late answer to the first opens nothing.
  vi.mocked(pageStack).mockReturnValue([pageAt('pages/a'), pageAt('pages/b')])
  await preLoginFun()
  expect(openPage).toHaveBeenCalledOnce()
  answer()
  await asked
  expect(openPage).toHaveBeenCalledOnce()
})
