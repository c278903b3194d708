import { onScopeDispose, ref } from 'vue'

const SECOND = 1000
/** One second more than the label counts. */
const LOCKED_FOR = 61 * SECOND

/** Locks the button that asks for a verification code, once one was sent. */
export function useCountdown() {
  const disabled = ref(false)
  const text = ref('获取验证码')
  let timer: ReturnType<typeof setInterval> | undefined
  onScopeDispose(() => clearInterval(timer))

  function sendCode(): void {
    if (disabled.value) return
    const end = Date.now() + LOCKED_FOR
    const tick = () => {
      const seconds = Math.ceil((end - Date.now()) / SECOND) - 1
      disabled.value = seconds >= 0
      text.value = disabled.value ? `剩余 ${seconds}s` : '重新获取'
      if (!disabled.value) clearInterval(timer)
    }
    tick()
    timer = setInterval(tick, SECOND)
  }

  return { disabled, text, sendCode }
}
