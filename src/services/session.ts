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

  missing: handleLoginFailure,

  refused(why, path) {
    if (useAppStore().isLogin && !question) void askForLogin(why, path)
  },

  accepted(path) {
    if (question?.path === path) question.closing.abort()
  },
}

const questions = {
  expired: { content: '登录过期，请重新登录', agreed: expired, mayBeMistaken: true },
  usedElsewhere: { content: '账号已在别的地方登录，请重新登录', agreed: usedElsewhere, mayBeMistaken: false },
}

/** The open question about the login, and the path of the call whose refusal has led to it. */
let question: { path: string; closing: AbortController } | undefined

/**
 * Users who cancel go on as guests, unless they are writing something: their next try asks them again. The question
 * closes when its call succeeds after all, and when the user has logged out or in anew, perhaps in another window.
 */
async function askForLogin(why: keyof typeof questions, path: string): Promise<void> {
  const store = useAppStore()
  const closing = new AbortController()
  const { signal } = closing
  question = { path, closing }
  const forget = watch(
    () => store.token,
    () => closing.abort(),
    { flush: 'sync' },
  )
  const { content, agreed, mayBeMistaken } = questions[why]
  if (await askAboveAll({ title: '提示', content, signal })) agreed()
  else if (!signal.aborted && !isWriting()) await goOnAsGuest(mayBeMistaken, signal)
  forget()
  question = undefined
}

/** After a refusal by mistake the login stays, if the backend still knows it or can't tell now. */
async function goOnAsGuest(mayBeMistaken: boolean, signal: AbortSignal): Promise<void> {
  const store = useAppStore()
  const page = pageStack().at(-1)
  const isKnown = () => verifyToken({ token: `Bearer ${store.token}` }).then(({ data }) => data, mayHaveWorked)
  if ((mayBeMistaken && (await isKnown())) || signal.aborted) return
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
