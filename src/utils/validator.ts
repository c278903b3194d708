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

/** Tells the user which rule failed. Without one the library has not come. */
export function validatorDefaultCatch(failure: unknown): void {
  const { errors } = (failure ?? {}) as { errors?: { message?: string }[] }
  void toast(errors?.[0]?.message ?? '请检查网络情况')
}
