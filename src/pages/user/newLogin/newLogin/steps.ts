/*
 * Gives the steps a user can take on the account login page the names they are logged under: a
 * component, an event and, for some, a title and extra fields. The page's own names stand at the
 * top level, its steps beneath them. The type joins the shared account steps with those that
 * concern one-click sign-in. These are data only; nothing here runs.
 */
import type { AccountStep, LoginPageNames } from '@/composables/useLoginChain'

type OneClickStep = 'one_click_fallback' | 'unsupported_one_click' | 'phone_login'

/**
 * `register_click` and `send_code` share this one object, so a change here alters both. `submit`
 * carries '1' instead.
 */
const register = { formItem: '2' }

export const loginPage: LoginPageNames<AccountStep | OneClickStep> = {
  pageName: '账号登录页',
  title: '账号登录',
  component: 'login-page',
  event: 'newLoginPage',
  steps: {
    tab_switch: { component: 'login-tab-switch', event: 'newLoginTabSwitch', title: '切换登录方式' },
    switch_form: { component: 'login-form-switch', event: 'newLoginFormSwitch' },
    submit: { component: 'login-submit', event: 'newLoginSubmitClick', title: '登录', extra: { formItem: '1' } },
    register_click: { component: 'login-register', event: 'newLoginRegisterClick', title: '注册', extra: register },
    send_code: { component: 'login-send-code', event: 'newLoginSendCodeClick', title: '发送验证码', extra: register },
    forget_password: {
      component: 'login-forget-password',
      event: 'newLoginForgetPasswordClick',
      title: '忘记密码',
    },
    view_agreement: { component: 'login-agreement', event: 'newLoginAgreementClick' },
    one_click_fallback: {
      component: 'one-click-login-fallback',
      event: 'newLoginOneClickFallback',
      title: '一键登录降级',
    },
    unsupported_one_click: {
      component: 'one-click-login-unsupported',
      event: 'newLoginOneClickUnsupported',
      title: '一键登录不可用',
    },
    phone_login: { component: 'one-click-phone-login', event: 'newLoginPhoneLoginClick', title: '本机号码登录' },
  },
}
