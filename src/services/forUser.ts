import { useAppStore } from '@/store'
import { OVER } from '@/utils/errors'
import { sameId } from '@/utils/sameId'
import { until } from '@/utils/until'
import { isLoggingIn } from './loginCompletion'
import { isLoginComing } from './preLogin'

/** False while somebody logs in, until the record tells who it is. */
export function isUserKnown(): boolean {
  const { isLogin, userInfo } = useAppStore()
  return isLogin ? Boolean(userInfo.uid) : !isLoginComing() && !isLoggingIn()
}

/**
 * What a tap has begun belongs to the user who has tapped: it goes on when they log in again meanwhile. For anybody else
 * this rejects with `OVER`, of which nobody is told. All calls of the backend that need a login go through here, so use
 * it only for other waits after which something happens in the user's name: an upload, a payment, a question.
 */
export async function forUser<T>(task: Promise<T>): Promise<T> {
  const store = useAppStore()
  const { isLogin, loginCount, userInfo } = store
  await task.catch(() => {})
  if (!isLogin || store.loginCount === loginCount) return task
  await until(isUserKnown)
  if (!userInfo.uid || !sameId(store.userInfo.uid, userInfo.uid)) throw OVER
  return task
}

/** For what a page only shows: when another user has logged in meanwhile, it is asked for again, for that user. */
export async function forReader<T>(ask: () => Promise<T>): Promise<T> {
  try {
    return await ask()
  } catch (failure) {
    if (failure !== OVER || !useAppStore().isLogin) throw failure
    return forReader(ask)
  }
}
