/*
 * Tests what `completeLogin` does with interests chosen on the phone, and with an answer that
 * arrives after another login. Each test gets its own test phone, whose `sentTo` shows what went
 * to an address.
 */
import { expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { useAppStore } from '@/store'
import { testPhone } from '../../tests/support/phone'
import { completeLogin } from './signIn'

const INTEREST = '/tour/user/updateInterest'
const closedPage = { id: 99, route: 'pages/user/newLogin/otherLogins', query: {}, view: null }

// The columns are the stored record of the last user, the interests on the phone and the requests
// expected. Interests equal to those of the last user must not be sent.
test.each([
  ['chosen before the first login go to the account', '', '3,5', [{ interest: '3,5' }]],
  ['chosen since the last login go to the account', { interest: '1' }, '3,5', [{ interest: '3,5' }]],
  ['of the last user stay theirs', { interest: '3,5' }, '3,5', []],
])('interests %s', async (_, lastUser, interest, sent) => {
  const phone = await testPhone({})
  if (lastUser) storage.set('userInfo', lastUser)
  storage.set('userInterest', interest)
  await completeLogin({ token: 'new' })
  // `completeLogin` does not wait for this request, so the test has to.
  await vi.waitFor(() => expect(phone.sentTo(INTEREST)).toEqual(sent))
})

test('interests that a user changed and left behind do not go to the next one', async () => {
  const phone = await testPhone({})
  useAppStore().login('first')
  storage.set('userInterest', '3,5')
  useAppStore().logout()
  await completeLogin({ token: 'second' })
  expect(phone.sentTo(INTEREST)).toEqual([])
})

// No open page matches in either case, and without an asking page none can. As a login exists
// already, `completeLogin` returns before it stores the late token.
test.each([
  ['of a page that has closed', closedPage],
  ['of a page that stays', undefined],
])('an answer %s changes nothing after another login', async (_, asking) => {
  await testPhone({})
  useAppStore().login('other')
  await completeLogin({ token: 'late' }, asking)
  expect(useAppStore().token).toBe('other')
})
