import { computed } from 'vue'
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
import { errorText } from '@/utils/errors'
import type { BindingStep } from './steps'
import { useOneClickBinding } from './useOneClickBinding'

const LOGGED_IN = 0

const wechatSteps = { loginType: 'wx', component: 'wechat-bind-phone', title: '微信绑定手机号' }
const appleSteps = { loginType: 'apple', component: 'apple-bind-phone', title: 'Apple 绑定手机号' }

/** Signing in with WeChat or Apple. An account without a phone number binds one on the way. */
export function usePartnerSignIn(page: Page, step: RecordStep<BindingStep>) {
  const binding = useOneClickBinding(page, step)

  const wechat = useSubmit(async (): Promise<void> => {
    const { code } = await wechat.latest(wechatCode())
    const { access_token: accessToken, openid } = await wechat.latest(exchangeWechatCode(code))
    const record = { accessToken, code, openid, phone: '' }
    const answer = await wechat.latest(signInWithWechat(record))
    await proceed({ type: 'wx', record }, answer)
  }, FREE_AFTER)

  const apple = useSubmit(async (): Promise<void> => {
    const { identityToken } = await apple.latest(appleIdentity())
    const { data } = await apple.latest(appleLogin({ identityToken, phone: '' }))
    await proceed({ type: 'iphone', record: { identityToken } }, data)
  }, FREE_AFTER)

  async function proceed(signIn: PendingSignIn, answer: PartnerSignIn | null): Promise<void> {
    if (!answer) return
    if (answer.state === LOGGED_IN) {
      return completeLogin(answer, page.self, () => signIn.type === 'wx' && logMilestone('Login'))
    }
    const told = signIn.type === 'wx' ? wechatSteps : appleSteps
    if (deviceClass() !== '手机') {
      if (signIn.type === 'wx') logMilestone('bind')
      return binding.openPage(signIn, step('bind_phone_redirect', told))
    }
    const canBind = await carrierCheck().then(
      () => true,
      () => false,
    )
    if (canBind) return binding.openScreen(signIn)
    const fallback = { ...told, component: `${told.component}-fallback`, title: `${told.title}降级` }
    return binding.openPage(signIn, step('bind_phone_fallback', fallback))
  }

  /** Whoever cancels or fails at a partner just stays here. */
  const quietly = (submit: () => Promise<void>) => () =>
    void submit().catch((failure) => console.warn('The sign-in did not succeed:', errorText(failure)))

  return {
    loading: computed(() => wechat.busy.value || apple.busy.value),
    signInWithWechat: quietly(wechat.submit),
    signInWithApple: quietly(apple.submit),
  }
}
