import { onScopeDispose, reactive, watch } from 'vue'
import { $validator, validatorDefaultCatch, type FormRules } from '@/utils/validator'

interface CheckFailure {
  errors?: { field?: string; message?: string }[]
}

/** Checks a form before it is sent. A wrong field shows the reason until it is changed. */
export function useFormCheck<F extends string>(fields: Record<F, string>) {
  const wrong = reactive({}) as Partial<Record<F, string>>
  for (const field in fields) {
    watch(
      () => fields[field],
      () => delete wrong[field],
    )
  }

  const clear = () => Object.keys(wrong).forEach((field) => delete wrong[field as F])
  let changes = 0
  /** Call it when the user changes to other fields. */
  function forgive(): void {
    changes += 1
    clear()
  }
  onScopeDispose(forgive)

  /**
   * `others` are values that the form does not show, so a toast says what is wrong with them. When the user leaves or
   * changes to other fields while the rules are still loading, nothing is sent.
   */
  async function check(rules: FormRules, others: Record<string, string> = {}): Promise<boolean> {
    const before = changes
    clear()
    try {
      await $validator(rules).validate({ ...fields, ...others })
      return before === changes
    } catch (failure) {
      if (before !== changes) return false
      const [first] = (failure as CheckFailure).errors ?? []
      if (first?.field && first.field in fields && !(first.field in others)) wrong[first.field as F] = first.message
      else validatorDefaultCatch(failure)
      return false
    }
  }

  return { wrong, check, forgive }
}
