import { toast } from '@/platform/feedback'

interface Failure {
  msg?: string
  code?: number
  toLogin?: boolean
  response?: { status: number; data?: { msg?: string; message?: string } }
}

/** The reason that ends what a user has begun when another user has logged in meanwhile. Nobody is told of it. */
export const OVER = { msg: '用户已更换' }

/** The text to show to the user when a call has failed. */
export function errorText(rejection: unknown, fallback = '请求失败'): string {
  const { msg, response } = (rejection ?? {}) as Failure
  return msg || response?.data?.msg || response?.data?.message || fallback
}

export function handleErrorMessage(rejection: unknown, fallback?: string): void {
  if (rejection !== OVER) void toast(errorText(rejection, fallback), { ms: 2000 })
}

/** Whether a call failed because no server answered in time. */
export const isOffline = (rejection: unknown): boolean => [0, 1].includes((rejection as Failure | null)?.code ?? -1)

/** Whether a call was refused because nobody is logged in, or because the backend no longer knows the login. */
export function isLoginOver(rejection: unknown): boolean {
  const { toLogin, response } = (rejection ?? {}) as Failure
  return Boolean(toLogin) || [401, 403].includes(response?.status ?? 0)
}

/** Whether the backend may have carried out a call that failed: nobody has answered, or only a gateway on the way. */
export function mayHaveWorked(rejection: unknown): boolean {
  const { response } = (rejection ?? {}) as Failure
  return isOffline(rejection) || Boolean(response && response.status >= 500 && !response.data?.msg)
}

/** The backend's words when it has answered with a refusal, as when there is no such record; '' after other failures. */
export function refusalText(rejection: unknown): string {
  const { msg = '', code, toLogin } = (rejection ?? {}) as Failure
  return rejection !== OVER && code === undefined && !toLogin ? msg : ''
}

/** For pages that show a notice of their own when there is no network. */
export const tellUnlessOffline = (rejection: unknown): void => {
  if (!isOffline(rejection)) handleErrorMessage(rejection)
}
