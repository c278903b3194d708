import { watch } from 'vue'
import type { Login, Rejection } from '@/api/apiClient'
import { silentLogin } from '@/api/homeApi'
import { device } from '@/platform/device'
import { askAboveAll } from '@/platform/feedback'
import { openPage, switchTab } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { storageCache } from '@/store/storageCache'
import { forUser } from './forUser'
import { preLoginFun } from './preLogin'
import { getCurrentPageUrlWithArgs, handleLoginFailure, handleLoginStatus } from './router'
import { isWriting } from './writing'

const RENEWAL_WINDOW = 86_400_000
const HOME = '/pages/newHome/newHome'
const MY = '/pages/user/User/index'

/** Gives the request client access to the stored login. */
export const session: Login = {
  token: () => storageCache.get('login_status'),

  runsOut() {
    const expiry = Number(storage.get('expires_time'))
    return Boolean(expiry) && expiry - Date.now() < RENEWAL_WINDOW
  },

  /** Drops the new token when the user has logged out or signed in anew meanwhile. */
  async renew() {
    const held = storage.get('token')
    try {
      const { data } = await silentLogin({ token: `Bearer ${held}` })
      if (held === storage.get('token') && data?.token) useAppStore().renewLogin(data)
    } catch (failure) {
      console.warn('The login could not be renewed', (failure as Rejection).msg)
    }
  },

  forUser,

  gone(why) {
    if (why === 'missing') handleLoginFailure()
    if (why === 'expired') void askForLogin('登录过期，请重新登录', expired)
    if (why === 'usedElsewhere') void askForLogin('账号已在别的地方登录，请重新登录', usedElsewhere)
  },
}

let isAsking = false

/**
 * Users who cancel go on as guests, unless they are writing something: their next try asks them again. The question
 * closes when the user has logged out or in anew meanwhile, perhaps in another window.
 */
async function askForLogin(content: string, answered: (confirmed: boolean) => void): Promise<void> {
  const store = useAppStore()
  if (!store.isLogin || isAsking) return
  isAsking = true
  const over = new AbortController()
  const forget = watch(
    () => store.token,
    () => over.abort(),
    { flush: 'sync' },
  )
  const confirmed = await askAboveAll({ title: '提示', content, signal: over.signal })
  forget()
  isAsking = false
  if (over.signal.aborted) return
  answered(confirmed)
  if (confirmed || isWriting()) return
  store.logout()
  void switchTab(HOME)
}

/** A page that only users may open stays, with the login above it. */
function expired(confirmed: boolean): void {
  if (!confirmed) return
  const here = `/${getCurrentPageUrlWithArgs()}`
  handleLoginFailure()
  if (!handleLoginStatus(here) && here !== MY) void preLoginFun()
}

function usedElsewhere(confirmed: boolean): void {
  useAppStore().logout()
  if (!confirmed) return
  if (device().model.includes('iPad')) void openPage('/pages/user/newLogin/newLogin')
  else void preLoginFun()
}
