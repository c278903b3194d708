import { reactive } from 'vue'
import { registerVerify } from '@/api/userApi'
import { toast } from '@/platform/feedback'
import { codeRules, phoneRules } from '@/utils/formRules'
import { useCountdown } from './useCountdown'
import { useFormCheck } from './useFormCheck'
import type { Page } from './usePage'

interface Options {
  /** The purpose of the code. Some pages send none. */
  type?: 'bind' | ''
  /** The count starts with the tap, and goes on after a refusal. */
  countsAtOnce?: boolean
}

/** A phone number, and the code that was sent to it. */
export function usePhoneProof({ forView }: Page, phone = '', { type = 'bind', countsAtOnce }: Options = {}) {
  const fields = reactive({ phone, captcha: '' })
  const { wrong, check } = useFormCheck(fields)
  const countdown = useCountdown()

  async function sendCode(): Promise<void> {
    if (!(await check({ phone: phoneRules }))) return
    if (countsAtOnce) countdown.sendCode()
    const { msg } = await forView(registerVerify({ phone: fields.phone, type: type || undefined }))
    countdown.sendCode()
    if (msg) void toast(msg, { ms: 2000 })
  }

  const isComplete = () => check({ phone: phoneRules, captcha: codeRules })

  return reactive({ fields, wrong, countdown, sendCode, isComplete })
}

export type PhoneProof = ReturnType<typeof usePhoneProof>
