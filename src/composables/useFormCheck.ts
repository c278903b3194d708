import { onScopeDispose, reactive, watch } from 'vue'
import { $validator, validatorDefaultCatch, type FormRules } from '@/utils/validator'

interface CheckFailure {
  errors?: { field?: string; message?: string }[]
}

/** Checks a form before it is sent. The field that is wrong says why until it is changed. */
export function useFormCheck<F extends string>(fields: Record<F, string>) {
  const wrong = reactive({}) as Partial<Record<F, string>>
  for (const field in fields) {
    watch(
      () => fields[field],
      () => delete wrong[field],
    )
  }

  let isOpen = true
  onScopeDispose(() => (isOpen = false))

  const forgive = () => Object.keys(wrong).forEach((field) => delete wrong[field as F])

  /**
   * What is wrong with `others`, which the form does not show, is told by a toast. The rules may be slow to load:
   * whoever has left by then sends nothing.
   */
  async function check(rules: FormRules, others: Record<string, string> = {}): Promise<boolean> {
    forgive()
    try {
      await $validator(rules).validate({ ...fields, ...others })
      return isOpen
    } catch (failure) {
      if (!isOpen) return false
      const [first] = (failure as CheckFailure).errors ?? []
      if (first?.field && first.field in fields && !(first.field in others)) wrong[first.field as F] = first.message
      else validatorDefaultCatch(failure)
      return false
    }
  }

  return { wrong, check, forgive }
}
