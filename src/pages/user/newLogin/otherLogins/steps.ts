/*
 * Holds the log names for the page with the other sign-in methods, in two layers.
 * `otherLoginsPage` gives a step its fixed names, but the binding steps have only an event there,
 * because their component and title depend on the kind of sign-in. `bindingSteps` supplies those,
 * looked up first by the type of the pending sign-in and then by the step.
 */
import type { AccountStep, LoginPageNames } from '@/composables/useLoginChain'
import type { PendingSignIn } from '@/store'

/**
 * Tells why the page for binding another number opens: `bind_phone_redirect` when the device is
 * not a phone, `bind_phone_fallback` when the carrier check fails, `bind_phone_retry` when the
 * phone's own number is already taken. A name added here needs an entry under both sign-in types
 * in `bindingSteps`, or that record no longer compiles.
 */
export type BindingStep = 'bind_phone_redirect' | 'bind_phone_fallback' | 'bind_phone_retry'
type OwnStep = 'back' | 'other_login_click'

export const otherLoginsPage: LoginPageNames<AccountStep | BindingStep | OwnStep> = {
  pageName: '其他登录方式页',
  title: '其他登录方式',
  component: 'other-login-page',
  event: 'otherLoginsPage',
  steps: {
    tab_switch: { component: 'other-login-tab', event: 'otherLoginTabSwitch', title: '账号登录' },
    switch_form: { component: 'other-login-form-switch', event: 'otherLoginFormSwitch' },
    submit: { component: 'other-login-submit', event: 'otherLoginSubmit', title: '登录' },
    register_click: { component: 'other-login-register', event: 'otherLoginRegisterClick', title: '注册' },
    send_code: {
      component: 'other-login-send-code',
      event: 'otherLoginSendCode',
      title: '发送验证码',
      extra: { formType: 'register' },
    },
    forget_password: {
      component: 'other-login-forget-password',
      event: 'otherLoginForgetPassword',
      title: '忘记密码',
    },
    view_agreement: { component: 'other-login-agreement', event: 'otherLoginViewAgreement' },
    back: { component: 'other-login-back', event: 'otherLoginBackClick', title: '返回' },
    other_login_click: { component: 'other-login-button', event: 'otherLoginMethodClick' },
    bind_phone_redirect: { event: 'otherLoginBindPhoneRedirect' },
    bind_phone_fallback: { event: 'otherLoginBindPhoneFallback' },
    bind_phone_retry: { event: 'otherLoginBindPhoneRetry' },
  },
}

/** The names of the steps in the log, for each kind of sign-in. */
export const bindingSteps: Record<PendingSignIn['type'], Record<BindingStep, Record<string, string>>> = {
  wx: {
    bind_phone_redirect: { loginType: 'wx', component: 'wechat-bind-phone', title: '微信绑定手机号' },
    bind_phone_fallback: { loginType: 'wx', component: 'wechat-bind-phone-fallback', title: '微信绑定手机号降级' },
    bind_phone_retry: { loginType: 'wx', component: 'wechat-bind-phone-retry', title: '微信重新绑定手机号' },
  },
  iphone: {
    bind_phone_redirect: { loginType: 'apple', component: 'apple-bind-phone', title: 'Apple 绑定手机号' },
    bind_phone_fallback: { loginType: 'apple', component: 'apple-bind-phone-fallback', title: 'Apple 绑定手机号降级' },
    bind_phone_retry: { loginType: 'apple', component: 'apple-bind-phone-retry', title: 'Apple 重新绑定手机号' },
  },
}
