import { shallowRef } from 'vue'
import type { Rejection } from '@/api/apiClient'
import { pageAddress } from '@/platform/address'
import { showLoadingIfSlow, toast } from '@/platform/feedback'
import { isInFront, openPage, pageStack } from '@/platform/navigation'
import type { PlatformError } from '@/platform/port'
import { carrierCheck } from '@/platform/signIn'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { handleErrorMessage, isOffline } from '@/utils/errors'

const CANNOT = 30005

const prompt = shallowRef<{ isHere(): boolean; opened: Promise<void> }>()
/** Whether the user is on the way to a login. */
export const isLoginComing = (): boolean => Boolean(prompt.value)

/** Leads to the login that this phone and network allow. Taps that follow at once on the same page share one prompt. */
export function preLoginFun(): Promise<void> {
  if (prompt.value?.isHere()) return prompt.value.opened
  const isHere = stayHere()
  const mine = { isHere, opened: openLogin(isHere).finally(() => prompt.value === mine && (prompt.value = undefined)) }
  prompt.value = mine
  return mine.opened
}

/** Runs what only users may do. Whoever is logged out is led to the login instead. */
export function asUser(act: () => unknown): void {
  if (useAppStore().isLogin) act()
  else void preLoginFun()
}

/** Whether the server itself has refused, and neither the network nor a missing login is the reason. */
export const isRefusal = (failure: unknown): boolean => !isOffline(failure) && !(failure as Rejection | null)?.toLogin

/** Shows why a request was refused. A user who turns out to be logged out is led to the login. */
export function tellRefusal(refusal: unknown, fallback?: string): void {
  handleErrorMessage(refusal, fallback)
  if ((refusal as Rejection | null)?.toLogin && !useAppStore().isLogin) void preLoginFun()
}

/** Answers whether the user is still on the page that is in front now, which may have been made anew meanwhile. */
function stayHere(): () => boolean {
  const addressNow = () => {
    const page = pageStack().at(-1)
    return page && isInFront(page) ? pageAddress(page.route, page.query) : undefined
  }
  const asked = addressNow()
  return () => addressNow() === asked
}

async function openLogin(isHere: () => boolean): Promise<void> {
  try {
    await showLoadingIfSlow(carrierCheck())
  } catch (failure) {
    storage.set('isSupportOneClickLogin', false)
    if (!isHere()) return
    if (Number((failure as PlatformError).code) === CANNOT) void toast('当前环境不支持一键登录')
    await new Promise((resolve) => setTimeout(resolve, 100))
    if (isHere()) await openPage('/pages/user/newLogin/otherLogins')
    return
  }
  storage.set('isSupportOneClickLogin', true)
  if (isHere()) await openPage('/pages/user/newLogin/newLogin')
}
