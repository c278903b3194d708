import { updateInterest } from '@/api/goodsApi'
import type { LoginRecord } from '@/api/records/account'
import { beHaviorLog, writeLog } from '@/log/alilog'
import { callFunction } from '@/platform/cloud'
import { pageStack, type OpenPage } from '@/platform/navigation'
import type { CarrierGrant } from '@/platform/phoneShell'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { handleGetUserInfo } from './loginCompletion'

/** How long a sign-in button waits for an answer before it is free again. */
export const FREE_AFTER = 5000
const AFTER_LOGIN = 500

type Milestone = 'login' | 'Login' | 'preLogin' | 'bind' | 'register'

export function logMilestone(type: Milestone): void {
  beHaviorLog.bhv_value = { type }
  writeLog(null, 'task')
}

/**
 * Takes over the answer of any successful sign-in, and closes the login pages from `asking` on.
 * `after` runs a moment later, whether or not these pages are still open. Answers false when another login came first.
 */
export async function completeLogin(
  record: Partial<LoginRecord> | null,
  asking?: OpenPage,
  after?: () => void,
): Promise<boolean> {
  if (!record?.token) throw new Error('The answer brings no login')
  const store = useAppStore()
  // The user has logged in another way while this answer was late.
  if (store.isLogin && !pageStack().some(({ id }) => id === asking?.id)) return false
  store.login({ ...record, token: record.token })
  const interest = storage.get('userInterest')
  if (after) setTimeout(after, AFTER_LOGIN)
  if (interest) updateInterest({ interest }).catch(() => console.warn('The interests were not taken'))
  return handleGetUserInfo(asking)
}

/** The number of this phone, which the user has allowed to look up. */
export async function ownPhoneNumber({ access_token, openid }: CarrierGrant): Promise<string> {
  const asked = callFunction<{ data: { phoneNumber?: string } }>('getPhoneNumber', { access_token, openid })
  const { phoneNumber } = (await asked).result.data
  if (!phoneNumber) throw new Error('The number of this phone is not known')
  return phoneNumber
}
