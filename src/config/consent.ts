import type { Consent } from '@/platform/app'

const user = '<a href="/agreements/user.html">《用户协议》</a>'
const privacy = '<a href="/agreements/privacy.html">《隐私政策》</a>'

/** Raise the version when the agreements change, so that users are asked again. */
export const consent: Consent = {
  version: '1',
  title: '服务协议和隐私政策',
  message: `尊敬的用户，欢迎您注册成为本应用用户，在注册前请您仔细阅读${user}及${privacy}，了解我们对您使用我们APP制定的规则，您个人信息的处理以及申请权限的目的和使用范围。\n\u3000\u3000经您确认后，本用户协议和隐私权政策即在您和本应用之间产生法律效力。请您务必在注册之前认真阅读全部服务协议内容，如有任何疑问，可向本应用客服咨询。`,
  accept: '同意',
  refuse: '不同意并退出APP',
}
