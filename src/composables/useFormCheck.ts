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

  async function check(rules: FormRules & Partial<Record<F, unknown>>): Promise<boolean> {
    forgive()
    try {
      await $validator(rules).validate(fields)
      return true
    } catch (failure) {
      const [first] = (failure as CheckFailure).errors ?? []
      if (first?.field && first.field in fields) wrong[first.field as F] = first.message
      else validatorDefaultCatch(failure)
      return false
    }
  }

  return { wrong, check, forgive }
}
