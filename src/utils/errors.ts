import { toast } from '@/platform/feedback'

interface Failure {
  msg?: string
  code?: number
  response?: { data?: { msg?: string; message?: string } }
}

/** The text for the user in whatever a call rejected with. */
export function errorText(rejection: unknown, fallback = '请求失败'): string {
  const { msg, response } = (rejection ?? {}) as Failure
  return msg || response?.data?.msg || response?.data?.message || fallback
}

export const handleErrorMessage = (rejection: unknown, fallback?: string): void =>
  void toast(errorText(rejection, fallback), { ms: 2000 })

/** Whether no server has answered, or none in time. */
export const isOffline = (rejection: unknown): boolean => [0, 1].includes((rejection as Failure | null)?.code ?? -1)

/** For pages that show in place of what did not come that there is no network. */
export const tellUnlessOffline = (rejection: unknown): void => {
  if (!isOffline(rejection)) handleErrorMessage(rejection)
}
