/*
 * Takes a sign-in with WeChat or Apple from the tap to a finished login or to the binding of a
 * phone number. The partner's grant becomes a pending sign-in, and the backend's answer to it
 * decides the path. State 0 completes the login; other states lead to `useOneClickBinding`, either
 * to the carrier's screen or to the page for other numbers.
 */
import { appleLogin } from '@/api/profileApi'
import type { PartnerSignIn } from '@/api/records/account'
import type { RecordStep } from '@/composables/useLoginChain'
import type { Page } from '@/composables/usePage'
import { useSubmit } from '@/composables/useSubmit'
import { appleIdentity, carrierCheck, wechatCode } from '@/platform/signIn'
import { completeLogin, FREE_AFTER, logMilestone } from '@/services/signIn'
import { exchangeWechatCode, signInWithWechat } from '@/services/wechatSignIn'
import type { PendingSignIn } from '@/store'
import { deviceClass } from '@/utils/deviceClass'
import { handleErrorMessage } from '@/utils/errors'
import type { BindingStep } from './steps'
import { useOneClickBinding } from './useOneClickBinding'

const LOGGED_IN = 0

/** The sign-in with WeChat or Apple. An account without a phone number has to bind one first. */
export function usePartnerSignIn(page: Page, step: RecordStep<BindingStep>) {
  const binding = useOneClickBinding(page, step)

  const { busy: loading, ...partner } = useSubmit(async (type: PendingSignIn['type']): Promise<void> => {
    const asked: Promise<{ code: string } | { identityToken: string }> = type === 'wx' ? wechatCode() : appleIdentity()
    // Any failure to get a grant becomes null and ends the attempt without a message. Failures
    // after this point are shown to the user.
    const grant = await partner.latest(asked).catch(() => null)
    // Users who have cancelled at WeChat or Apple stay here.
    if (!grant) return
    try {
      // The grant's shape picks the branch: one with a `code` comes from WeChat and is first
      // exchanged for an access token and openid, while Apple's grant serves as the record
      // unchanged.
      const signIn: PendingSignIn =
        'code' in grant ? { type: 'wx', record: await wechatRecord(grant.code) } : { type: 'iphone', record: grant }
      const answer = await partner.latest(send(signIn))
      // `needsPhone` does more than answer: when no number is needed, it has already completed the
      // login.
      if (await page.forView(needsPhone(signIn, answer))) await bindPhone(signIn)
    } catch (failure) {
      handleErrorMessage(failure)
    }
  }, FREE_AFTER)

  async function wechatRecord(code: string) {
    const { access_token: accessToken, openid } = await partner.latest(exchangeWechatCode(code))
    return { accessToken, code, openid, phone: '' }
  }

  async function send({ type, record }: PendingSignIn): Promise<PartnerSignIn> {
    if (type === 'wx') return signInWithWechat(record)
    return (await appleLogin({ ...record, phone: '' })).data
  }

  /** Answers whether the account still needs a phone number. If not, the user is logged in. */
  async function needsPhone({ type }: PendingSignIn, answer: PartnerSignIn): Promise<boolean> {
    // `Number` lets 0 and "0" both count as logged in. An undefined state becomes NaN, equals
    // nothing and so leads to the binding.
    if (Number(answer.state) !== LOGGED_IN) return true
    await completeLogin(answer, page.self, () => type === 'wx' && logMilestone('Login'))
    return false
  }

  async function bindPhone(signIn: PendingSignIn): Promise<void> {
    // Devices other than phones skip the carrier check and go straight to the page for other
    // numbers.
    if (deviceClass() !== '手机') {
      if (signIn.type === 'wx') logMilestone('bind')
      return binding.bindElsewhere(signIn, 'bind_phone_redirect')
    }
    // Both handlers sit in one `then`, so the second answers only a failed check. An error thrown
    // while the screen opens does not also open the other page.
    await page.forView(carrierCheck()).then(
      () => binding.openScreen(signIn),
      () => binding.bindElsewhere(signIn, 'bind_phone_fallback'),
    )
  }

  return { loading, signInWith: partner.submit }
}
