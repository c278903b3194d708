/*
 * Runs the login, the registration and the sending of a code over one set of fields. Each of the
 * three records its step, checks its input and only then sends a request; a failed request ends in
 * `handleErrorMessage`. Login goes on to `completeLogin`, while registration just leads back to
 * the login form.
 */
import { reactive, ref } from 'vue'
import { login, register, registerVerify } from '@/api/userApi'
import { toast } from '@/platform/feedback'
import { openPage } from '@/platform/navigation'
import { completeLogin, FREE_AFTER, logMilestone } from '@/services/signIn'
import { storageCache } from '@/store/storageCache'
import { handleErrorMessage } from '@/utils/errors'
import { accountRules, codeRules, passwordRules, phoneRules } from '@/utils/formRules'
import { useCountdown } from './useCountdown'
import { useFormCheck } from './useFormCheck'
import type { AccountStep, RecordStep } from './useLoginChain'
import type { Page } from './usePage'
import { useSubmit } from './useSubmit'

export type Agreement = '用户协议' | '隐私政策'

interface Options {
  page: Page
  /**
   * Records a step and returns what is handed to the next page as `chainRef`. By default it
   * records nothing, and `chainRef` is null.
   */
  step?: RecordStep<AccountStep>
  /** The actions that need the tick of the terms box. */
  termsFor?: ('login' | 'register')[]
}

/**
 * Read anew for each request, so a value stored after the form was made is still sent.
 */
const spread = () => storageCache.get('spread')

/** The login with account and password, and the registration. Both forms share their fields. */
export function useAccountForm({ page, step = () => null, termsFor = [] }: Options) {
  const fields = reactive({ account: '', captcha: '', password: '', password2: '' })
  const registering = ref(false)
  const agreed = ref(false)
  const { wrong, check, forgive } = useFormCheck(fields)
  const countdown = useCountdown()

  function termsAccepted(): boolean {
    if (!agreed.value) void toast('请同意服务条款', { ms: 2000 })
    return agreed.value
  }

  const signIn = useSubmit(async (): Promise<void> => {
    // The step comes before the checks, so a tap that they refuse is recorded too.
    step('submit')
    if (termsFor.includes('login') && !termsAccepted()) return
    if (!(await check({ account: accountRules, password: passwordRules() }))) return
    const { account: username, password } = fields
    try {
      const { data } = await signIn.latest(login({ username, password, spread: spread() }))
      await completeLogin(data, page.self)
    } catch (rejection) {
      handleErrorMessage(rejection)
    }
  }, FREE_AFTER)

  const registration = useSubmit(async (): Promise<void> => {
    step('register_click')
    if (termsFor.includes('register') && !termsAccepted()) return
    const passwords = { password: passwordRules(), password2: passwordRules('确认密码') }
    if (!(await check({ account: phoneRules, captcha: codeRules, ...passwords }))) return
    const { account, captcha, password, password2 } = fields
    // Ends before the request when the two entries differ, for example "abc123" and "abc124".
    if (password !== password2) return void toast('两次密码不一致', { ms: 2000 })
    try {
      await registration.latest(register({ account, captcha, password, spread: spread() }))
      // Nobody is logged in yet. The login form comes back with the account and password still
      // filled in, because both forms use the same `fields`.
      registering.value = false
      logMilestone('register')
      void toast('注册成功', { ms: 2000 })
    } catch (rejection) {
      handleErrorMessage(rejection)
    }
  }, FREE_AFTER)

  const code = useSubmit(async (): Promise<void> => {
    step('send_code')
    // Only the number is checked, since the code and the passwords may still be empty at this
    // point.
    if (!(await check({ account: phoneRules }))) return
    try {
      await code.latest(registerVerify({ phone: fields.account, type: 'register' }))
      // Starts only after the request has succeeded; a failed one skips it.
      countdown.sendCode()
    } catch (rejection) {
      handleErrorMessage(rejection)
    }
  }, FREE_AFTER)

  // `reactive` unwraps the refs, so users of the form read and set `agreed` or `registering`
  // without `.value`.
  return reactive({
    fields,
    wrong,
    agreed,
    registering,
    countdown,
    termsAccepted,
    signIn,
    registration,
    code,

    tapTab: () => void step('tab_switch', { tabIndex: '0' }),

    switchForm(toRegistration: boolean): void {
      step('switch_form', {
        title: toRegistration ? '切换注册' : '切换登录',
        targetForm: toRegistration ? '2' : '1',
      })
      forgive()
      registering.value = toRegistration
    },

    forgetPassword: () => openPage('/pages/user/setPassword/forgetPwOne', { chainRef: step('forget_password') }),

    viewAgreement: (type: Agreement) =>
      openPage('/pages/user/User/agreement', {
        type,
        chainRef: step('view_agreement', { title: type, agreementType: type }),
      }),
  })
}

export type AccountForm = ReturnType<typeof useAccountForm>
