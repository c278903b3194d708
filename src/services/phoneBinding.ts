import type { PartnerSignIn, PhoneOwner } from '@/api/records/account'
import { updateIosPhoneStep3, updateVxPhoneStep3 } from '@/api/userApi'
import type { OpenPage } from '@/platform/navigation'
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

/** Logs the user in, or answers who holds the number already. */
export async function settleBinding(
  { type }: PendingSignIn,
  answer: PartnerSignIn,
  asking?: OpenPage,
): Promise<PhoneOwner | null> {
  if (answer.state === NUMBER_TAKEN) return answer
  await completeLogin(answer, asking, () => {
    logMilestone('Login')
    if (type === 'wx') logMilestone('register')
  })
  return null
}
