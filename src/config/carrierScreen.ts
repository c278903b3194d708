import type { CarrierScreen } from '@/platform/signIn'
import { shopWebUrl } from './settings'

const screen = { color: '#516850' }
const terms = { prefix: '我已阅读并同意', suffix: '并使用本机号码登录' }

export const loginScreen: CarrierScreen = {
  ...screen,
  buttonText: '本机号码一键登录',
  showOtherButton: true,
  terms: {
    ...terms,
    items: [
      { title: 'Morvatell用户协议', url: `${shopWebUrl}/userPrivacy` },
      { title: 'Morvatell隐私政策', url: `${shopWebUrl}/privacyPolicy` },
    ],
  },
}

/** The screen for a sign-in that still needs a phone number. */
export const bindingScreen: CarrierScreen = {
  ...screen,
  buttonText: '一键绑定',
  showOtherButton: false,
  terms: { ...terms, items: [] },
}
