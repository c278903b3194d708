import type { Rule } from 'async-validator'
import { toast } from '@/platform/feedback'

export type FormRules = Record<string, Rule>

/** A validator for the fields of one form; the first broken rule rejects. */
export const $validator = (rules: FormRules) => ({
  async validate(values: Record<string, unknown>): Promise<void> {
    const { default: Schema } = await import('async-validator')
    await new Schema(rules).validate(values, { first: true, suppressWarning: true })
  },
})

/** Tells the user which rule failed. */
export function validatorDefaultCatch(failure: unknown): void {
  const { errors, message } = (failure ?? {}) as { errors?: { message?: string }[]; message?: string }
  void toast(errors?.[0]?.message ?? message ?? '请检查填写的内容')
}
