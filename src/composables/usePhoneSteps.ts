import { reactive } from 'vue'
import { onBackKey } from '@/platform/lifecycle'

const SKIP = '跳过'

/** The steps of a form, from 1 on, and what its title bar says. The back key does what the bar's arrow does. */
export function usePhoneSteps(last: number, firstAction: '' | typeof SKIP = '') {
  const steps = reactive({
    current: 1,
    title: '',
    action: firstAction as string,

    /** Answers false when the user has left the step `from` in the meantime, and stays where they are. */
    next(from = steps.current): boolean {
      if (steps.current !== from) return false
      steps.current += 1
      if (steps.current === last) Object.assign(steps, { title: '', action: '' })
      return true
    },

    back(title = '手机换绑申诉'): void {
      steps.current -= 1
      const isFirst = steps.current === 1
      Object.assign(steps, isFirst ? { title: '', action: firstAction } : { title, action: SKIP })
    },

    /** Works also on steps on which the bar shows no text for it. */
    skip(): void {
      if (steps.current < last && (steps.current > 1 || firstAction)) steps.next()
    },
  })

  onBackKey(() => {
    if (steps.current === 1) return false
    steps.back()
    return true
  })

  return steps
}

export type PhoneSteps = ReturnType<typeof usePhoneSteps>
