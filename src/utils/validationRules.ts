import type { RuleItem } from 'async-validator'

/**
 * Makes a rule for `$validator` from the text that the user reads when the rule is broken. `message` gives the rule's
 * usual text with the field's label in it: `alpha_num(alpha_num.message('账号'))`.
 */
export interface FieldRule {
  (message: string): RuleItem
  message(label?: string): string
}

const ownText = (text: string) => ({ message: (label = '') => text.replace('%s', () => label) })
const rule = (test: RuleItem, text: string): FieldRule =>
  Object.assign((message: string) => ({ ...test, message }), ownText(text))

/** Tests an empty value as well. The library would let it pass. */
const tested = (passes: (value: string) => boolean): RuleItem => ({
  validator: (_, value: unknown) => passes(String(value ?? '')),
})
const expression = (whole: RegExp) => tested((value) => whole.test(value))

export const pattern = (whole: RegExp, message: string): RuleItem => ({ ...expression(whole), message })

/** The length has to be within the bounds, which are allowed themselves. */
export const range = Object.assign(
  ([min, max]: [number, number], message: string): RuleItem => ({
    ...tested(({ length }) => length >= min && length <= max),
    message: message.replace('%range', `${min}到${max}`),
  }),
  ownText('%s长度须为%range个字符'),
)

export const required = rule({ required: true }, '请输入%s')
export const url = rule({ type: 'url', required: true }, '请输入正确的链接')
export const email = rule({ type: 'email', required: true }, '请输入正确的邮箱地址')
export const alpha = rule(expression(/^[\w]+$/), '%s必须是字母')
export const alpha_dash = rule(expression(/^[\w\d_-]+$/), '%s只能包含由字母、数字，以及 - 和 _')
export const alpha_num = rule(expression(/^[\w\d]+$/), '%s只能包含字母、数字')
export const alpha_pws = rule(
  expression(/^(?![0-9]+$)(?![a-z]+$)(?![A-Z]+$)(?!([^(0-9a-zA-Z)])+$)^.{8,16}$/),
  '%s必须由大小写字母、数字、特殊字符至少2个组合大于8小于16个字符',
)
export const num = rule(
  expression(/(^[1-9]([0-9]+)?(\.[0-9]{1,2})?$)|(^(0){1}$)|(^[0-9]\.[0-9]([0-9])?$)/),
  '%s格式不正确',
)
export const chs = rule(expression(/^[\u4e00-\u9fa5]+$/), '%s只能是汉字')
export const chs_alpha = rule(expression(/^[\u4e00-\u9fa5\w]+$/), '%s只能包含汉字、字母')
export const chs_alpha_num = rule(expression(/^[\u4e00-\u9fa5\w\d]+$/), '%s只能包含汉字、字母和数字')
export const chs_dash = rule(expression(/^[\u4e00-\u9fa5\w\d-_]+$/), '%s只能包含由汉字、字母、数字，以及 - 和 _')
export const chs_idCard = rule(expression(/(^\d{15}$)|(^\d{18}$)|(^\d{17}(\d|X|x)$)/), '请输入正确的证件号')
export const chs_phone = rule(expression(/^1(3|4|5|7|8|9|6)\d{9}$/i), '请输入正确的手机号码')
