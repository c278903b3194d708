import { phoneLogin } from '@/api/profileApi'
import { loginScreen } from '@/config/carrierScreen'
import { askUser, showLoading, toast } from '@/platform/feedback'
import { onPageShow, onPageUnload } from '@/platform/lifecycle'
import { goBack, openPage } from '@/platform/navigation'
import type { PlatformError } from '@/platform/port'
import type { CarrierGrant } from '@/platform/phoneShell'
import { openCarrierLogin } from '@/platform/signIn'
import { completeLogin, FREE_AFTER, logMilestone, ownPhoneNumber } from '@/services/signIn'
import { handleErrorMessage } from '@/utils/errors'
import type { RecordStep } from './useLoginChain'
import type { Page } from './usePage'
import { useSubmit } from './useSubmit'

const OTHER_BUTTON = 30002
const CLOSED_BY_USER = 30003
const LOGIN_FAILED = 30006

type Step = RecordStep<'one_click_fallback' | 'unsupported_one_click' | 'phone_login'>

/**
 * The carrier's login screen. Over a login page, which has nothing else to show, it closes together with that page;
 * any other page stays when the screen closes.
 */
export function useOneClickLogin(loginPage?: { page: Page; step: Step }) {
  const step: Step = loginPage?.step ?? (() => null)
  const leave = () => void (loginPage?.page.isInFront() && goBack())
  let screen: { close(): void } | undefined
  let hasClosed = false
  onPageUnload(() => screen?.close())
  /** Users may come back from the other logins. Without its screen the login page has nothing to show. */
  onPageShow(() => void (loginPage && hasClosed && goBack()))

  const open = () => {
    screen = openCarrierLogin(loginScreen, { confirmed: (grant) => login.submit(grant), failed })
  }

  /** After a failure the screen stays open: the user can confirm again or close it. */
  const login = useSubmit(async (grant: CarrierGrant): Promise<void> => {
    try {
      const phone = await login.latest(ownPhoneNumber(grant))
      step('phone_login')
      await (loginPage ? showLoading(logIn(phone), '登录中...') : logIn(phone))
    } catch (failure) {
      handleErrorMessage(failure)
    }
  }, FREE_AFTER)

  async function logIn(phone: string): Promise<void> {
    const { data } = await login.latest(phoneLogin({ phone }))
    await completeLogin(data, loginPage?.page.self, () => logMilestone('login'))
    if (!loginPage) screen?.close()
  }

  async function failed({ code, message }: PlatformError): Promise<void> {
    screen?.close()
    hasClosed = true
    const errCode = String(code ?? '')
    switch (Number(code)) {
      case OTHER_BUTTON:
        return openOthers('one_click_fallback', errCode)
      case LOGIN_FAILED:
        void toast(message || '一键登录失败', { ms: 2000 })
        return leave()
      case CLOSED_BY_USER:
        return leave()
    }
    await askUser({ title: '提示', content: '当前设备不支持一键登录，请尝试密码或微信登录' })
    return openOthers('unsupported_one_click', errCode)
  }

  async function openOthers(reason: 'one_click_fallback' | 'unsupported_one_click', errCode: string): Promise<void> {
    if (!(await openPage('/pages/user/newLogin/otherLogins', { chainRef: step(reason, { errCode }) }))) leave()
  }

  return { open }
}
