import { reactive, watch } from 'vue'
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

  const forgive = () => Object.keys(wrong).forEach((field) => delete wrong[field as F])

  /** What is wrong with `others`, which the form does not show, is told by a toast. */
  async function check(rules: FormRules, others: Record<string, string> = {}): Promise<boolean> {
    forgive()
    try {
      await $validator(rules).validate({ ...fields, ...others })
      return true
    } catch (failure) {
      const [first] = (failure as CheckFailure).errors ?? []
      if (first?.field && first.field in fields && !(first.field in others)) wrong[first.field as F] = first.message
      else validatorDefaultCatch(failure)
      return false
    }
  }

  return { wrong, check, forgive }
}
