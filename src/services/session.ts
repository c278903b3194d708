import { watch } from 'vue'
import type { Login, Rejection } from '@/api/apiClient'
import { silentLogin, verifyToken } from '@/api/homeApi'
import { device } from '@/platform/device'
import { askAboveAll } from '@/platform/feedback'
import { isInFront, openPage, pageStack, switchTab } from '@/platform/navigation'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { storageCache } from '@/store/storageCache'
import { mayHaveWorked } from '@/utils/errors'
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

  works: () => question?.abort(),
}

/** While the user is asked about the login, this closes the question. */
let question: AbortController | undefined

/**
 * Users who cancel go on as guests, unless they are writing something: their next try asks them again. The question
 * closes when the login works after all, and when the user has logged out or in anew, perhaps in another window.
 */
async function askForLogin(content: string, agreed: () => void): Promise<void> {
  const store = useAppStore()
  if (!store.isLogin || question) return
  const { signal } = (question = new AbortController())
  const forget = watch(
    () => store.token,
    () => question?.abort(),
    { flush: 'sync' },
  )
  if (await askAboveAll({ title: '提示', content, signal })) agreed()
  else if (!signal.aborted && !isWriting()) await goOnAsGuest(signal)
  forget()
  question = undefined
}

/** The backend may have refused the login by mistake. If it still knows the login, or can't tell now, the login stays. */
async function goOnAsGuest(signal: AbortSignal): Promise<void> {
  const store = useAppStore()
  const page = pageStack().at(-1)
  const isKnown = await verifyToken({ token: `Bearer ${store.token}` }).then(({ data }) => data, mayHaveWorked)
  if (isKnown || signal.aborted) return
  store.logout()
  if (isInFront(page)) void switchTab(HOME)
}

/** A page that only users may open stays, with the login above it. */
function expired(): void {
  const here = `/${getCurrentPageUrlWithArgs()}`
  handleLoginFailure()
  if (!handleLoginStatus(here) && here !== MY) void preLoginFun()
}

function usedElsewhere(): void {
  useAppStore().logout()
  if (device().model.includes('iPad')) void openPage('/pages/user/newLogin/newLogin')
  else void preLoginFun()
}
