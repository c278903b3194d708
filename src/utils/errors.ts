import { toast } from '@/platform/feedback'

interface Failure {
  msg?: string
  response?: { data?: { msg?: string; message?: string } }
}

/** The text for the user in whatever a call rejected with. */
export function errorText(rejection: unknown, fallback = '请求失败'): string {
  const { msg, response } = (rejection ?? {}) as Failure
  return msg || response?.data?.msg || response?.data?.message || fallback
}

export const handleErrorMessage = (rejection: unknown, fallback?: string): void =>
  void toast(errorText(rejection, fallback), { ms: 2000 })

const NO_NETWORK = '请检查网络情况'
export const isOffline = (rejection: unknown): boolean => errorText(rejection) === NO_NETWORK

/** For pages that show in place of what did not come that there is no network. */
export const tellUnlessOffline = (rejection: unknown): void => {
  if (!isOffline(rejection)) handleErrorMessage(rejection)
}
