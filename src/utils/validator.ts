import type { Rule } from 'async-validator'
import { toast } from '@/platform/feedback'

export type FormRules = Record<string, Rule>

/** A validator for the fields of one form. It rejects at the first broken rule. */
export const $validator = (rules: FormRules) => ({
  async validate(values: Record<string, unknown>): Promise<void> {
    const { default: Schema } = await import('async-validator')
    await new Schema(rules).validate(values, { first: true, suppressWarning: true })
  },
})

/** Tells the user which rule is broken. A failure without a rule means that the validation library did not load. */
export function validatorDefaultCatch(failure: unknown): void {
  const { errors } = (failure ?? {}) as { errors?: { message?: string }[] }
  void toast(errors?.[0]?.message ?? '请检查网络情况')
}
