import { toast } from '@/platform/feedback'
import { openPage } from '@/platform/navigation'
import type { PlatformError } from '@/platform/port'
import { carrierCheck } from '@/platform/signIn'
import { storage } from '@/store/storage'
import { noMultipleClicks } from './noMultipleClicks'

const CANNOT = 30005

let prompt: Promise<void> | undefined

/** Leads to the login that this phone and network allow. Taps that follow at once share one prompt. */
export const preLoginFun = (): Promise<void> => (prompt ??= openLogin().finally(() => (prompt = undefined)))

/** What a tap does that needs a login. */
export const askToLogin = (): void => noMultipleClicks(preLoginFun(), 'login')

async function openLogin(): Promise<void> {
  try {
    await carrierCheck()
  } catch (failure) {
    storage.set('isSupportOneClickLogin', false)
    if (Number((failure as PlatformError).code) === CANNOT) void toast('当前环境不支持一键登录')
    await new Promise((resolve) => setTimeout(resolve, 100))
    await openPage('/pages/user/newLogin/otherLogins')
    return
  }
  storage.set('isSupportOneClickLogin', true)
  await openPage('/pages/user/newLogin/newLogin')
}
