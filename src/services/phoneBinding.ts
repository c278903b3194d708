import type { PartnerSignIn, PhoneOwner } from '@/api/records/account'
import type { Id } from '@/api/records/common'
import { updateIosPhoneStep3, updateVxPhoneStep3 } from '@/api/userApi'
import { isInFront, openPage, type OpenPage } from '@/platform/navigation'
import type { PendingSignIn } from '@/store'
import { completeLogin, logMilestone } from './signIn'

const NUMBER_TAKEN = 2

/** Repeats the sign-in with a phone number. */
export async function sendBinding({ type, record }: PendingSignIn, phone: string): Promise<PartnerSignIn> {
  const { data } =
    type === 'wx'
      ? await updateVxPhoneStep3({ ...record, phone })
      : await updateIosPhoneStep3({ identityToken: record.identityToken, phone })
  return data
}

/** Logs the user in, or answers which user holds the number already. */
export async function settleBinding(
  { type }: PendingSignIn,
  answer: PartnerSignIn,
  asking?: OpenPage,
): Promise<PhoneOwner | null> {
  if (Number(answer.state) === NUMBER_TAKEN) return answer
  await completeLogin(answer, asking, () => {
    logMilestone('Login')
    if (type === 'wx') logMilestone('register')
  })
  return null
}

/**
 * Opens the page that asks whether a number shall leave its holder, unless the user has left the form; `captcha` was
 * sent to the number. `id` only goes with a sign-in that waits for the number.
 */
export async function offerToMove(form: OpenPage | undefined, holder: PhoneOwner, captcha: string, id?: Id) {
  if (!isInFront(form)) return
  const { phone, avatar, nickname, createTime } = holder
  const query = { phone, avatar, captcha, username: nickname, createTime, id }
  await openPage('/pages/user/accountAndSecurity/changeBind', query)
}
